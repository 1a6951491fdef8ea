import { Component, DESIGN_WIDTH, view } from '#engine';

/** The width that the page's Home button covers at the right edge, in CSS pixels. */
const HOME_BUTTON = 67;

/**
 * Shrinks a row of `DESIGN_WIDTH` towards its left end if the page's Home button, which never shrinks, would cover part
 * of it.
 */
export class LeftOfHomeButton extends Component {
  /** The right end of the row's last button, measured from the row's left end. */
  end = DESIGN_WIDTH;

  override onLoad(): void {
    const free = view.width - HOME_BUTTON * view.perCssPixel;
    const scale = Math.min(1, free / this.end);
    this.node.setScale(scale, scale);
    this.node.x -= ((1 - scale) * DESIGN_WIDTH) / 2;
  }
}

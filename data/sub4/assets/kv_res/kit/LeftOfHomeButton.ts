import { Component, DESIGN_WIDTH, view, ViewEvent } from '#engine';

/** What the page's Home button takes at the right edge, with a small gap, in CSS pixels. */
const HOME_BUTTON = 69;

/**
 * Shrinks a centred row of `DESIGN_WIDTH` towards its left end if the page's Home button, which never shrinks, would
 * cover part of it.
 */
export class LeftOfHomeButton extends Component {
  /** The right end of the row's last button, measured from the row's left end. */
  end = DESIGN_WIDTH;

  override onLoad(): void {
    view.on(ViewEvent.RESIZE, this.fit, this);
    this.fit();
  }

  private fit(): void {
    const free = (view.width + DESIGN_WIDTH) / 2 - HOME_BUTTON * view.perCssPixel;
    const scale = Math.min(1, free / this.end);
    this.node.setScale(scale, scale);
    this.node.x = ((scale - 1) * DESIGN_WIDTH) / 2;
  }
}

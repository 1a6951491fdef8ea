import { Component, type Node, tween, view, Widget } from '#engine';

/** The height of the row of skills and videos. */
export const UPPER_ROW = 96;
/** How far the land reaches below the middle of the screen, even while it shakes. */
const LAND_DEPTH = 640;

/** The tray at the bottom of the screen. It respects the safe area, and is only as high as its buttons need. */
export class Tray extends Component {
  /** The tray's background. It rises behind `upperRow` once one of its nodes is shown, and up to the land on tall screens. */
  ground!: Node;
  upperRow: Node[] = [];

  override onLoad(): void {
    this.node.requireComponent(Widget).bottom = view.safeInsets.bottom / 2;
  }

  override update(): void {
    const gap = view.height / 2 - LAND_DEPTH - this.ground.y;
    if (gap <= 0 && !this.upperRow.some(isShown)) return;
    this.enabled = false;
    tween(this.ground)
      .by(0.25, { y: Math.max(UPPER_ROW, gap) }, { easing: 'backOut' })
      .start();
  }
}

const isShown = (node: Node) => node.active;

import { Component, type Node, tween, view, Widget } from '#engine';

/** The height of the row of skills and videos. */
export const UPPER_ROW = 96;
/** From this height on the land would end above the low ground, so that the ground rises at once. */
const TALL_SCREEN = 1820;

/** The tray at the bottom of the screen. It respects the safe area, and is only as high as its buttons need. */
export class Tray extends Component {
  /** The tray's background. It rises by `UPPER_ROW` once a node of `upperRow` is shown. */
  ground!: Node;
  upperRow: Node[] = [];

  override onLoad(): void {
    this.node.requireComponent(Widget).bottom = view.safeInsets.bottom / 2;
  }

  override update(): void {
    if (!this.upperRow.some(isShown) && view.height < TALL_SCREEN) return;
    this.enabled = false;
    tween(this.ground).by(0.25, { y: UPPER_ROW }, { easing: 'backOut' }).start();
  }
}

const isShown = (node: Node) => node.active;

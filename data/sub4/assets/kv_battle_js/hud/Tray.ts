import { Component, type Node, tween, view, Widget } from '#engine';

/** The height of the row of skills and videos. */
export const UPPER_ROW = 96;

/** The tray at the foot of the screen. It keeps clear of the phone's lower edge, and is only as high as its buttons need. */
export class Tray extends Component {
  /** It lies `UPPER_ROW` lower until one of these is shown. */
  ground!: Node;
  upperRow: Node[] = [];

  override onLoad(): void {
    this.node.requireComponent(Widget).bottom = view.safeInsets.bottom / 2;
  }

  override update(): void {
    if (!this.upperRow.some(isShown)) return;
    this.enabled = false;
    tween(this.ground).by(0.25, { y: UPPER_ROW }, { easing: 'backOut' }).start();
  }
}

const isShown = (node: Node) => node.active;

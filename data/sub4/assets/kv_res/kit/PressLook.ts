import { ButtonEvent, Component, type Node } from '#engine';

/** Add beside a `Button`: while the button is held, its face sinks down. */
export class PressLook extends Component {
  face!: Node;

  override onLoad(): void {
    this.node.on(ButtonEvent.PRESS, this._show, this);
  }

  private _show(down: boolean): void {
    this.face.y = down ? -5 : 0;
    this.face.setScale(down ? 0.97 : 1, down ? 0.92 : 1);
  }
}

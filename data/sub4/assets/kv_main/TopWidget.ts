import { Component, type Node } from '#engine';

/** Shortly after the start, makes its node taller by the distance that a notch has pushed `top` down. */
export class TopWidget extends Component {
  top!: Node;

  override start(): void {
    this.scheduleOnce(() => (this.node.height -= Math.min(0, this.top.y)), 0.1);
  }
}

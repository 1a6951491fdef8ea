import { Component, type Node } from '#engine';

/** Shortly after its start it makes its node taller by as much as the notch has pushed `top` down. */
export class TopWidget extends Component {
  top!: Node;

  override start(): void {
    this.scheduleOnce(() => (this.node.height -= Math.min(0, this.top.y)), 0.1);
  }
}

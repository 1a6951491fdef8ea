import { Component, type Node, TouchType, tween } from '#engine';

/** Lets a hint glide to the side and back without end, to show which way the player can drag. */
export class Nudge extends Component {
  /** Pixels along x. */
  by = 0;
  /** For one way. */
  seconds = 0.4;
  /** If given, the hint disappears at the first drag on this node. */
  area: Node | null = null;

  override start(): void {
    const { x } = this.node;
    const [out, back] = [{ x: x + this.by }, { x }];
    tween(this.node)
      .to(this.seconds, out, { easing: 'sineInOut' })
      .to(this.seconds, back, { easing: 'sineInOut' })
      .repeatForever()
      .start();
    this.area?.on(TouchType.MOVE, () => (this.node.active = false), this);
  }
}

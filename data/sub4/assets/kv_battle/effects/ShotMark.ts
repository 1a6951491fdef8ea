import { Component, type Node } from '#engine';
import { gameNodePool } from '../core/GameNodePool';

/** Marks where a missed shot has ended: a fading puff and, on the ground, a scorch mark. */
export class ShotMark extends Component {
  scorch!: Node;
  puff!: Node;
  private seconds = 0;
  private left = 0;

  show(onGround: boolean): void {
    this.seconds = this.left = 0.1 + 0.5 * Math.random();
    this.scorch.opacity = onGround ? 255 : 0;
    this.update(0);
  }

  override update(dt: number): void {
    this.left -= dt;
    const share = this.left / this.seconds;
    this.node.opacity = 255 * share;
    this.puff.scale = 0.6 - 0.35 * share;
    if (this.left <= 0) gameNodePool.putNode(this.node.name, this.node);
  }
}

import { Component } from '#engine';

/** Turns its node clockwise while it is on show. A tween would go on behind a closed screen. */
export class Spin extends Component {
  degreesPerSecond = 90;

  override update(dt: number): void {
    this.node.angle = (this.node.angle - this.degreesPerSecond * dt) % 360;
  }
}

import { Component } from '#engine';

/** Rotates its node clockwise while it is active. A tween would keep running behind a closed screen. */
export class Spin extends Component {
  degreesPerSecond = 90;

  override update(dt: number): void {
    this.node.angle = (this.node.angle - this.degreesPerSecond * dt) % 360;
  }
}

import { Component } from '#engine';

const DEGREES_A_SECOND = -180;

/** Turns the portal's swirl. */
export class Swirl extends Component {
  override update(dt: number): void {
    this.node.angle = (this.node.angle + DEGREES_A_SECOND * dt) % 360;
  }
}

import { Component } from '#engine';

const TURNS_A_SECOND = 5;

/** Makes the picture of a propeller, seen from the side, look as if it turned. */
export class Propeller extends Component {
  private turns = Math.random();

  override update(dt: number): void {
    this.turns = (this.turns + dt * TURNS_A_SECOND) % 1;
    this.node.scaleX = Math.cos(2 * Math.PI * this.turns);
  }
}

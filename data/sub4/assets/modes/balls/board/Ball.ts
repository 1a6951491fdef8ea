import { Component } from '#engine';

/** One marble. The weapon ball carries none, so gates, eaters and the ammunition sensor leave it alone. */
export class Ball extends Component {
  /** The number of the gate that has last multiplied it; 0 for a ball from the cup. */
  genSrc = 0;

  /** True from the moment it is collected or eaten, although its node lives until the end of the frame. */
  get isGone(): boolean {
    return !this.isValid || this.node.isDoomed;
  }
}

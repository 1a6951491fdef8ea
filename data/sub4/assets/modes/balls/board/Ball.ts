import { Component } from '#engine';

/** One marble. The weapon ball has no `Ball` component, so gates, eaters and the ammunition sensor ignore it. */
export abstract class Ball extends Component {
  /** The number of the last gate that multiplied this ball; 0 for a ball from the cup. */
  genSrc = 0;

  /** True once the ball is collected or eaten, although its node lives until the end of the frame. */
  get isGone(): boolean {
    return !this.isValid || this.node.isDoomed;
  }
}

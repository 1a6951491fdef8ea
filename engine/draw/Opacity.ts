import { Component } from '../tree/Component';

/** The node's opacity as a separate tween target, so that a fade on it survives `stopTweens(node)`. */
export class Opacity extends Component {
  get opacity(): number {
    return this.node.opacity;
  }
  set opacity(value: number) {
    this.node.opacity = value;
  }
}

import { Component } from '../tree/Component';

/** Its node's opacity as a target of its own: a fade on it outlasts `stopTweens(node)`. */
export class Opacity extends Component {
  get opacity(): number {
    return this.node.opacity;
  }
  set opacity(value: number) {
    this.node.opacity = value;
  }
}

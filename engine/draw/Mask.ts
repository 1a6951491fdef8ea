import { Component } from '../tree/Component';

/** Children are drawn and touched only within the node's upright rectangle. */
export class Mask extends Component {
  override _enable(): void {
    this.node._clips = true;
  }

  override _disable(): void {
    this.node._clips = false;
  }
}

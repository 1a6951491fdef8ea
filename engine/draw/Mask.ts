import { Component } from '../tree/Component';

/** Clips its children's drawing and touches to the node's upright rectangle. */
export class Mask extends Component {
  override _enable(): void {
    this.node._clips = true;
  }

  override _disable(): void {
    this.node._clips = false;
  }
}

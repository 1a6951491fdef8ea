import { Component } from '#engine';
import { qo } from '../../QoLibs/host/qo';

/** A control for testers: its node is gone before its first frame unless the page's settings ask for debugging. */
export class DebugOnly extends Component {
  override onLoad(): void {
    if (!qo.gameConfig.debug) this.node.active = false;
  }
}

import { Component } from '#engine';
import { qo } from '../../QoLibs/host/qo';

/** Marks a control for testers: the node is removed before its first frame unless the page's `debug` setting is on. */
export class DebugOnly extends Component {
  override onLoad(): void {
    if (!qo.gameConfig.debug) this.node.active = false;
  }
}

import { Component } from '#engine';
import { qo } from '../../QoLibs/host/qo';

/** Marks a control for testers: the node is hidden from its first frame on unless the page's `debug` setting is on. */
export class DebugOnly extends Component {
  override onLoad(): void {
    if (!qo.gameConfig.debug) this.node.active = false;
  }
}

import { Component } from '#engine';
import { DailyTaskMng } from './DailyTaskMng';

/** Marks where the task strip goes in a screen's prefab: the strip becomes this node's child. */
export class DailyTaskPlace extends Component {
  override start(): void {
    DailyTaskMng.instance.init(this.node);
  }
}

import { Component } from '#engine';
import { DailyTaskMng } from './DailyTaskMng';

/** Marks the middle of the task strip in a screen's prefab. The strip, while there is a task, is this node's child. */
export class DailyTaskPlace extends Component {
  override start(): void {
    DailyTaskMng.instance.init(this.node);
  }
}

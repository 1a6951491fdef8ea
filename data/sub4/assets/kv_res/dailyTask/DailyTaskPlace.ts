import { Component } from '#engine';
import { DailyTaskMng } from './DailyTaskMng';

/** Marks where the task strip goes in a screen's prefab: the strip becomes this node's child. */
export class DailyTaskPlace extends Component {
  /** At each showing, so that a strip that failed to load is tried again. */
  override onEnable(): void {
    DailyTaskMng.instance.init(this.node);
  }
}

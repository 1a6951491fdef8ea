import { type ClipPlayer, director, type Label, type Node, type ProgressBar, Sprite, stopTweens, tween } from '#engine';
import { DailyTaskState, type DailyTaskVo } from '../../QoC/record/GameRecord';
import type { DailyTaskInfo } from '../../QoC/rows/homeRows';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { DAILY_TASK_MAX } from '../HomeConst';
import { bounce } from '../kit/bounce';

const SLIDE_FROM_X = 1000;

/** The strip of the open daily task. At home it is folded behind a button; in battle it is always shown. */
export class DailyTaskUI extends ComponentBase {
  lblDiamond!: Label;
  lblFinishNum!: Label;
  lblProgress!: Label;
  progressBar!: ProgressBar;
  /** The marks of a claimable reward, on the panel and on the open button. The parent of `ndFinish` pulses. */
  ndFinish!: Node;
  redDot!: Node;
  taskInfo!: Node;
  btnHide!: Node;
  btnOpen!: Node;
  btnOpenAnim!: ClipPlayer;
  private _taskVo: Readonly<DailyTaskVo> | null = null;
  private _isMain = false;

  override onLoad(): void {
    super.onLoad();
    this._isMain = director.scene?.name === 'Main';
    this.btnOpen.active = this.btnHide.active = this._isMain;
    this.taskInfo.active = !this._isMain;
  }

  updateUI(task: Readonly<DailyTaskVo>, { desc, rewardNum }: DailyTaskInfo): void {
    const finished = task.state === DailyTaskState.FINISHED;
    this.lblProgress.text = `${desc} ${finished ? '' : `${Math.floor(task.progress)}/`}${task.total}`;
    this.progressBar.progress = task.progress / task.total;
    // `updateUI` runs for every kill in battle: skip the rest unless the task or its state has changed.
    if (task === this._taskVo && finished === this.ndFinish.active) return;

    this.lblFinishNum.text = `日常 ${Object.keys(userData.dailyTasks).length}/${DAILY_TASK_MAX}`;
    this.lblDiamond.text = rewardNum;
    this._showRewardWaiting(finished);
    if (this._taskVo && task !== this._taskVo) bounce(this.ndFinish.parent!, 1.12);
    this._taskVo = task;
  }

  onReceiveReward(): void {
    if (this._taskVo?.state !== DailyTaskState.FINISHED) return;
    EventManager.instance.emit(UserEvent.DAILY_TASK_RECEIVE, this._taskVo.id);
  }

  onOpen(): void {
    this.btnOpen.active = false;
    this.taskInfo.active = true;
    this.taskInfo.x = SLIDE_FROM_X;
    tween(this.taskInfo).to(0.5, { x: 0 }, { easing: 'cubicOut' }).start();
  }

  onHide(): void {
    stopTweens(this.taskInfo);
    this.btnOpen.active = true;
    this.taskInfo.active = false;
  }

  private _showRewardWaiting(waiting: boolean): void {
    const panel = this.ndFinish.parent!;
    this.ndFinish.active = this.redDot.active = waiting;
    stopTweens(panel);
    panel.scale = 1;
    if (waiting) {
      this.btnOpenAnim.play();
      if (!this._isMain) tween(panel).to(0.5, { scale: 0.9 }).to(0.5, { scale: 1 }).repeatForever().start();
    } else {
      this.btnOpenAnim.stop();
      this.btnOpenAnim.node.requireComponent(Sprite).flash = 0;
    }
  }
}

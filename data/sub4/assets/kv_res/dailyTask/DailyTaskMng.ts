import { director, instantiate, isValid, type Node } from '#engine';
import { DailyTaskType, FuncOpenType, GameConfig } from '../../QoC/GameConfig';
import { DailyTaskState, type DailyTaskVo } from '../../QoC/record/GameRecord';
import { type DailyTaskInfo, isDrawable } from '../../QoC/rows/homeRows';
import { ServerManager } from '../../QoC/ServerManager';
import { FuncType, userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { BattleEvent } from '../BattleEvent';
import { DAILY_TASK_MAX, HomeEvent } from '../HomeConst';
import { DailyTaskUI } from './DailyTaskUI';

const STRIP = { bundleName: 'kv_main', path: 'ui/DailyTaskUI' } as const;
/** The task that is drawn only when no other is left. */
const SPARE_TASK_ID = 1;

const inBattle = () => director.scene?.name === 'Battle';
/** A video counts anywhere, all else only at home and in the main battle: not in the dungeons and the small modes. */
const counts = (type: DailyTaskType) => type === DailyTaskType.VIDEO || inBattle() || director.scene?.name === 'Main';

const rowOf = (task: DailyTaskVo): DailyTaskInfo => GameConfig.dailyTask[task.id];

function tasksAreOpen(): boolean {
  const rule = GameConfig.funcOpen[FuncOpenType.DAILY_TASK];
  return (userData.funcOpen & FuncType.DAILY_TASK) !== 0 || (!!rule && userData.gameCount >= rule.conditionNum);
}

/** The progress that an event adds to a task. Kills and weapons add 1 each: for them `value` is the unit's kind. */
function gainOf({ conditionType, unitType = -1 }: DailyTaskInfo, type: DailyTaskType, value: number): number {
  if (type !== conditionType) return 0;
  if (type !== DailyTaskType.KILL && type !== DailyTaskType.CREATE) return value;
  return unitType <= 0 || unitType === value ? 1 : 0;
}

/**
 * Draws the day's tasks one at a time, counts `UserEvent.DAILY_TASK` events towards the open task, pays its reward and
 * updates the strip. The manager outlives the scenes; each scene passes the strip's parent to `init`.
 */
export class DailyTaskMng {
  private static _instance: DailyTaskMng | null = null;
  static get instance(): DailyTaskMng {
    return (this._instance ??= new DailyTaskMng());
  }

  /** The same object as in `userData.dailyTasks`, so unsaved progress survives a scene change. */
  private _curTask: DailyTaskVo | null = null;
  private _dailyTaskUI: DailyTaskUI | null = null;
  private _stripParent: Node | null = null;

  private constructor() {
    const bus = EventManager.instance;
    bus.on(UserEvent.DAILY_TASK, this.onDailyTask, this);
    bus.on(UserEvent.DAILY_TASK_SAVE, this.onDailyTaskSave, this);
    bus.on(UserEvent.DAILY_TASK_RECEIVE, this.onDailyTaskReceive, this);
    bus.on(UserEvent.DAY_RENEWED, this._dayRenewed, this);
    bus.on(HomeEvent.GM_RESET, this._gmReset, this);
  }

  /** The open task; null while tasks are locked or all of today's are done. */
  get curTask(): Readonly<DailyTaskVo> | null {
    return this._curTask;
  }

  /** Resumes the day's open task and shows its strip under `parent`. */
  init(parent: Node): void {
    if (parent !== this._stripParent) this._dailyTaskUI = null;
    this._stripParent = parent;
    this.initTask();
  }

  /** Call in a scene whose strip must not show. The next `init` shows a new one. */
  hideDailyTaskUI(): void {
    this._stripParent = null;
    if (isValid(this._dailyTaskUI)) this._dailyTaskUI.node.active = false;
  }

  /** Resumes the task that has not been paid yet, or else draws the next. */
  initTask(): void {
    const unpaid = Object.values(userData.dailyTasks).findLast((task) => task.state !== DailyTaskState.RECEIVED);
    this._curTask = tasksAreOpen() ? (unpaid ?? this.updateNextTask()) : null;
    void this._fitStrip();
  }

  /** A random task id that has not been drawn today; undefined if none is left. */
  getRandomID(drawnIds: readonly number[], tableIds: readonly number[]): number | undefined {
    const left = tableIds.filter((id) => !drawnIds.includes(id));
    const candidates = left.length > 1 ? left.filter((id) => id !== SPARE_TASK_ID) : left;
    const index = RandomUtil.randomInt(0, candidates.length);
    Logger.info('随机的任务ID::', drawnIds, tableIds, candidates, index);
    return candidates.at(index);
  }

  onDailyTask(type: DailyTaskType, value = 1): void {
    const task = this._curTask;
    if (task?.state !== DailyTaskState.RUNNING || !counts(type)) return;
    const gain = gainOf(rowOf(task), type, value);
    if (!(gain > 0)) return;
    task.progress = Math.min(task.total, task.progress + gain);
    const finished = task.progress === task.total;
    if (finished) task.state = DailyTaskState.FINISHED;
    this._showTask();
    // Progress in a battle is saved with the result. A video is saved at once, because it may come after the result.
    if (finished || type === DailyTaskType.VIDEO || !inBattle()) this.onDailyTaskSave();
  }

  onDailyTaskSave(): void {
    if (this._curTask) void ServerManager.instance.updateDailyTask(this._curTask);
  }

  async onDailyTaskReceive(id: number): Promise<void> {
    const task = this._curTask;
    if (task?.id !== id || task.state !== DailyTaskState.FINISHED) return;
    task.state = DailyTaskState.RECEIVED;
    userData.takeOver(await ServerManager.instance.receiveDailyTask(task, rowOf(task).rewardNum));
    this.initTask();
    this._showPayment();
  }

  /** Draws and saves a new task, unless `DAILY_TASK_MAX` tasks were drawn today. */
  private updateNextTask(): DailyTaskVo | null {
    const drawnIds = Object.keys(userData.dailyTasks).map(Number);
    if (drawnIds.length >= DAILY_TASK_MAX) return null;
    const drawable = Object.entries(GameConfig.dailyTask).filter(([, row]) => isDrawable(row));
    const id = this.getRandomID(
      drawnIds,
      drawable.map(([key]) => Number(key)),
    );
    if (id === undefined) return null;
    const { range1, range2 } = GameConfig.dailyTask[id];
    const total = Math.max(1, RandomUtil.randomInt(range1, range2));
    const task: DailyTaskVo = { id, progress: 0, total, state: DailyTaskState.RUNNING };
    void ServerManager.instance.updateDailyTask(task);
    userData.updateDailyTask(task);
    return task;
  }

  /** The new day has already paid a finished task. */
  private _dayRenewed(): void {
    const wasPaid = this._curTask?.state === DailyTaskState.FINISHED;
    this.initTask();
    if (wasPaid) this._showPayment();
  }

  private _showPayment(): void {
    EventManager.instance.emit(HomeEvent.INCOME_DIAMOND);
    EventManager.instance.emit(BattleEvent.GAME_DIAMOND);
  }

  private _gmReset(): void {
    this._curTask = null;
    void this._fitStrip();
  }

  /**
   * Creates the strip while there is a task and destroys it otherwise. If the strip fails to load, the task still
   * counts.
   */
  private async _fitStrip(): Promise<void> {
    if (!this._curTask) {
      if (isValid(this._dailyTaskUI)) this._dailyTaskUI.node.destroy();
      this._dailyTaskUI = null;
      return;
    }
    if (!this._dailyTaskUI) {
      const prefab = await ResUtil.loadAsset(STRIP).catch((error: unknown) => Logger.warn('日常任务加载失败', error));
      const parent = this._stripParent;
      if (!prefab || !this._curTask || !isValid(parent)) return;
      this._dailyTaskUI ??= parent.addChild(instantiate(prefab)).requireComponent(DailyTaskUI);
    }
    this._showTask();
  }

  private _showTask(): void {
    if (this._curTask && isValid(this._dailyTaskUI)) this._dailyTaskUI.updateUI(this._curTask, rowOf(this._curTask));
  }
}

import type { ProgressBar, TouchEvent } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { LevelBoxState } from '../../QoC/record/GameRecord';
import { ServerManager } from '../../QoC/ServerManager';
import { userData, UserEvent } from '../../QoC/UserData';
import { toErrorRecord } from '../../QoLibs/core/CustomError';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { HomeEvent } from '../HomeConst';
import type { DoubleRewardParams } from '../popups/DoubleRewardPopup';
import { ToastMgr } from '../ToastMgr';
import { bounce } from '../upgrade/bounce';
import type { LevelBox } from './LevelBox';

const KEYS = ['1', '2', '3'] as const;
/** Only this box can be doubled. */
const LAST_BOX = 2;

const rowOf = (level: number) => GameConfig.getBattleInfo(level, userData.timeline);
const rewardOf = (level: number, index: number) => rowOf(level)?.rewardNum[KEYS[index]] ?? 0;

/** The chosen level's three boxes, each opened by a number of kills in one battle. */
export class LevelBoxUI extends ComponentBase {
  progressBar!: ProgressBar;
  boxes: LevelBox[] = [];

  override onEnable(): void {
    super.onEnable();
    EventManager.instance.on(HomeEvent.GM_RESET, this._refresh, this);
    EventManager.instance.on(UserEvent.SELECT_LEVEL_CHANGE, this._refresh, this);
    this._refresh();
  }

  override onDisable(): void {
    EventManager.instance.offTarget(this);
    super.onDisable();
  }

  clickBoxItem(_event: TouchEvent, data: string): void {
    const index = Number(data);
    const { state } = this.boxes[index];
    if (state === LevelBoxState.CLAIMED) return ToastMgr.instance.showToast('奖励已领取');
    if (state === LevelBoxState.LOCKED) return ToastMgr.instance.showToast('未达到领取条件');
    const level = userData.selectLevel;
    const rewardNum = rewardOf(level, index);
    const callback = (doubled: boolean) => void this._claim(level, index, doubled ? 2 * rewardNum : rewardNum);
    if (index !== LAST_BOX) return callback(false);
    const params: DoubleRewardParams = { rewardNum, callback };
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/DoubleRewardPopup', params });
  }

  private _refresh(): void {
    const level = userData.selectLevel;
    const states = userData.getLevelBoxStates(level);
    this.boxes.forEach((box, index) => {
      box.state = states[index] ?? LevelBoxState.LOCKED;
      box.lblKill.text = `击杀${rowOf(level)?.conditionNum[KEYS[index]] ?? 0}`;
      box.lblNum.text = rewardOf(level, index);
    });
    // The bar runs from the first box to the last.
    this.progressBar.progress = states[2] > 0 ? 1 : states[1] > 0 ? 0.5 : 0;
  }

  private async _claim(level: number, index: number, diamonds: number): Promise<void> {
    try {
      const reply = await ServerManager.instance.getLevelBoxReward(level, index, diamonds);
      userData.setLevelBoxData(reply.level, index, LevelBoxState.CLAIMED);
      userData.diamond = reply.diamond;
    } catch (error) {
      return ToastMgr.instance.showToast(toErrorRecord(error, '领取失败'));
    }
    if (!this.isValid) return;
    this._refresh();
    bounce(this.boxes[index].looks[LevelBoxState.CLAIMED]);
    EventManager.instance.emit(HomeEvent.INCOME_DIAMOND);
  }
}

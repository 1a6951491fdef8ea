import type { ProgressBar, TouchEvent } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { bounce } from '../../kv_res/kit/bounce';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { LevelBoxState } from '../../QoC/record/GameRecord';
import { boxReward } from '../../QoC/record/levelBoxes';
import { ServerManager } from '../../QoC/ServerManager';
import { userData, UserEvent } from '../../QoC/UserData';
import { toErrorRecord } from '../../QoLibs/core/CustomError';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import type { DoubleRewardParams } from '../popups/DoubleRewardPopup';
import type { LevelBox } from './LevelBox';

/** The index of the last box, the only one whose reward a video can double. */
const LAST_BOX = 2;

const rowOf = (level: number) => GameConfig.getBattleInfo(level, userData.timeline);
const rewardOf = (level: number, index: number) => boxReward(userData.proTimeline, level, index);

/** The chosen level's three boxes, each opened by a number of kills in one battle. */
export class LevelBoxUI extends ComponentBase {
  progressBar!: ProgressBar;
  boxNodes: LevelBox[] = [];

  override onLoad(): void {
    super.onLoad();
    this.hearWhileShown(UserEvent.SELECT_LEVEL_CHANGE, this.init);
  }

  override onEnable(): void {
    super.onEnable();
    this.init();
  }

  clickBoxItem(_event: TouchEvent, data: string): void {
    const index = Number(data);
    const { state } = this.boxNodes[index];
    if (state === LevelBoxState.CLAIMED) return ToastMgr.instance.showToast('奖励已领取');
    if (state === LevelBoxState.LOCKED) return ToastMgr.instance.showToast('未达到领取条件');
    if (index !== LAST_BOX) return void this.getBoxReward(index);
    // Remember the level: the player may close the popup and select another level before the video ends.
    const level = userData.selectLevel;
    const params: DoubleRewardParams = {
      rewardNum: rewardOf(level, index),
      callback: (doubled) => void this.getBoxReward(index, doubled, level),
    };
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/DoubleRewardPopup', params });
  }

  init(): void {
    const level = userData.selectLevel;
    const states = userData.getLevelBoxStates(level);
    this.boxNodes.forEach((box, index) => {
      box.state = states[index] ?? LevelBoxState.LOCKED;
      box.lblKill.text = `击杀${rowOf(level)?.conditionNum[index + 1] ?? 0}`;
      box.lblNum.text = rewardOf(level, index);
    });
    // The bar runs from the first box to the last.
    this.progressBar.progress = states[2] > 0 ? 1 : states[1] > 0 ? 0.5 : 0;
  }

  async getBoxReward(index: number, doubled = false, level = userData.selectLevel): Promise<void> {
    const diamonds = rewardOf(level, index) * (doubled ? 2 : 1);
    try {
      userData.takeOver(await ServerManager.instance.getLevelBoxReward(level, index, diamonds));
    } catch (error) {
      return ToastMgr.instance.showToast(toErrorRecord(error, '领取失败'));
    }
    if (!this.isValid) return;
    this.init();
    bounce(this.boxNodes[index].looks[LevelBoxState.CLAIMED]);
    EventManager.instance.emit(HomeEvent.INCOME_DIAMOND);
  }
}

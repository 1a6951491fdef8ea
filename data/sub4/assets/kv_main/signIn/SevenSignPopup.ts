import { Button, instantiate, type Label, type Node, type TouchEvent } from '#engine';
import { bounce } from '../../kv_res/kit/bounce';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { RewardType } from '../../QoC/enums/RewardType';
import { GameConfig } from '../../QoC/GameConfig';
import { claimSignDay, givesItem, openSignCycle, signStateOf } from '../../QoC/gifts/signIn';
import { SignDayState } from '../../QoC/record/GameRecord';
import { SoundsName } from '../../QoC/SoundsName';
import { AdPos, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { AnimUtil } from '../../QoLibs/ui/AnimUtil';
import { LayerManager } from '../../QoLibs/ui/LayerManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { showReveal } from '../collection/reveal/showReveal';
import type { SignDayCard } from './SignDayCard';

export interface SevenSignParams {
  /** Runs after each claim. */
  callback?: () => void;
}

/**
 * In seconds. The free reward's button becomes the one for a video, which the second tap of a double tap must not start.
 */
const DOUBLE_TAP = 0.5;

const COUNTERS = '顶部空间/Top/layout';

/** The currencies that fly to their icon in the home's top bar. */
const FLIGHTS: Partial<Record<RewardType, { icon: string; copies: number }>> = {
  [RewardType.DIAMOND]: { icon: `${COUNTERS}/dmLayout/dm`, copies: 10 },
  [RewardType.COIN]: { icon: `${COUNTERS}/gbLayout/gb`, copies: 6 },
};

/**
 * The seven-day sign-in: each day's reward can be claimed once for free and once more for a video. "Today" is fixed
 * when the popup opens.
 */
export class SevenSignPopup extends PopupBase<SevenSignParams> {
  dayItems: SignDayCard[] = [];
  btnSign!: Node;
  /** The claim button's two looks: with the video mark, and plain with `lbState`. */
  stateNode1!: Node;
  stateNode2!: Node;
  lbState!: Label;
  private _curDayIndex = 1;
  private _choiceDayIndex = 1;
  private _callback?: () => void;
  private _isClaiming = false;

  override init(params?: SevenSignParams): void {
    ToastMgr.instance.moveTo('low');
    this._callback = params?.callback;
    this._curDayIndex = this._choiceDayIndex = openSignCycle();
    this.dayItems.forEach((card, index) => {
      const row = GameConfig.clock.at(index);
      if (row) card.showReward(row);
      else Logger.error(`setDayInfo: ${index + 1} 签到信息错误.`);
    });
    this.dayItems[this._curDayIndex - 1].title.text = '今天';
    this._refresh();
  }

  override onDestroy(): void {
    ToastMgr.instance.moveTo('usual');
    super.onDestroy();
  }

  onTouchDay(_event: TouchEvent, day: string): void {
    this._choiceDayIndex = Number(day);
    this._refresh();
    if (this._choiceIsAhead) ToastMgr.instance.showToast('还没到签到日期');
    else if (signStateOf(this._choiceDayIndex) === SignDayState.FINISH) ToastMgr.instance.showToast('当天已完成签到');
  }

  async onBtnSign(): Promise<void> {
    const day = this._choiceDayIndex;
    const state = signStateOf(day);
    if (state === SignDayState.FINISH || this._isClaiming) return;
    if (state === SignDayState.SIGN) return this.claimFree(day);
    try {
      await AdManager.instance.showRewardedVideoAd({ name: '视频签到领取奖励', pos: AdPos.SEVEN_SIGN_REWARD });
    } catch (error) {
      return ToastMgr.instance.showToast(error);
    }
    await this.getSignReward(day, SignDayState.FINISH);
  }

  onBtnClose(): void {
    this.removeUI();
  }

  private async claimFree(day: number): Promise<void> {
    this._isClaiming = true;
    try {
      await this.getSignReward(day, SignDayState.VIDEO);
    } finally {
      if (this.isValid) this.scheduleOnce(() => (this._isClaiming = false), DOUBLE_TAP);
    }
  }

  /**
   * A video's reward is paid even if the popup was closed meanwhile. It is not revealed then: the player may be in a
   * battle.
   */
  private async getSignReward(day: number, state: SignDayState): Promise<void> {
    if (!(await claimSignDay(day, state))) return;
    AudioManager.instance.playEffect({ path: SoundsName.BTN_DIAMOND });
    ToastMgr.instance.showToast('恭喜签到成功');
    this._callback?.();
    const row = GameConfig.clock[day - 1];
    if (givesItem(row)) {
      const announce = () => EventManager.instance.emit(UserEvent.SIGN_REWARD_UPDATE);
      if (!this.isValid) return announce();
      showReveal(row.rewardType === RewardType.CARD ? 'cards' : 'skills', [row.rewardNum], announce);
    }
    if (!this.isValid) return;
    this._refresh();
    const { node: picture } = this.dayItems[day - 1].spItem;
    bounce(picture);
    this._showDiamondCoinFly(row.rewardType, picture);
  }

  private get _choiceIsAhead(): boolean {
    return this._choiceDayIndex > this._curDayIndex && signStateOf(this._choiceDayIndex) === SignDayState.SIGN;
  }

  private _refresh(): void {
    this.dayItems.forEach((card, index) => {
      card.showState(signStateOf(index + 1), index < this._curDayIndex);
      card.spChoice.active = index + 1 === this._choiceDayIndex;
    });
    const state = signStateOf(this._choiceDayIndex);
    const finished = state === SignDayState.FINISH;
    this.stateNode1.active = state === SignDayState.VIDEO;
    this.stateNode2.active = !this.stateNode1.active;
    this.lbState.text = finished ? '已 签 到' : this._choiceIsAhead ? '等待签到' : '签到领取';
    this.btnSign.grey = finished;
    this.btnSign.requireComponent(Button).interactable = !finished && !this._choiceIsAhead;
  }

  private _showDiamondCoinFly(type: RewardType, from: Node): void {
    const flight = FLIGHTS[type];
    const icon = flight && LayerManager.instance.getCurrentLayer()?.getChildByPath(flight.icon);
    if (!icon) return;
    const copies = Array.from({ length: flight.copies }, () => this.node.addChild(instantiate(icon)));
    for (const copy of copies) copy.scale = 1;
    const [start, end] = [from, icon].map((node) => this.node.toLocal(node.worldPosition));
    AnimUtil.flyAnim(copies, 50, start, end, () => bounce(icon));
  }
}

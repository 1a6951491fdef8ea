import type { Label, Node } from '#engine';
import { ResultPopupBase } from '../../kv_battle/result/ResultPopupBase';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import type { Booking } from '../../QoC/Booking';
import { type MiniMode, miniModesLock, type ModeVideo } from '../../QoC/MiniMode';
import { NumUtil } from '../../QoC/NumUtil';
import { paidEntries } from '../../QoC/paidEntries';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { QoUtil } from '../../QoLibs/net/QoUtil';
import type { CustomButton } from '../../QoLibs/widgets/CustomButton';

/** The main button's caption, the video that it costs, and its action. */
export interface WayOn {
  readonly caption: string;
  readonly video?: ModeVideo;
  go(): void | Promise<void>;
}

/** What a level of a small mode has come to; each mode adds its own figures. */
export interface ModeOutcome {
  readonly isWin: boolean;
  /** What a win pays. */
  readonly reward: number;
}

/** The result popup of a small mode: shows the reward, and offers one main button. */
export abstract class ModeResultPopup<Result extends ModeOutcome> extends ResultPopupBase<Result, number> {
  rewardNode!: Node;
  lbRewardNum!: Label;
  btnContinue!: CustomButton;
  lbBtnTitle!: Label;
  spVideo!: Node;
  btnClose!: Node;
  /** Tells a player who came by the launch option how to unlock the modes. */
  lbDirectTips!: Label;
  protected abstract readonly mode: MiniMode;
  private wayOn: WayOn | null = null;
  private isWin = false;
  private booking: Promise<unknown> | null = null;

  isVideoEnter(): boolean {
    return this.mode.homeOnly();
  }

  /** Acts only once. After a refused video only the close button works. */
  async onBtnContinue(): Promise<void> {
    const way = this.wayOn;
    if (!way) return;
    this.wayOn = null;
    try {
      // The end report's reply names the next level, so wait for it before the scene loads one.
      await this.booking;
      if (way.video) await AdManager.instance.showRewardedVideoAd(way.video);
      // The player may have left while the video was loading, but has watched it nevertheless.
      if (this.isValid || way.video) await way.go();
    } catch (refusal) {
      ToastMgr.instance.showToast(refusal);
      if (this.isValid) this.btnContinue.interactable = false;
    }
  }

  onClose(): void {
    this._remove();
  }

  protected fill(result: Result): void {
    this.isWin = result.isWin;
    this.rewardNode.active = false;
    this.lbRewardNum.text = `奖励: +${NumUtil.num2Str(result.reward)}`;
    this.showFigures(result);
    this.offer(this.chooseWayOn(result));
  }

  protected override async takeOver(booking: Booking<number>): Promise<void> {
    const taken = booking();
    this.booking = Promise.allSettled([taken]);
    const wins = await taken;
    if (this.isValid) this.rewardNode.active = this.isWin && this.hasPaid(wins);
  }

  protected abstract showFigures(result: Result): void;

  /** Whether the win earned the reward. `wins` is the level's win count, including this one. */
  protected hasPaid(wins: number): boolean {
    return wins === 1;
  }

  protected wayAfterWin(_reward: number): WayOn {
    return { caption: '下一关', go: () => this.playOn() };
  }

  private chooseWayOn({ isWin, reward }: Result): WayOn {
    if (this.isVideoEnter()) return { caption: '返回主界面', go: () => this._remove() };
    if (isWin) return this.wayAfterWin(reward);
    const video = QoUtil.isGMLite() ? undefined : this.mode.row.replayVideo;
    const replay = () => {
      if (video) paidEntries.add(this.mode.row.key);
      if (this.isValid) this.playOn();
    };
    return { caption: '重新挑战', video, go: replay };
  }

  private offer(way: WayOn): void {
    const homeOnly = this.isVideoEnter();
    const levelToPass = (miniModesLock()?.conditionNum ?? 1) - 1 || 2;
    this.wayOn = way;
    this.lbBtnTitle.text = way.caption;
    this.spVideo.active = way.video !== undefined;
    this.btnClose.active = !homeOnly;
    this.lbDirectTips.node.active = homeOnly;
    this.lbDirectTips.text = `需通过主玩法第${levelToPass}关， 可以继续挑战`;
  }

  private playOn(): void {
    this.removeUI();
    EventManager.instance.emit(this.mode.row.nextEvent);
  }
}

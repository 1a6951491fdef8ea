import type { Label } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { AdPos } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';

export interface DoubleRewardParams {
  rewardNum?: number;
  /** Called once when a reward is taken; never if the popup is just closed. */
  callback(doubled: boolean): void;
}

/** Offers to double a box's diamonds for a video. */
export class DoubleRewardPopup extends PopupBase<DoubleRewardParams> {
  rewardLabel!: Label;
  private _params!: DoubleRewardParams;
  /** True once a reward has been taken, and while the video runs. */
  private _decided = false;

  override init(params: DoubleRewardParams): void {
    const { rewardNum = 0 } = (this._params = params);
    this._decided = false;
    this.rewardLabel.node.active = rewardNum > 0;
    this.rewardLabel.text = `+${rewardNum}`;
  }

  async onBtnGetDouble(): Promise<void> {
    if (this._decided) return;
    this._decided = true;
    try {
      await AdManager.instance.showRewardedVideoAd({ name: '宝箱领取翻倍', pos: AdPos.BOX_REWARD_DOUBLE });
    } catch (error) {
      this._decided = false;
      return ToastMgr.instance.showToast(error);
    }
    this._params.callback(true);
    this.removeUI();
  }

  onBtnGetReward(): void {
    if (this._decided) return;
    this._decided = true;
    this._params.callback(false);
    EventManager.instance.emit(HomeEvent.PAUSE_UI_CLOSE);
    this.removeUI();
  }

  /** Closes without a reward; the box stays claimable. */
  onBtnClose(): void {
    this.removeUI();
  }
}

import { type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { bounce } from '../../kv_res/kit/bounce';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import {
  claimFreeGift,
  freeGiftWait,
  isDailyVideo,
  isFreeGift,
  mendFreeGiftWait,
  payVideoOffer,
  videosLeft,
} from '../../QoC/gifts/diamondOffers';
import type { StoreOfferInfo } from '../../QoC/rows/homeRows';
import { AdPos } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { clockText } from './clockText';

const DAILY_VIDEO = { name: '视频次数获得钻石', pos: AdPos.STORE_DAILY_DIAMOND };
const PLAIN_VIDEO = { name: '视频获得钻石', pos: AdPos.STORE_DIAMOND };

/** One diamond offer of the store: for a video, or free on a timer. */
export class StoreDiamondItem extends ComponentBase {
  lblVideoNum!: Label;
  lblPrice!: Label;
  lblDiamondNum!: Label;
  videoNode!: Node;
  spIcon!: Sprite;
  btnBuy!: Node;
  rewardTip!: Node;
  /** The backgrounds of the row and its button, which the free gift recolours. */
  rowPlate!: Sprite;
  buttonPlate!: Sprite;
  private _info!: StoreOfferInfo;

  /** Call before the node becomes active. */
  init(offer: StoreOfferInfo): void {
    this._info = offer;
    this.videoNode.active = offer.type === 1;
    this.lblDiamondNum.text = offer.rewardNum;
    this.spIcon.frame = pictureNamed(`store/${offer.icon}`);
    if (!isFreeGift(offer)) return;
    this.rowPlate.frame = 'ui/plate_pink';
    this.buttonPlate.frame = 'ui/button_gold';
  }

  /** Refreshes every second: that runs the gift's countdown and restores the video count after midnight. */
  override onEnable(): void {
    super.onEnable();
    if (isFreeGift(this._info)) mendFreeGiftWait(this._info);
    this._refresh();
    this.schedule(this._refresh, 1);
  }

  override onDisable(): void {
    this.unschedule(this._refresh);
    super.onDisable();
  }

  async onBtnBuy(): Promise<void> {
    const paid = isFreeGift(this._info) ? await this._takeGift() : await this._watchVideo();
    if (!paid) return;
    EventManager.instance.emit(HomeEvent.INCOME_DIAMOND);
    if (!this.isValid) return;
    this._refresh();
    bounce(this.spIcon.node);
  }

  private async _takeGift(): Promise<boolean> {
    const paid = await claimFreeGift(this._info);
    if (!paid) ToastMgr.instance.showToast('未到领取时间');
    return paid;
  }

  private async _watchVideo(): Promise<boolean> {
    const offer = this._info;
    if (videosLeft(offer) === 0) {
      ToastMgr.instance.showToast('视频次数不足');
      return false;
    }
    try {
      await AdManager.instance.showRewardedVideoAd(isDailyVideo(offer) ? DAILY_VIDEO : PLAIN_VIDEO);
      await payVideoOffer(offer);
    } catch (error) {
      ToastMgr.instance.showToast(error);
      return false;
    }
    return true;
  }

  private _refresh(): void {
    const offer = this._info;
    if (isFreeGift(offer)) {
      const wait = freeGiftWait();
      this.lblPrice.text = wait < 0 ? '领 取' : clockText(wait);
      this.rewardTip.active = wait < 0;
      this.btnBuy.grey = wait >= 0;
    } else if (isDailyVideo(offer)) {
      this.lblVideoNum.text = `剩余${videosLeft(offer)}次`;
      this.btnBuy.grey = videosLeft(offer) === 0;
    }
  }
}

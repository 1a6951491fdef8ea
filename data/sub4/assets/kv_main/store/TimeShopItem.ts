import type { Label, Node, Sprite } from '#engine';
import { tellHost } from '../../../../../box/bridge';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { buyGift, giftPrice, isTaken, promiseGift } from '../../QoC/gifts/timeShop';
import type { TimeShopGift } from '../../QoC/record/GameRecord';
import { AdPos, userData, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { ShareUtil } from '../../QoLibs/platform/ShareUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { CARD_QUALITIES, cardQuality, CARDS } from '../collection/itemKinds';
import { showReveal } from '../collection/reveal/showReveal';

/** One gift of the time shop. Costs diamonds unless `isVideo` or `isShare` is set. */
export class TimeShopItem extends ComponentBase {
  /** The gift's index in `userData.storeTimeGifts`. */
  idx = 0;
  isVideo = false;
  isShare = false;
  /** The card, which turns grey once the gift is taken. */
  content!: Node;
  icon!: Sprite;
  di!: Sprite;
  lbNumber!: Label;
  receivedNode!: Node;
  costNode!: Node;
  diaLable: Label | null = null;

  private get _gift(): TimeShopGift {
    return userData.storeTimeGifts[this.idx];
  }

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.DIAMOND_CHANGE, this._showPrice);
  }

  refresh(): void {
    const gift = this._gift;
    this.icon.frame = CARDS.icon(gift.ids);
    this.di.color = CARD_QUALITIES[cardQuality(gift.ids)].color;
    this.lbNumber.text = `X${gift.num}`;
    this._showPrice();
    this.receivedNode.active = this.content.grey = isTaken(gift);
    this.costNode.active = this.lbNumber.node.active = !isTaken(gift);
  }

  async onClick(): Promise<void> {
    const gift = this._gift;
    if (isTaken(gift)) return ToastMgr.instance.showToast('今日已领取');
    try {
      if (this.isVideo) await this._takeForVideo(gift);
      else if (this.isShare) this._takeForShare(gift);
      else this._buy(gift);
    } catch (refusal) {
      ToastMgr.instance.showToast(refusal);
    }
  }

  /** A price that the player can't pay is grey. */
  private _showPrice(): void {
    if (!this.diaLable || !this._gift) return;
    const price = giftPrice(this._gift);
    this.diaLable.text = price;
    this.costNode.grey = userData.diamond < price;
  }

  private async _takeForVideo({ ids }: TimeShopGift): Promise<void> {
    const give = promiseGift(this.idx);
    await AdManager.instance.showRewardedVideoAd({ name: '限时商店礼包', pos: AdPos.STORE_TIME_GIFT });
    if (give()) this._reveal([ids]);
  }

  private _takeForShare({ ids }: TimeShopGift): void {
    const give = promiseGift(this.idx);
    tellHost('share');
    ShareUtil.share({
      success: () => give() && this._reveal([ids]),
      fail: () => ToastMgr.instance.showToast('分享失败'),
    });
  }

  private _buy({ ids, num }: TimeShopGift): void {
    buyGift(this.idx);
    this._reveal(Array.from({ length: num }, () => ids));
  }

  /** Sets `TAG_REF_CARDIDS` at once rather than when the reveal closes, because the reveal may fail to load. */
  private _reveal(cards: number[]): void {
    userData.TAG_REF_CARDIDS = cards;
    if (!this.isValid) return;
    this.refresh();
    showReveal('cards', cards);
  }
}

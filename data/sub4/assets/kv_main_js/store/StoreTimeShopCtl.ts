import type { Label } from '#engine';
import { refGiftList } from '../../QoC/gifts/refGiftList';
import { saveGiftList, timeShopTimeLeft, todaysGifts } from '../../QoC/gifts/timeShop';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { clockText } from './clockText';
import type { TimeShopItem } from './TimeShopItem';

/** The store's panel of the day's six card gifts. It renews them when the day ends under the player's eyes. */
export class StoreTimeShopCtl extends ComponentBase {
  lbTime!: Label;
  items: TimeShopItem[] = [];

  /** Shows today's gifts and counts down to the next. Without a list there is nothing to tap, and the next call tries again. */
  refTimeStore(): void {
    const gifts = todaysGifts();
    this.unschedule(this.checkTime);
    for (const item of this.items) item.node.active = gifts.length > 0;
    if (gifts.length === 0) {
      this.lbTime.text = '刷新中...';
      return Logger.error('商品数量异常...');
    }
    Logger.info('商品列表::', gifts);
    for (const item of this.items) item.refresh();
    this._showTimeLeft();
    this.schedule(this.checkTime, 1);
  }

  checkTime(): void {
    if (timeShopTimeLeft() >= 0) return this._showTimeLeft();
    this.refTimeStore();
    this.lbTime.text = '刷新中...';
  }

  /** For testers: a new list, whatever the day. */
  debugRef(): void {
    saveGiftList(refGiftList());
    this.refTimeStore();
  }

  private _showTimeLeft(): void {
    this.lbTime.text = `刷新时间:${clockText(timeShopTimeLeft())}`;
  }
}

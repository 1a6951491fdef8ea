import type { Label } from '#engine';
import { refGiftList } from '../../QoC/gifts/refGiftList';
import { saveGiftList, timeShopTimeLeft, todaysGifts } from '../../QoC/gifts/timeShop';
import { Logger } from '../../QoLibs/core/Logger';
import { FragmentBase } from '../../QoLibs/ui/FragmentBase';
import { clockText } from './clockText';
import type { TimeShopItem } from './TimeShopItem';

/** The store's panel with the day's six card gifts. Renews the gifts if midnight passes while the panel is shown. */
export class StoreTimeShopCtl extends FragmentBase {
  lbTime!: Label;
  items: TimeShopItem[] = [];

  /** Like the store itself, the panel reports only its page end to the host. */
  override onEnable(): void {}

  /**
   * Shows today's gifts and starts the countdown to the next list. Without a list the gifts are hidden, and the next
   * call tries again.
   */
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

  /** For testers: makes a new list at once. */
  debugRef(): void {
    saveGiftList(refGiftList());
    this.refTimeStore();
  }

  private _showTimeLeft(): void {
    this.lbTime.text = `刷新时间:${clockText(timeShopTimeLeft())}`;
  }
}

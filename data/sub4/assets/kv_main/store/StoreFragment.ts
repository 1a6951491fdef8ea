import { content, instantiate, type Label, type Node } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { TIME_SHOP_ERA, timeShopIsOpen } from '../../QoC/gifts/timeShop';
import { userData } from '../../QoC/UserData';
import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { FragmentBase } from '../../QoLibs/ui/FragmentBase';
import { StoreDiamondItem } from './StoreDiamondItem';
import type { StoreTimeShopCtl } from './StoreTimeShopCtl';

/** The store tab: the time shop, and below it a row for each diamond offer of the table. */
export class StoreFragment extends FragmentBase {
  /** The list of offers. Its first child is the inactive template of a row. */
  ndDiamondContent!: Node;
  timeShopCtl!: StoreTimeShopCtl;
  /** Shown instead of the time shop while that is locked. */
  ndShopLock!: Node;
  lblShopLock!: Label;

  override onLoad(): void {
    super.onLoad();
    const [pattern] = this.ndDiamondContent.children;
    GameConfig.store.forEach((offer, index) => {
      const row = instantiate(pattern);
      row.name = `offer${index}`;
      row.requireComponent(StoreDiamondItem).init(offer);
      this.ndDiamondContent.addChild(row).active = true;
    });
    this.lblShopLock.text = `进化至${GameConfig.getEvolveInfo(TIME_SHOP_ERA, 1)?.name ?? ''}后开放`;
  }

  /** Does not call `super.onEnable`: unlike the other pages, the store reports no page start to the host. */
  override onEnable(): void {
    const open = timeShopIsOpen();
    this.timeShopCtl.node.active = open;
    this.ndShopLock.active = !open;
    if (open) this.timeShopCtl.refTimeStore();
    if (userData.reportLoadComplete) void this._reportLoadComplete();
  }

  /** The permanent speed-up is only announced: it can't be bought yet. */
  onBuyForeverSpeed(): void {}

  /** Reports that loading is complete once the card pictures, the home's last assets, have loaded. */
  private async _reportLoadComplete(): Promise<void> {
    userData.reportLoadComplete = false;
    await Promise.allSettled([content.loadFolder('icon')]);
    ReportUtil.loadComplete({ duration: TimeUtil.runningTime, custom: true });
  }
}

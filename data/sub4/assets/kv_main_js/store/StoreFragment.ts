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
  /** Its first child is the inactive pattern of the rows. */
  ndDiamondContent!: Node;
  timeShopCtl!: StoreTimeShopCtl;
  /** Stands in the time shop's place until that opens. */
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

  /** Unlike the other pages it reports no start to the host. */
  override onEnable(): void {
    const open = timeShopIsOpen();
    this.timeShopCtl.node.active = open;
    this.ndShopLock.active = !open;
    if (open) this.timeShopCtl.refTimeStore();
    if (userData.reportLoadComplete) void this._reportLoadComplete();
  }

  /** The card pictures are the last that the game loads for its home. */
  private async _reportLoadComplete(): Promise<void> {
    userData.reportLoadComplete = false;
    await Promise.allSettled([content.loadFolder('icon')]);
    ReportUtil.loadComplete({ duration: TimeUtil.runningTime, custom: true });
  }
}

import { instantiate, type Node } from '#engine';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { canAffordNew, THEME_PRICES } from '../Game/themePrices';
import { ownedItems, ThemeItem, ThemeItemType } from '../Game/widgets/ThemeItem';
import type { TopInfo } from '../Game/widgets/TopInfo';
import { AdManage } from '../SDK/AdManage';
import { auto_UITheme } from '../zAuto/UI/extraScreens';
import { showTab } from './showFace';

/** The item type of each page, by `pageIndex`. */
const PAGE_TYPES = [ThemeItemType.themeTile, ThemeItemType.themeBg];

/** The shop: tile skins and backgrounds for coins, and coins for a video. */
export class UITheme extends ui('UITheme', auto_UITheme) {
  topInfo!: TopInfo;
  /** The tabs' red dots, by `pageIndex`: shown while the player can afford an item on that page. */
  arrRedPoint: Node[] = [];
  readonly tileCount = THEME_PRICES.length;
  readonly bgCount = THEME_PRICES.length;
  /** The items' prices, the same on both pages. */
  readonly arrCost = THEME_PRICES;
  readonly adReward = 100;
  /** The selected page, kept from one opening to the next. */
  pageIndex = 0;

  override onEnable(): void {
    this.topInfo.showOn(this.node);
    super.onEnable();
    this.refresh();
    fillPage(this.ui.nod_tileContent, this.tileCount, ThemeItemType.themeTile);
    this.checkCanUnlock();
  }

  /** The second page is filled only now, so that the open animation runs smoothly. */
  override onOAOver(): void {
    fillPage(this.ui.nod_bgContent, this.bgCount, ThemeItemType.themeBg);
  }

  refresh(): void {
    const onTiles = this.pageIndex === 0;
    this.ui.nod_themeTiles.active = onTiles;
    this.ui.nod_themeBgs.active = !onTiles;
    showTab(this.ui.btn_tile, onTiles);
    showTab(this.ui.btn_bg, !onTiles);
    this.ui.lab_adReward.text = `× ${this.adReward}`;
  }

  checkCanUnlock(): void {
    PAGE_TYPES.forEach((type, page) => (this.arrRedPoint[page].active = canAffordNew(ownedItems(type))));
  }

  /** Offers coins for a video. They fly over `screen`: the shop or the purchase popup. */
  offerCoins(screen: Node): void {
    AdManage.showRewardAd('', () => {
      App.GameManage.showGetCoin(this.adReward, screen, this.topInfo.jinbi, this.topInfo.lbCoin);
      this.checkCanUnlock();
    });
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_close') {
      this.topInfo.hide();
      this.doClose();
    } else if (name === 'btn_ad') {
      this.offerCoins(this.node);
    } else if (name === 'btn_tile' || name === 'btn_bg') {
      this.pageIndex = name === 'btn_tile' ? 0 : 1;
      this.refresh();
    }
  }
}

function fillPage(page: Node, count: number, type: ThemeItemType): void {
  while (page.children.length < count) page.addChild(instantiate(page.children[0]));
  page.children.forEach((card, place) => card.requireComponent(ThemeItem).init(place + 1, type));
}

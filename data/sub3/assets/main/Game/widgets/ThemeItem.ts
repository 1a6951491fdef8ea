import { Component, type Label, type Node, type PictureName, type Sprite, TouchType, tween } from '#engine';
import { App } from '../../Core/App';
import type { SavedList } from '../../Core/GameData';
import { openPopup } from '../../Core/openPopup';
import type { Screens } from '../../zAuto/catalogue';
import { LoadManage } from '../../zAuto/LoadManage';

export const ThemeItemType = { themeBg: 0, themeTile: 1 } as const;
export type ThemeItemType = (typeof ThemeItemType)[keyof typeof ThemeItemType];

/** By `ThemeItemType`: the folder of the pictures, and the saved fields. */
const PAGES = [
  { folder: 'themeBg', owned: 'arrHasBgIndex', inUse: 'bgIndex' },
  { folder: 'themeTile', owned: 'arrHasTileIndex', inUse: 'tileIndex' },
] as const;

export const ownedItems = (type: ThemeItemType): SavedList => App.gameData[PAGES[type].owned];

/** One card of the shop: a tile skin or a background. */
export class ThemeItem extends Component {
  shop!: Screens['UITheme'];
  img!: Sprite;
  lbCost!: Label;
  /** A locked item's padlock and price. */
  lockMask!: Node;
  use!: Node;
  select!: Sprite;
  /** The card's frame while the item is not in use, and while it is. */
  arrSelectBox: PictureName[] = [];
  /** The item's number, from 1. */
  index = 1;
  type: ThemeItemType = ThemeItemType.themeTile;
  cost = 0;

  get isOwned(): boolean {
    return ownedItems(this.type).includes(this.index);
  }

  override onLoad(): void {
    this.node.on(TouchType.END, this.onTouchEnd, this);
  }

  init(index: number, type: ThemeItemType): void {
    this.index = index;
    this.type = type;
    this.lbCost.text = this.cost = this.shop.arrCost[index - 1];
    LoadManage.setImg(this.img, `littileImg/${PAGES[type].folder}/${index}`);
    this.lockMask.active = !this.isOwned;
    if (index === App.gameData[PAGES[type].inUse]) this.isUse();
    else this.isNotUse();
  }

  /** Saves at once: the choice, and with a new item its purchase. */
  changeUse(): void {
    App.gameData[PAGES[this.type].inUse] = this.index;
    App.LocaloManage.savaData();
    void (this.type === ThemeItemType.themeTile ? App.GameManage.loadTile() : App.GameManage.loadBg());
    for (const item of this.node.parent!.getComponentsInChildren(ThemeItem)) item.isNotUse();
    this.isUse();
  }

  unlock(): void {
    this.lockMask.active = false;
    this.shop.checkCanUnlock();
  }

  isUse(): void {
    this.use.active = true;
    this.select.frame = this.arrSelectBox[1];
  }

  isNotUse(): void {
    this.use.active = false;
    this.select.frame = this.arrSelectBox[0];
  }

  private onTouchEnd(): void {
    if (!this.shop.isOpen || App.isPlayAnction) return;
    if (!this.isOwned) return void openPopup('UIBuyTheme', this);
    tween(this.node).to(0.1, { scale: 1.1 }).to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
    this.changeUse();
  }
}

import { content, type Node, pictureNamed, type Sprite } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { showTip } from '../Core/showTip';
import { ui } from '../Core/ui';
import { ownedItems, type ThemeItem, ThemeItemType } from '../Game/widgets/ThemeItem';
import { TopInfo } from '../Game/widgets/TopInfo';
import { auto_UIBuyTheme } from '../zAuto/UI/extraScreens';

/** The shop's purchase popup. `args` is the `ThemeItem`. */
export class UIBuyTheme extends ui('UIBuyTheme', auto_UIBuyTheme) {
  /** Covers the item's small picture with many tiles of the skin, or with the background, once they are loaded. */
  board!: Node;
  view!: Sprite;
  tiles: Sprite[] = [];
  faces: Sprite[] = [];
  private themeItem!: ThemeItem;

  override onEnable(): void {
    TopInfo.instance.showOn(this.node);
    super.onEnable();
    const { img, cost, shop } = (this.themeItem = this.args as ThemeItem);
    this.board.active = false;
    this.showWhole(this.themeItem).catch(console.error);
    this.ui.spr_img.frame = img.frame;
    this.ui.lab_cost.text = cost;
    this.ui.lab_adReward.text = `× ${shop.adReward}`;
  }

  /** Coins still in flight are destroyed with the popup and never reach the counter, so update it here. */
  override onDisable(): void {
    TopInfo.instance.refreshCoinLabel();
  }

  override doClose(callback?: (() => void) | null, destroy?: boolean): void {
    TopInfo.instance.showOn(this.themeItem.shop.node);
    super.doClose(callback, destroy);
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_close') this.doClose();
    else if (name === 'btn_ad') this.themeItem.shop.offerCoins(this.node);
    else if (name === 'btn_buy') this.buy(this.themeItem);
  }

  private async showWhole(item: ThemeItem): Promise<void> {
    const { index } = item;
    const isSkin = item.type === ThemeItemType.themeTile;
    const picture = isSkin ? `tile${index}/tile` : `bg/${index}`;
    await content.loadPagesOf([picture]);
    if (!this.isOpen || this.themeItem !== item) return;
    this.view.frame = isSkin ? null : pictureNamed(picture);
    this.tiles.forEach((tile) => (tile.frame = isSkin ? pictureNamed(picture) : null));
    this.faces.forEach((face, place) => (face.frame = isSkin ? pictureNamed(`tile${index}/${place + 1}`) : null));
    this.board.active = true;
  }

  private buy(item: ThemeItem): void {
    if (App.gameData.coin < item.cost) return showTip('Not enough coins');
    App.gameData.coin -= item.cost;
    TopInfo.instance.refreshCoinLabel();
    ownedItems(item.type).push(item.index);
    App.AudioManage.playSound(Mp3Enum.xiaochu);
    item.unlock();
    item.changeUse();
    this.doClose();
  }
}

import { Label, type Node, type PictureName, type Sprite, stopTweens, TouchType, tween } from '#engine';
import { App } from '../../Core/App';
import { Mp3Enum } from '../../Core/AudioManage';
import { BaseUI, CLICK_COOL_DOWN, PRESSED_SCALE } from '../../Core/BaseUI';
import { openPopup } from '../../Core/openPopup';
import { ContentEnum } from '../../Core/UIManage';
import type { Screens } from '../../zAuto/catalogue';
import { PropEnum } from '../props';
import { RewardImage } from '../RewardOne';
import { grantReward, propsOf, type Reward } from './Reward';

const GIFT_DAY = 6;
const FLYING_COINS = 6;
/** The name of the child label that shows each prop's amount, in the order of `PropEnum`. */
export const AMOUNT_LABELS = ['refresh', 'hint', 'frozen'];

/** One day of the sign-in sheet. */
export class SignItem extends BaseUI {
  sheet!: Screens['UISign'];
  bg!: Sprite;
  /** The card's background on other days, and today. */
  arrBgSpf: PictureName[] = [];

  get index(): number {
    return this.node.siblingIndex;
  }

  get reward(): Reward {
    return this.sheet.rewardMap[this.index];
  }

  private get isClaimed(): boolean {
    return App.gameData.arrSignDayInWeek.includes(this.index);
  }

  private get canClaim(): boolean {
    return this.index === this.sheet.signIndex && !this.isClaimed;
  }

  override onLoad(): void {
    this.node.on(TouchType.END, this.onTouchEnd, this);
  }

  override onDisable(): void {
    stopTweens(this.node);
  }

  refrsh(): void {
    const { node, index, isClaimed } = this;
    const isToday = index === this.sheet.signIndex;
    stopTweens(node);
    node.scale = 1;
    this.child('finish').active = isClaimed;
    this.child('mask').active = isToday ? isClaimed : index < this.sheet.signIndex;
    this.child('today').active = isToday;
    this.bg.frame = this.arrBgSpf[isToday ? 1 : 0];
    this.write('lbDay', dayLabel(index + 1));
    if (index === GIFT_DAY) {
      this.child('lihe').active = !isClaimed;
      this.child('lihekai').active = isClaimed;
    } else {
      this.refreshReward();
    }
    if (this.canClaim) {
      tween(node).to(0.3, { scale: 0.95 }).to(0.6, { scale: 1.05 }).to(0.3, { scale: 1 }).repeatForever().start();
    }
  }

  refreshReward(): void {
    if (this.reward.coin !== 0) this.write('coin', `×${this.reward.coin}`);
    for (const [prop, count] of propsOf(this.reward)) this.write(AMOUNT_LABELS[prop], `×${count}`);
  }

  onTouchEnd(): void {
    if (!App.getCanControl() || !this.canClaim) return;
    App.buttonAnction = CLICK_COOL_DOWN;
    App.AudioManage.playSound(Mp3Enum.click);
    void this.onSign();
    tween(this.node).to(0.1, { scale: PRESSED_SCALE }).to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
  }

  /** Marks and pays the day in one save, so that closing the page during the animation loses nothing. */
  async onSign(): Promise<void> {
    if (!this.canClaim) return;
    App.gameData.arrSignDayInWeek.push(this.index);
    this.getReward();
    App.LocaloManage.savaData();
    this.sheet.refresh();
    const gift = this.index === GIFT_DAY && (await openPopup('UISignReward'));
    if (gift) gift.signItem = this;
    else this.sheet.doClose(() => this.flyReward());
  }

  /** Shows where the reward, which is paid already, can be used: coins in the shop, props in the next level. */
  flyReward(): void {
    const { GameManage, UIManage } = App;
    const menu = UIManage.find('UIMenu');
    if (!menu?.isOpen) return;
    const layer = UIManage.layer(ContentEnum.UIEffect);
    const { btn_theme, btn_start } = menu.ui;
    if (this.reward.coin > 0) GameManage.showFlyProp(RewardImage.coin, FLYING_COINS, layer, btn_theme.node);
    for (const [prop, count] of propsOf(this.reward)) {
      if (prop !== PropEnum.cheHui) GameManage.showFlyProp(prop, count, layer, btn_start.node);
    }
  }

  getReward(): void {
    grantReward(this.reward);
  }

  private child(name: string): Node {
    return this.node.getChildByName(name)!;
  }

  private write(name: string, text: string): void {
    this.child(name).requireComponent(Label).text = text;
  }
}

/** "DAY 3", or "第3天": a translation that puts the number inside the word marks its place with "#". */
function dayLabel(day: number): string {
  const word = App.LanguageManage.getValue('DAY');
  return word.includes('#') ? word.replace('#', String(day)) : `${word} ${day}`;
}

import type { Node } from '#engine';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { publish } from '../Core/page';
import { ui } from '../Core/ui';
import { PropEnum } from '../Game/props';
import type { Reward } from '../Game/widgets/Reward';
import { SignItem } from '../Game/widgets/SignItem';
import { DAY_MS } from '../Tool/DateTool';
import { auto_UISign } from '../zAuto/UI/extraScreens';

export const SIGN_REWARDS: readonly Reward[] = [
  { coin: 200, props: {} },
  { coin: 0, props: { [PropEnum.hint]: 3 } },
  { coin: 200, props: {} },
  { coin: 200, props: {} },
  { coin: 0, props: { [PropEnum.refresh]: 3 } },
  { coin: 200, props: {} },
  { coin: 300, props: { [PropEnum.addAiXin]: 3 } },
];

/** The sign-in sheet: one reward a day, in weeks counted from the player's first day. Only today's can be claimed. */
export class UISign extends ui('UISign', auto_UISign) {
  /** Its seven children are the day cards. */
  dayLayout!: Node;
  readonly rewardMap = SIGN_REWARDS;
  /** Today's index in the week as of the last opening; negative if the clock was set back. */
  signIndex = 0;

  private get days(): SignItem[] {
    return this.dayLayout.getComponentsInChildren(SignItem);
  }

  override onLoad(): void {
    publish('UISign', this);
  }

  override onEnable(): void {
    super.onEnable();
    this.init();
  }

  init(): void {
    this.signIndex = App.GameManage.getSignIndex();
    this.refresh();
  }

  refresh(): void {
    this.ui.btn_get.node.active = this.signIndex >= 0 && !App.gameData.arrSignDayInWeek.includes(this.signIndex);
    for (const day of this.days) day.refrsh();
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_close') this.doClose();
    else if (name === 'btn_get') void this.days[this.signIndex]?.onSign();
  }

  /** For the console: shows the sheet as on a date, written as the number YYYYMMDD. It may start a new week in the record. */
  test(digits: number): void {
    const date = new Date(Math.floor(digits / 10_000), (Math.floor(digits / 100) % 100) - 1, digits % 100);
    const distance = date.getTime() - App.gameData.firstSignTime;
    const days = Math.round(distance / DAY_MS);
    console.log('签到时间：', date);
    console.log('差值：', distance, `第${days}天`);
    console.log('签到奖励：', `第${Math.floor(days / 7)}周`, days % 7);
    this.signIndex = App.GameManage.getSignIndex(date.getTime());
    for (const day of this.days) day.refrsh();
  }
}

import { assign, instantiate, type Label, type Node, type Particles, type Prefab, tween } from '#engine';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { openPopup, waitFor } from '../Core/openPopup';
import { showTip } from '../Core/showTip';
import { ui } from '../Core/ui';
import type { HeartDaoTime } from '../Game/widgets/HeartDaoTime';
import { CalendarPageNode } from '../Object/CalendarPageNode';
import { challengeLevel } from '../Object/challengeLevel';
import { DateBtnNode, isCompleted } from '../Object/DateBtnNode';
import { twoDigits } from '../Tool/clockText';
import type { Screens } from '../zAuto/catalogue';
import { auto_UIDailyChallenge } from '../zAuto/UI/extraScreens';

const MONTHS = 'January February March April May June July August September October November December'.split(' ');

/** The calendar of daily challenges, from January of last year up to today. A challenge costs a heart. */
export class UIDailyChallenge extends ui('UIDailyChallenge', auto_UIDailyChallenge) {
  uiNode!: Node;
  lastMonthBtn!: Node;
  nextMonthBtn!: Node;
  calendarLabel!: Label;
  /** Holds the one month page. */
  content!: Node;
  heartDaoTime!: HeartDaoTime;
  playBtnEffect!: Particles;
  /** Blocks touches while the completion mark is animated. */
  aniMask!: Node;
  calendarPageNode: Prefab | null = null;

  /** The number of month pages; 0 until the calendar is built. */
  pageNum = 0;
  /** Today, as of the last `followDate`. Unlike the other months here, `curMonth` counts from 0. */
  curYear = 0;
  curMonth = 0;
  curDate = 0;
  /** The page on show; 0 is January of last year. */
  showPageIdx = 0;
  /** The chosen date. It is kept while the player turns pages and plays its level. */
  chooseYear: number | null = null;
  chooseMonth: number | null = null;
  chooseDate: number | null = null;
  choosePageIdx: number | null = null;
  chooseBtnNode: Node | null = null;
  /** Month and day of the date in play, as "05-21". */
  dateStr = '';
  /** Makes the next showing stamp the chosen date as completed. */
  showComplete = false;

  get showYear(): number {
    return this.curYear - 1 + Math.floor(this.showPageIdx / 12);
  }

  get showMonth(): number {
    return (this.showPageIdx % 12) + 1;
  }

  override onEnable(): void {
    App.UIManage.hidUI('UIMenu', false);
    App.isPlayAnction = true;
    tween(assign(this.uiNode, { scale: 0, opacity: 0 }))
      .to(0.2, { scale: 1, opacity: 255 })
      .call(() => this.onPoppedIn())
      .start();
    this.init();
    if (this.showComplete) this.showChosenDate();
  }

  override start(): void {
    this.schedule(this.followDate, 1);
  }

  init(): void {
    this.ui.lab_coin.text = App.gameData.coin;
    if (this.pageNum === 0) this.createCalendar();
    else this.followDate();
  }

  createCalendar(): void {
    this.content.addChild(instantiate(this.calendarPageNode!));
    this.followDate();
  }

  /** Turns to today if the date has changed. A date that was won before midnight gets its mark first. */
  private followDate(): void {
    if (this.showComplete || this.aniMask.active) return;
    const today = new Date();
    const [year, month, date] = [today.getFullYear(), today.getMonth(), today.getDate()];
    if (date === this.curDate && month === this.curMonth && year === this.curYear) return;
    this.curYear = year;
    this.curMonth = month;
    this.curDate = date;
    this.pageNum = 12 + month + 1;
    this.turnTo(this.pageNum - 1);
  }

  /** Not used by any screen yet: for a calendar whose pages are turned by swiping. */
  pageEvent(): void {
    this.changePage();
  }

  changePage(): void {
    const { showYear, showMonth } = this;
    this.lastMonthBtn.active = this.showPageIdx > 0;
    this.nextMonthBtn.active = this.showPageIdx < this.pageNum - 1;
    this.calendarLabel.text = `${MONTHS[showMonth - 1]}  ${showYear}`;
    const page = this.content.getComponentInChildren(CalendarPageNode)!;
    page.initDateBtn(showYear, showMonth, this.getCurMonthFirstDayWeek(showYear, showMonth));
  }

  /** The weekday of the month's first day; 0 is Sunday. */
  getCurMonthFirstDayWeek(year: number, month: number): number {
    return new Date(year, month - 1, 1).getDay();
  }

  dateBtnClick(year: number, month: number, date: number, cell: Node): void {
    this.chooseBtnNode?.requireComponent(DateBtnNode).highlight(false);
    this.chooseYear = year;
    this.chooseMonth = month;
    this.chooseDate = date;
    this.choosePageIdx = this.showPageIdx;
    this.chooseBtnNode = cell;
    cell.requireComponent(DateBtnNode).highlight(true);
  }

  override onClick(name: ButtonName): void {
    if (name === 'lastMonthBtn') this.turnTo(this.showPageIdx - 1);
    else if (name === 'nextMonthBtn') this.turnTo(this.showPageIdx + 1);
    else if (name === 'btn_back') this.backToMenu();
    else if (name === 'btn_set') void openPopup('UISet');
    else if (name === 'btn_heart' || name === 'btn_addHeart') this.offerHeartsIfNone();
    else if (name === 'btn_play' && this.checkChosen() && !this.offerHeartsIfNone()) this.play();
    else if (name === 'testButton' && this.checkChosen()) this.completeChallenge();
  }

  setChallengeLevel(): void {
    const [month, date] = [twoDigits(this.chooseMonth!), twoDigits(this.chooseDate!)];
    this.dateStr = `${month}-${date}`;
    App.GameManage.playLevel = challengeLevel(`${this.chooseYear}${month}${date}`);
  }

  /** Saves the date at the moment of the win, however the player leaves. Its mark is animated at the next showing. */
  onChallengeWon(): void {
    if (!this.chooseBtnNode) return;
    this.saveChosenDate();
    this.showComplete = true;
  }

  completeChallenge(): void {
    if (!this.chooseBtnNode) return;
    const isOnOtherPage = this.showPageIdx !== this.choosePageIdx;
    this.showChosenDate();
    this.saveChosenDate();
    this.aniMask.active = true;
    this.chooseBtnNode.requireComponent(DateBtnNode).completeAction(isOnOtherPage, () => (this.aniMask.active = false));
    this.chooseYear = this.chooseMonth = this.chooseDate = this.choosePageIdx = this.chooseBtnNode = null;
  }

  private onPoppedIn(): void {
    App.isPlayAnction = false;
    if (this.showComplete) this.completeChallenge();
    this.showComplete = false;
  }

  private turnTo(pageIdx: number): void {
    if (pageIdx < 0 || pageIdx >= this.pageNum) return;
    this.showPageIdx = pageIdx;
    this.changePage();
  }

  /** Turns to the chosen date's month and shows the date highlighted, not yet marked. */
  private showChosenDate(): void {
    // Read these first: filling the current month's page chooses today.
    const { chooseYear, chooseMonth, chooseDate, choosePageIdx, chooseBtnNode } = this;
    if (!chooseBtnNode) return;
    this.turnTo(choosePageIdx!);
    chooseBtnNode.requireComponent(DateBtnNode).isComplete.active = false;
    this.dateBtnClick(chooseYear!, chooseMonth!, chooseDate!, chooseBtnNode);
  }

  private saveChosenDate(): void {
    const [year, month, date] = [this.chooseYear!, this.chooseMonth!, this.chooseDate!];
    if (isCompleted(year, month, date)) return;
    const months = (App.gameData.dailyChallengeMap[year] ??= {});
    (months[month] ??= []).push(date);
    App.LocaloManage.savaData();
  }

  /** Stays until the menu has faded in over it. */
  private backToMenu(): void {
    App.buttonAnction = 0.3;
    App.UIManage.showUI('UIMenu', (menu) => menu.scheduleOnce(() => App.UIManage.hidUINode(this.node), 0.2));
  }

  private checkChosen(): boolean {
    if (!this.chooseBtnNode) showTip('Please select a date');
    return this.chooseBtnNode !== null;
  }

  private offerHeartsIfNone(): boolean {
    const hasNone = App.gameData.heart === 0;
    if (hasNone) void openPopup('UIAddHeart');
    return hasNone;
  }

  /** Loads the level first, so that a failed load costs no heart. */
  private play(): void {
    this.playBtnEffect.restart();
    this.setChallengeLevel();
    waitFor(App.GameManage.loadLevel()).then(
      () => App.UIManage.showUI('UIGame', (screen) => this.startChallenge(screen)),
      () => showTip('关卡加载失败，请再试一次'),
    );
  }

  private startChallenge(screen: Screens['UIGame']): void {
    this.heartDaoTime.onUseHeart();
    App.gameData.levelRetry++;
    // Fade out above the level, like the menu: before an empty screen it would flash dark.
    this.node.siblingIndex = -1;
    screen.init();
    screen.isChallenge = true;
    screen.dateStr = this.dateStr;
    screen.refreshLbLevel();
    this.doClose();
  }
}

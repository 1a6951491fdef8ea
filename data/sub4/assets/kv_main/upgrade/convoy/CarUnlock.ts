import { clamp, type Node, type Skeleton, stopTweens, type TouchEvent, TouchType, tween } from '#engine';
import type { Chariot } from '../../../kv_res/theme/Chariot';
import { dressHero } from '../../../kv_res/theme/themeNames';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../../QoC/GameConfig';
import { ServerManager } from '../../../QoC/ServerManager';
import { FuncType, userData } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';
import { PopupManager } from '../../../QoLibs/ui/PopupManager';
import { PlayerView } from '../PlayerView';
import type { UpgradeGuides } from '../UpgradeGuides';
import type { CarBoxItem } from './CarBoxItem';

/** The y of the convoy's three positions, from the lowest up. */
export const CAR_Y = [132, 286, 440];
/** Seconds in which two cars change places after a tap on an arrow. */
const MOVE_TIME = 0.5;
/** Seconds in which a car makes room for a dragged one, or in which a released car slides into its place. */
const SLIDE_TIME = 0.12;
/** A dragged car takes over a position once it is within this distance. */
const SNAP = 40;
const FuncGuide = { MOVE_CAR: 102, MOVE_CAR_POP: 103 } as const;

const UP = 1;
const DOWN = -1;
type Direction = typeof UP | typeof DOWN;

/**
 * The convoy as a list: unlocks weapons, and reorders them by dragging or with arrows. Locked cars keep their position.
 */
export class CarUnlock extends PlayerView {
  /** One row for each weapon of the era, in table order. */
  carList: CarBoxItem[] = [];
  /** The up and down arrows; reparented to the selected row. */
  arrows!: Node;
  /** The two arrow buttons: up, down. */
  jtNodes: Node[] = [];
  moveTip!: Node;
  chariot!: Chariot;
  hero!: Skeleton;
  guides!: UpgradeGuides;
  /** The rows by convoy position. Ahead of `userData.heroList` until a move is saved. */
  private _sortCar: CarBoxItem[] = [];
  private _dragged: CarBoxItem | null = null;
  private _isMove = false;
  private _unlocking = false;
  private _moveTipReported = false;

  override onLoad(): void {
    super.onLoad();
    for (const row of this.carList) {
      row.node.on(TouchType.START, (event: TouchEvent) => this._touchStart(row, event), this);
      row.node.on(TouchType.MOVE, (event: TouchEvent) => this._touchMove(row, event), this);
      row.node.on(TouchType.END, this._touchEnd, this);
      row.node.on(TouchType.CANCEL, this._touchEnd, this);
    }
  }

  override onEnable(): void {
    super.onEnable();
    this._checkMoveTip();
  }

  override onDisable(): void {
    // A page that is hidden during a drag may never get the touch's end.
    this._dragged = null;
    // The battle tab shows the saved order at once, so save a move whose animation still runs.
    if (this._isMove) this._finishMove();
    super.onDisable();
  }

  /** `data` is the row's index in `carList`. */
  async onBtnUnlock(_event: unknown, data: string): Promise<void> {
    if (this._unlocking) return;
    this._unlocking = true;
    const row = this.carList[Number(data)];
    const { carId } = row;
    try {
      const reply = await ServerManager.instance.unlockHero(carId, Number(data));
      userData.addFuncGuide(reply.funcOpen - userData.funcOpen);
      userData.takeOver(reply);
      void this.guides.weaponUnlocked();
      row.celebrate();
      this._checkMoveTip();
    } catch (error) {
      ToastMgr.instance.showToast(error);
    }
    this._unlocking = false;
  }

  onBtnUp(): void {
    this._move(UP);
  }

  onBtnDown(): void {
    this._move(DOWN);
  }

  /** The number of rows that are still locked. */
  getCurUnlockNum(): number {
    return this.carList.filter((row) => !row.isUnlock()).length;
  }

  /** The y range in which a car can be dragged. */
  getYRand(): [number, number] {
    return [CAR_Y[0], CAR_Y[CAR_Y.length - 1]];
  }

  checkJtEnable(up = true): boolean {
    const row = this._selected;
    return row !== undefined && this._neighbourOf(row, up ? UP : DOWN) >= 0;
  }

  /** Selects the row of that weapon, or none. */
  clickCarBox(carId = 0): void {
    const canReorder = this._canReorder;
    for (const row of this.carList) {
      row.isSelected = row.carId === carId;
      row.grip.active = canReorder && row.isUnlock() && !row.isSelected;
      row.tick.active = !canReorder && row.isUnlock();
    }
    this.refJtNode();
  }

  refJtNode(): void {
    const row = this._selected;
    this.arrows.active = row !== undefined;
    if (row) this.arrows.parent = row.node;
    this.jtNodes.forEach(
      (arrow, index) => (arrow.getChildByPath('face/enable')!.active = this.checkJtEnable(index === 0)),
    );
  }

  protected refresh(): void {
    const art = { timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() };
    const weapons = GameConfig.getCurHeroInfoList(art.era, art.timeline);
    const isNewEra = this.carList[0].carId !== weapons[0].id;
    this.carList.forEach((row, index) => {
      row.setHeroInfo(weapons[index], index);
      row.setUnlockStatus(userData.unlockHeroList.includes(row.carId));
    });
    if (isNewEra) {
      this.chariot.dress(art);
      dressHero(this.hero, userData.timeline, userData.era);
    }
    if (this._isMove || this._dragged) return;
    this._checkUnlock();
    const kept = !isNewEra && this._selected?.isUnlock() ? this._selected : this._sortCar.find((row) => row.isUnlock());
    this.clickCarBox(this._canReorder ? kept?.carId : undefined);
  }

  private get _selected(): CarBoxItem | undefined {
    return this.carList.find((row) => row.isSelected);
  }

  private get _canReorder(): boolean {
    return this.getCurUnlockNum() < 2;
  }

  /** The nearest position in `direction` that holds an unlocked car, or -1. */
  private _neighbourOf(row: CarBoxItem, direction: Direction): number {
    let place = this._sortCar.indexOf(row) + direction;
    while (this._sortCar[place] && !this._sortCar[place].isUnlock()) place += direction;
    return this._sortCar[place] ? place : -1;
  }

  /** Moves `row` to `place` and returns the row that it swapped with. */
  private _exchange(row: CarBoxItem, place: number): CarBoxItem {
    const partner = this._sortCar[place];
    this._sortCar[this._sortCar.indexOf(row)] = partner;
    this._sortCar[place] = row;
    return partner;
  }

  private _glideToPlace(row: CarBoxItem, seconds: number) {
    stopTweens(row.node);
    return tween(row.node).to(seconds, { y: CAR_Y[this._sortCar.indexOf(row)] }, { easing: 'sineInOut' });
  }

  /** Puts the rows in the saved order. Higher floors are drawn over lower ones. */
  private _checkUnlock(): void {
    const placeOf = (row: CarBoxItem) => userData.heroList.indexOf(row.carId);
    this._sortCar = [...this.carList].sort((a, b) => placeOf(a) - placeOf(b));
    this._sortCar.forEach(({ node }, place) => {
      stopTweens(node);
      node.y = CAR_Y[place];
      node.zIndex = place;
    });
  }

  private _move(direction: Direction): void {
    const row = this._selected;
    const place = row ? this._neighbourOf(row, direction) : -1;
    if (this._isMove || this._dragged || !row || place < 0) return;
    this._isMove = true;
    row.node.zIndex = CAR_Y.length;
    this._glideToPlace(this._exchange(row, place), MOVE_TIME).start();
    this._glideToPlace(row, MOVE_TIME)
      .call(() => this._finishMove())
      .start();
  }

  private _finishMove(): void {
    this._isMove = false;
    this._saveCarPos();
  }

  private _touchStart(row: CarBoxItem, event: TouchEvent): void {
    // Touches on the row's buttons bubble up to the row: ignore them.
    if (event.target !== row.node || this._isMove || this._dragged || !this._canReorder || !row.isUnlock()) return;
    Logger.log('选中节点的初始idx::', this._sortCar.indexOf(row));
    this._dragged = row;
    stopTweens(row.node);
    row.node.zIndex = CAR_Y.length;
    this.clickCarBox(row.carId);
  }

  private _touchMove(row: CarBoxItem, event: TouchEvent): void {
    const { delta, target } = event;
    if (target !== this._dragged?.node) return;
    event.isDrag = true;
    const y = (row.node.y = clamp(row.node.y + delta.y, ...this.getYRand()));
    const direction = delta.y < 0 ? DOWN : UP;
    // One fast move may pass several cars.
    let place = this._neighbourOf(row, direction);
    while (place >= 0 && (CAR_Y[place] - y) * direction < SNAP) {
      this._glideToPlace(this._exchange(row, place), SLIDE_TIME).start();
      place = this._neighbourOf(row, direction);
    }
  }

  private _touchEnd({ target, lifted }: TouchEvent): void {
    const row = this._dragged;
    if (!row || target !== row.node) return;
    const { y } = row.node;
    this._dragged = null;
    // An interruption, such as a call, puts the cars back.
    if (lifted) this._saveCarPos();
    else this.refresh();
    // The row now has its place: let it slide there from where the finger left it, above the others.
    row.node.y = y;
    row.node.zIndex = CAR_Y.length;
    this._glideToPlace(row, SLIDE_TIME)
      .set({ zIndex: this._sortCar.indexOf(row) })
      .start();
  }

  private _saveCarPos(): void {
    const order = this._sortCar.map((row) => row.carId);
    // An evolution may have replaced the weapons while the cars were moving.
    const changed =
      order.some((id, place) => id !== userData.heroList[place]) && order.every((id) => userData.heroList.includes(id));
    if (changed) {
      userData.heroList.splice(0, order.length, ...order);
      void ServerManager.instance.updateHeroList(userData.heroList);
      if (userData.isFuncGuide(FuncType.MOVE_CAR))
        void ServerManager.instance.completeFunc(FuncGuide.MOVE_CAR, FuncType.MOVE_CAR);
      userData.removeFuncGuide(FuncType.MOVE_CAR);
      this.guides.carMoved();
      this._checkMoveTip();
    }
    this.refresh();
  }

  private _checkMoveTip(): void {
    if (!this.node.activeInHierarchy) return;
    if (userData.isFuncGuide(FuncType.MOVE_CAR | FuncType.MOVE_CAR_POP)) {
      void ServerManager.instance.showWeakGuide(FuncGuide.MOVE_CAR_POP);
      PopupManager.instance.show({
        path: 'popup/MoveCarTipPopup',
        bundleName: 'kv_main',
        params: { callback: () => this._checkMoveTip() },
      });
      return;
    }
    stopTweens(this.moveTip);
    // An evolution leaves a single car, which can't be moved.
    this.moveTip.active = userData.isFuncGuide(FuncType.MOVE_CAR) && this._canReorder;
    if (!this.moveTip.active) return;
    if (!this._moveTipReported) void ServerManager.instance.showWeakGuide(FuncGuide.MOVE_CAR);
    this._moveTipReported = true;
    tween(this.moveTip)
      .to(1, { y: CAR_Y[0] }, { easing: 'sineInOut' })
      .to(0.67, { y: CAR_Y[2] }, { easing: 'sineInOut' })
      .repeatForever()
      .start();
  }
}

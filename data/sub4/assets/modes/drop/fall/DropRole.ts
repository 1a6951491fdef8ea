import { assign, Collider, ContactEvent, instantiate, type Node, Skeleton } from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import { eDoorType } from '../../../QoC/enums/eDoorType';
import { SoundsName } from '../../../QoC/SoundsName';
import ToolUtil from '../../../QoC/ToolUtil';
import { userData, UserEvent } from '../../../QoC/UserData';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { ComponentBase } from '../../../QoLibs/ui/ComponentBase';
import { DropPlank } from './DropPlank';
import { DropRoleItem } from './DropRoleItem';

/** Soldiers beyond this number get no figure; they are only counted. */
const MOST_FIGURES = 151;
/** The grid of the figures' slots. Once `rows` rows are full, each further figure gets a random row. */
const SLOTS = { columns: 6, rows: 8, width: 30, height: 35 };
/** Shaking never moves a figure out of this rectangle, measured from the template's position. */
const SHAKE_BAND = { width: 200, height: 400 };
const LOCK_SECONDS = 3;
const FALLS = ['zuiluo1', 'zuiluo2', 'zuiluo3'];

const { randomNumber } = ToolUtil;

/** The falling crowd: its count, its figures, and the gates' effects. A gate acts when the contact with it ends. */
export class DropRole extends ComponentBase {
  /** The figures' template. */
  roleBaseNode!: Node;
  /** The figures' parent. It is not under the crowd's node, so that the figures can lag behind a drag. */
  roleParentNode!: Node;
  private curRoleNum = 0;
  private readonly allDropRole: Node[] = [];
  private bStartMove = false;
  private callback: ((lockPlank: Node) => void) | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.DROP_GAME_START_FALL, () => (this.bStartMove = true));
    this.hear(UserEvent.DROP_INIT_ONE_ROLE, () => this.setCount(this.curRoleNum + 1));
    userData.dropGameRoleNum = 0;
    const collider = this.node.requireComponent(Collider);
    collider.on(ContactEvent.BEGIN, this.onBeginContact, this);
    collider.on(ContactEvent.END, this.onEndContact, this);
  }

  /** `callback` is called for every paid lock, just before its plank is destroyed. */
  setCallback(callback: (lockPlank: Node) => void): void {
    this.callback = callback;
  }

  /** Shakes the figures. */
  override update(): void {
    if (!this.bStartMove || userData.dropFallPause) return;
    const { x: left, y: bottom } = this.roleBaseNode;
    for (let i = 0; i < this.allDropRole.length; i++) {
      const figure = this.allDropRole[i];
      const x = figure.x + randomNumber(-2, 2);
      const y = figure.y + randomNumber(-2, 2);
      const fitsAcross = x >= left && x <= left + SHAKE_BAND.width;
      if (fitsAcross) figure.x = x;
      if (!fitsAcross || (y >= bottom && y <= bottom + SHAKE_BAND.height)) figure.y = y;
    }
  }

  /** Ends the fall. Further calls do nothing. */
  stopfall(): void {
    if (!this.bStartMove) return;
    this.bStartMove = false;
    EventManager.instance.emit(UserEvent.DROP_GAME_STOP_FALL);
    this.roleParentNode.destroy();
    this.node.destroy();
  }

  private setCount(count: number): void {
    const { allDropRole } = this;
    const figures = Math.min(count, MOST_FIGURES);
    while (allDropRole.length < figures) this.addFigure();
    for (const figure of allDropRole.splice(figures)) figure.destroy();
    userData.dropGameRoleNum = this.curRoleNum = count;
  }

  private addFigure(): void {
    const figure = this.roleParentNode.addChild(instantiate(this.roleBaseNode));
    // Draw the new figure behind the others: in front, it would cover the faces below it.
    assign(figure, { active: true, siblingIndex: 0 });
    const fall = figure.requireComponent(Skeleton).set(FALLS[randomNumber(0, FALLS.length - 1)], true);
    if (!fall) Logger.error('掉落动画错误.');
    const number = this.allDropRole.push(figure);
    const row = number / SLOTS.columns > SLOTS.rows ? randomNumber(1, SLOTS.rows + 1) : number / SLOTS.columns;
    const x = this.roleBaseNode.x + randomNumber(0, 10) + SLOTS.width * (number % SLOTS.columns);
    const y = this.roleBaseNode.y + randomNumber(0, 15) + SLOTS.height * row;
    figure.requireComponent(DropRoleItem).setFolTarget(this.node, this.node.toWorld({ x, y }));
  }

  private onBeginContact(_self: Collider, { node: gate, tag }: Collider): void {
    gate.parent?.getComponent(DropPlank)?.lightUp(gate, tag);
  }

  private onEndContact(_self: Collider, { node: gate, tag }: Collider): void {
    const plank = gate.parent?.getComponent(DropPlank);
    if (!plank || plank.isDoSensor || !this.bStartMove) return Logger.log('!已经执行了感应，不做处理');
    plank.isDoSensor = true;
    if (tag === eDoorType.portalDoor) this.enterPortal();
    else if (tag === eDoorType.lockDoor) this.payLock(plank, Math.min(plank.numberOf(gate), this.curRoleNum));
    else this.passGate(plank.node, tag, plank.numberOf(gate));
  }

  private enterPortal(): void {
    Logger.log('当前是 传送门，传送门');
    GameAudio.instance.play(SoundsName.portals);
    this.stopfall();
  }

  private passGate(plank: Node, kind: number, num: number): void {
    this.setCount(countAfterGate(this.curRoleNum, kind, num));
    GameAudio.instance.play(kind === eDoorType.subDoor ? SoundsName.subtraction : SoundsName.addition);
    this.scheduleOnce(() => {
      EventManager.instance.emit(UserEvent.DROP_COLLIDER_PLANK, { plank });
      this.node.active = this.curRoleNum > 0;
    }, 0.3);
    this.checkLoss();
  }

  /** Pauses the fall and removes `price` soldiers one by one, the lowest first. */
  private payLock(plank: DropPlank, price: number): void {
    if (price <= 0) return this.openLock(plank);
    userData.dropFallPause = true;
    plank.node.getChildByName('spine')!.active = true;
    const shade = plank.node.getChildByName('Spress')!;
    this.allDropRole.sort((first, second) => second.y - first.y);
    GameAudio.instance.play(SoundsName.eliminate);
    for (let step = 0; step < price; step++) {
      const pay = () => {
        this.setCount(this.curRoleNum - 1);
        this.sink();
        shade.opacity = (255 * step) / price;
        plank.setNumValue(0, price - step - 1);
        if (step === price - 1) this.openLock(plank);
      };
      this.scheduleOnce(pay, 0.06 + (step * LOCK_SECONDS) / price);
    }
  }

  /** Closes the gap that the paid soldiers leave, so that the crowd keeps standing on the lock. */
  private sink(): void {
    const items = this.allDropRole.map((figure) => figure.requireComponent(DropRoleItem));
    const gap = Math.min(...items.map((item) => item.height));
    for (const item of items) item.height -= gap;
  }

  private openLock(plank: DropPlank): void {
    this.callback?.(plank.node);
    plank.removePlank();
    userData.dropFallPause = false;
    GameAudio.instance.play(SoundsName.destroy);
    this.checkLoss();
  }

  private checkLoss(): void {
    if (this.curRoleNum > 0) return;
    this.bStartMove = false;
    userData.dropFallPause = true;
    EventManager.instance.emit(UserEvent.DROP_GAME_END);
  }
}

/** The soldier count after a gate. A lock subtracts its price like a subtracting gate. */
export function countAfterGate(count: number, kind: number, num: number): number {
  if (kind === eDoorType.addDoor) return count + num;
  if (kind === eDoorType.mulDoor) return count * Math.max(1, num);
  return kind === eDoorType.subDoor || kind === eDoorType.lockDoor ? Math.max(0, count - num) : count;
}

import { assign, clamp, DESIGN_WIDTH, instantiate, Label, type Node, type TouchEvent, TouchType, tween } from '#engine';
import { framesIn } from '../../../kv_battle/core/framesIn';
import { GameConfig } from '../../../QoC/GameConfig';
import { needed } from '../../../QoC/rows/needed';
import { SoundsName } from '../../../QoC/SoundsName';
import { userData, UserEvent } from '../../../QoC/UserData';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { QoUtil } from '../../../QoLibs/net/QoUtil';
import { ComponentBase } from '../../../QoLibs/ui/ComponentBase';
import { dropLevel } from '../dropLevel';
import { LoopSound } from '../LoopSound';
import { DropPlank } from './DropPlank';
import type { DropRole } from './DropRole';

declare module '../../../QoLibs/core/EventManager' {
  interface BusEvents {
    [UserEvent.DROP_COLLIDER_PLANK]: [passed: { plank: Node }];
  }
}

/** Heights in `PlankNode`: where the first plank starts, and where the last one triggers `DROP_STOP_GEN_PLANK`. */
const FIRST_PLANK_Y = -200;
const END_Y = -300;
/** Above this height all of a plank's gates have passed the crowd. */
const PASSED_Y = 500;
const PLANKS_AHEAD = 5;
const USUAL = { planks: 15, gap: 600, organ: 1 };
/** Pixels a frame at which the planks leave after the portal. */
const LEAVING_SPEED = 22;
/** In pixels. In a larger step, a gate could pass the crowd without a contact. */
const LONGEST_STEP = 60;
/** The drag limits of the crowd's anchor. The numbers are measured from the design's left edge. */
const [LEFTMOST, RIGHTMOST] = [0, 668].map((x) => x - DESIGN_WIDTH / 2);

/** The falling board: it makes the level's planks, raises them past the crowd, and lets the player drag the crowd. */
export class DropModelBase extends ComponentBase {
  MoveNode!: Node;
  PlankNode!: Node;
  RoleNode!: Node;
  /** The plank templates, by an organ row's `style` - 1. */
  PlankUse: Node[] = [];
  dropRoleCmp!: DropRole;
  spStar!: Node;
  GMTips!: Node;
  /** Shows until the first drag, or until the fall is over. */
  dragHint!: Node;
  private targetStar: Node | null = null;
  private readonly dropInfo = dropLevel();
  private readonly maxPlankNum = this.dropInfo.organId?.length || USUAL.planks;
  private readonly glide = new LoopSound(SoundsName.glide);
  private genPlankNum = 0;
  /** The y of the newest plank, tracked here because that plank may already be destroyed. */
  private lastPlankY = 0;
  /** Seconds of unpaused fall. */
  private dt = 0;
  private bStartMove = false;
  private bStopFall = false;

  /** Call after adding the board to the layer. Stars fly to `targetStar`, whose child "lbNum" counts them. */
  init(targetStar: Node): void {
    this.targetStar = targetStar;
    this.GMTips.active = QoUtil.isGMLite();
    userData.obstacleNum = 0;
    Logger.log('板子的层级数量:', this.maxPlankNum);
    this.hear(UserEvent.DROP_COLLIDER_PLANK, this._onColliderPlank);
    this.hear(UserEvent.DROP_GAME_START_FALL, this.startMovePlank);
    this.hear(UserEvent.DROP_GAME_STOP_FALL, this.onStopFall);
    this.hear(UserEvent.DROP_GAME_END, () => this.glide.stop());
    this.MoveNode.on(TouchType.MOVE, this._touchMove, this);
    for (let made = 0; made < PLANKS_AHEAD; made++) this.addOnePlank();
    this.dropRoleCmp.setCallback((plank) => this.flyStar(plank));
  }

  override onDestroy(): void {
    this.glide.stop();
    super.onDestroy();
  }

  override update(dt: number): void {
    if (!this.bStartMove || userData.dropFallPause) return;
    const rise = Math.min(this.getSpeed(dt) * framesIn(dt), LONGEST_STEP);
    const planks = this.PlankNode.children;
    for (let i = 0; i < planks.length; i++) planks[i].y += rise;
    this.lastPlankY += rise;
    // Paid lock planks are not replaced, so the board can run out of planks before the level's last one is made.
    if (this.genPlankNum < this.maxPlankNum && this.lastPlankY > END_Y) this.addOnePlank();
    // A level without a portal ends once its last plank has passed.
    else if (!this.bStopFall && this.lastPlankY > PASSED_Y) this.dropRoleCmp.stopfall();
  }

  private _touchMove(event: TouchEvent): void {
    event.isDrag = true;
    this.RoleNode.x = clamp(this.RoleNode.x + event.delta.x, LEFTMOST, RIGHTMOST);
  }

  private startMovePlank(): void {
    this.bStartMove = true;
    this.glide.start();
  }

  private onStopFall(): void {
    this.bStopFall = true;
    this.glide.stop();
    this.dragHint.active = false;
    this.MoveNode.off(TouchType.MOVE, this._touchMove, this);
  }

  /** The planks' speed in pixels a frame; only the ramp is timed in seconds. */
  private getSpeed(dt: number): number {
    if (this.bStopFall) return LEAVING_SPEED;
    const { fallSpeed } = this.dropInfo;
    this.dt += dt;
    return Math.min((fallSpeed?.[0] || 6) + this.dt * (fallSpeed?.[2] || 12), fallSpeed?.[1] || 10);
  }

  private addOnePlank(): void {
    const index = this.genPlankNum++;
    const organId = this.dropInfo.organId?.[index] || USUAL.organ;
    const organ = needed(GameConfig.getOrganType(organId), 'organType', organId);
    this.lastPlankY = index === 0 ? FIRST_PLANK_Y : this.lastPlankY - (this.dropInfo.distance?.[index] || USUAL.gap);
    const plank = instantiate(this.PlankUse[organ.style - 1] ?? this.PlankUse[0]);
    this.PlankNode.addChild(assign(plank, { active: true, y: this.lastPlankY }));
    plank.requireComponent(DropPlank).initData(organ);
    if (this.genPlankNum < this.maxPlankNum) return;
    Logger.log('板子生成结束.');
    this.schedule(this.checkLastPlankPos, 0.2);
  }

  private checkLastPlankPos(): void {
    if (this.lastPlankY <= END_Y) return;
    this.unschedule(this.checkLastPlankPos);
    EventManager.instance.emit(UserEvent.DROP_STOP_GEN_PLANK);
  }

  private _onColliderPlank({ plank }: { plank: Node }): void {
    if (plank.isDoomed) return;
    plank.destroy();
    if (this.genPlankNum < this.maxPlankNum) this.addOnePlank();
  }

  /** Flies a star from `plank` to the counter. The star is counted on arrival. */
  private flyStar(plank: Node): void {
    const counter = this.targetStar!;
    const star = counter.addChild(instantiate(this.spStar));
    assign(star, { active: true, position: counter.toLocal(plank.worldPosition) });
    tween(star)
      .to(0.6, { x: 0, y: 0, scale: 1 })
      .call(() => {
        counter.getChildByName('lbNum')!.requireComponent(Label).text = ++userData.obstacleNum;
        star.destroy();
      })
      .start();
  }
}

/** The script of the one board that serves all levels. */
export class DropModeLevel1 extends DropModelBase {}

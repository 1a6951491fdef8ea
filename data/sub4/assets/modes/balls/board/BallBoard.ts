import {
  clamp,
  Collider,
  Component,
  ContactEvent,
  instantiate,
  type Label,
  type Node,
  type Particles,
  RigidBody,
  type TouchEvent,
  TouchType,
} from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import { PhyGroup } from '../../../kv_battle/core/PhyGroup';
import type { BallBoardInfo } from '../../../QoC/rows/modeRows';
import { SoundsName } from '../../../QoC/SoundsName';
import { E_COLLIDER_TAG } from '../../../QoC/tables/boards/Board';
import ToolUtil from '../../../QoC/ToolUtil';
import { userData, UserEvent } from '../../../QoC/UserData';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { Logger } from '../../../QoLibs/core/Logger';
import { QoUtil } from '../../../QoLibs/net/QoUtil';
import type { BallMode } from '../ballModes';
import { Ball } from './Ball';
import { Eater } from './Eater';
import { Gate } from './Gate';
import type { Piece } from './Piece';
import { PressPlank } from './PressPlank';

/** Defaults for fields that the level's row lacks. */
const USUAL = { round: [8, 2, 2, 2, 2, 2], delete: [50, 50], hp: 30, initBullet: 80, dropspeed: 0.55 };
const PLANK_BREAKS_AFTER = 0.5;
const EATER_BREAKS_AFTER = 0.05;
/** The upward speed that "containBottom3" gives a ball, in physics units a second. */
const KICK_SPEED = 20;

/**
 * A marble board: a cup drops balls, gates multiply them, and each ball that reaches the ammunition sensor is one shot.
 */
export abstract class BallBoard extends Component {
  cup!: Node;
  /** The inactive ball template. It is a child of the cup and marks where new balls start. */
  Bullet!: Node;
  MoveNode!: Node;
  showBulletNode!: Node;
  lbBulletNum!: Label;
  /** The labels of gates, eaters and planks, in the order of their numbers. */
  lbAddSensors: Label[] = [];
  lbDelSensors: Label[] = [];
  lbPressPlanks: Label[] = [];
  GMTips!: Node;
  splinters!: Particles;
  /** The cup's lowest and highest x; null if the cup can't be dragged. */
  dragRange: readonly [number, number] | null = null;
  /** The weapon ball, and its cage, which shows until the ball is released. */
  weapon: Node | null = null;
  weaponBg: Node | null = null;

  protected abstract readonly ballMode: BallMode;
  /** The index of the plank that frees the weapon. */
  protected readonly weaponPlank: number | null = null;
  /** Seconds from picking up the gun until `curWeaponOrder`, and with it the damage, rises. */
  protected readonly weaponTakesEffectAfter: number = 0.1;
  protected levelInfo: BallBoardInfo | undefined;
  protected bDrop2Bullect = false;
  protected eaters: Eater[] = [];
  protected planks: PressPlank[] = [];
  private pieces: Piece[] = [];
  private level = 1;
  private dropsLeft = 0;
  private _age = 0;

  /** Seconds since the board has started. */
  get age(): number {
    return this._age;
  }

  protected get dropSeconds(): number {
    return this.levelInfo?.dropspeed || USUAL.dropspeed;
  }

  override onLoad(): void {
    this.initData();
    this.initUI();
  }

  override start(): void {
    userData.curWeaponOrder = 0;
    this.schedule(this.updateBullet, this.dropSeconds);
    this.MoveNode.on(TouchType.MOVE, this._touchMove, this);
    for (const zone of this.node.getComponentsInChildren(Collider)) this.wireZone(zone);
  }

  override update(dt: number): void {
    this._age += dt;
    for (let i = 0; i < this.pieces.length; i++) this.pieces[i].settle(dt);
  }

  /** Turns a ball into one unit of ammunition, unless the ball is already gone. */
  collect(ball: Ball): void {
    if (ball.isGone) return;
    userData.roleHaveBullet++;
    GameAudio.instance.play(SoundsName.ball);
    ball.node.destroy();
  }

  /** Gives the hero the level's gun. */
  handOverGun(): void {
    EventManager.instance.emit(UserEvent.SIDE_GET_ITEM, { type: 1, roleGun: this.levelInfo?.gun });
  }

  /**
   * Calls `handler` whenever a ball or the weapon begins or ends a contact with `node`. For the weapon, `ball` is null.
   */
  protected onBall(
    event: 'touching' | 'leaving',
    node: Node,
    handler: (ball: Ball | null, body: Collider) => void,
  ): void {
    const name = event === 'touching' ? ContactEvent.BEGIN : ContactEvent.END;
    node.requireComponent(Collider).on(name, (_piece, other) => {
      if (other.group === PhyGroup.sideBullet) handler(other.getComponent(Ball), other);
    });
  }

  /** Creates a ball at a world point. A copy of a live ball keeps that ball's gravity scale and starts at rest. */
  protected cloneBullet(original: Node, source: number, x: number, y: number): Node {
    const { gravityScale, randomDensity } = this.ballMode;
    const node = instantiate(original);
    const body = node.requireComponent(RigidBody);
    node.active = true;
    node.requireComponent(Ball).genSrc = source;
    body.type = 'dynamic';
    if (gravityScale !== undefined) body.gravityScale = gravityScale;
    if (randomDensity) node.requireComponent(Collider).density = ToolUtil.randomNumber(1, 20);
    this.showBulletNode.addChild(node).setWorldPosition(x, y);
    return node;
  }

  /** One drop tick. The label shows the count before the drop, and "0" one tick after the last. */
  protected updateBullet(): void {
    this.lbBulletNum.text = this.dropsLeft;
    if (this.dropsLeft-- === 0) return this.stopDropping();
    const { worldX, worldY } = this.Bullet;
    const spread = this.ballMode.cupSpread(this.level);
    for (let balls = this.bDrop2Bullect ? 2 : 1; balls > 0; balls--)
      this.cloneBullet(this.Bullet, 0, worldX + ToolUtil.randomNumber(-spread, spread), worldY);
  }

  protected stopDropping(): void {
    this.unschedule(this.updateBullet);
  }

  protected _touchMove(event: TouchEvent): void {
    if (!this.dragRange) return;
    event.isDrag = true;
    this.cup.x = clamp(this.cup.x + event.delta.x, ...this.dragRange);
  }

  /** Called when the plank at `index` has reached its capacity. */
  protected removePressPlank(index: number): void {
    this.shatter(this.planks.at(index));
    if (index === this.weaponPlank && this.openCage()) this.releaseWeapon();
  }

  /** Called when the eater at `index` is full, in a mode with `eatersSwallow`. */
  protected removeDelPlank(_index: number): void {}

  protected shatter(piece: Piece | undefined): void {
    if (!piece || piece.isBroken) return;
    this.splinters.node.worldPosition = piece.node.worldPosition;
    this.splinters.areaX = piece.node.width / 2;
    this.splinters.restart();
    GameAudio.instance.play(SoundsName.destroy);
    piece.node.destroy();
  }

  /** Hides the cage. Returns false if the weapon was already released. */
  protected openCage(): boolean {
    if (!this.weaponBg?.active) return false;
    this.weaponBg.active = false;
    return true;
  }

  /** Makes the weapon a dynamic body that collides like a ball. */
  protected releaseWeapon(gravityScale = this.ballMode.gravityScale): RigidBody {
    const body = this.weapon!.requireComponent(RigidBody);
    body.type = 'dynamic';
    body.group = PhyGroup.sideBullet;
    if (gravityScale !== undefined) body.gravityScale = gravityScale;
    return body;
  }

  protected useUpWeapon(weapon: Node): void {
    userData.curWeaponOrder++;
    weapon.destroy();
  }

  /** Called when the weapon has passed the ammunition sensor. */
  private takeWeapon(weapon: Node): void {
    this.handOverGun();
    this.scheduleOnce(() => {
      if (weapon.isValid && !weapon.isDoomed) this.useUpWeapon(weapon);
    }, this.weaponTakesEffectAfter);
  }

  private initData(): void {
    this.level = this.ballMode.mini.level;
    this.levelInfo = this.ballMode.levelRow();
    if (!this.levelInfo) Logger.error('没有找到当前关卡信息');
    this.dropsLeft = this.levelInfo?.initBullet || USUAL.initBullet;
  }

  private initUI(): void {
    const row = this.levelInfo;
    const valueOf = (list: 'round' | 'delete', index: number) => row?.[list]?.at(index) ?? USUAL[list].at(index) ?? 0;
    const gates = this.lbAddSensors.map((label, index) => new Gate(label, index + 1, valueOf('round', index)));
    this.eaters = this.lbDelSensors.map((label, index) => new Eater(label, valueOf('delete', index)));
    this.planks = this.lbPressPlanks.map(
      (label, index) => new PressPlank(label, index + 1, row?.hp?.[index] || USUAL.hp),
    );
    this.pieces = [...gates, ...this.eaters, ...this.planks];
    this.lbBulletNum.text = this.dropsLeft;
    this.GMTips.active = QoUtil.isGMLite();

    // One listener per piece: a listener on the physics world would also be called for every ball-to-ball contact.
    for (const gate of gates) this.onBall('touching', gate.node, (ball) => ball && this.multiply(gate, ball));
    this.eaters.forEach(({ node }, index) => this.onBall('touching', node, (ball) => ball && this.feed(index, ball)));
    this.planks.forEach(({ sensor }, index) => this.onBall('leaving', sensor, () => this.press(index)));
  }

  /** Adds the contact handlers of an invisible sensor, chosen by its node's name. */
  private wireZone({ node }: Collider): void {
    const { beltSpeed, collect } = this.ballMode;
    switch (node.name) {
      case 'containBottom1':
        return this.onBall('touching', node, (_, { body }) => (body!.gravityScale = -1));
      case 'containBottom2':
        return this.onBall('touching', node, (_, { body }) => body!.setLinearVelocity(-beltSpeed, 0));
      case 'containBottom3':
        return this.onBall('touching', node, (_, { body }) => body!.setLinearVelocity(0, KICK_SPEED));
      case 'getBulletSensor':
        this.onBall(collect.on, node, (ball) => ball && this.deliver(ball));
        this.onBall('leaving', node, (_, body) => body.tag === E_COLLIDER_TAG.Weapon && this.takeWeapon(body.node));
    }
  }

  private deliver(ball: Ball): void {
    this.scheduleOnce(() => this.collect(ball), this.ballMode.collect.after);
  }

  private multiply(gate: Gate, ball: Ball): void {
    const { gateIgnores, cappedFactor, copyDelay, copySpread } = this.ballMode;
    if (!gate.factor || gate.number === ball.genSrc || gateIgnores(gate.number, ball.genSrc)) return;
    ball.genSrc = gate.number;
    gate.light();
    GameAudio.instance.play(SoundsName.gateTick);
    this.scheduleOnce(() => {
      if (ball.isGone) return;
      const { worldX, worldY } = ball.node;
      for (let copies = cappedFactor(gate.factor, this.level) - 1; copies > 0; copies--)
        this.cloneBullet(ball.node, gate.number, worldX + ToolUtil.randomNumber(-copySpread, copySpread), worldY);
    }, copyDelay);
  }

  /** The ball that fills an eater is not swallowed. */
  private feed(index: number, ball: Ball): void {
    const eater = this.eaters[index];
    if (eater.isFull || ball.isGone) return;
    eater.count();
    if (!this.ballMode.eatersSwallow) return;
    GameAudio.instance.play(SoundsName.gulp);
    if (eater.isFull) this.scheduleOnce(() => this.removeDelPlank(index), EATER_BREAKS_AFTER);
    else ball.node.destroy();
  }

  private press(index: number): void {
    if (this.planks[index].count()) this.scheduleOnce(() => this.removePressPlank(index), PLANK_BREAKS_AFTER);
  }
}

import { DESIGN_WIDTH, type Label, type Node, type Rect, type Skeleton, tween } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { GameAudio } from '../core/GameAudio';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { showDamage } from '../effects/DamageNumbers';
import { BaseEnemy } from './BaseEnemy';

const LONG_NUMBER = 10_000_000;
const FADE_TIME = 0.12;
const STORM_LEVEL = { timeline: 2, level: 5 };
/** The x of the hit points above the house, and half the width that they need. */
const READOUT = { x: -30, halfWidth: 100 };
/** How far ahead of its place the readout is, per pixel of the house that is in view. */
const LEAD = 1.5;
/** How far beyond the road's end the house becomes a target, a little before it comes into a phone's view. */
const IN_SIGHT = 225;

/** The fortress at the end of the road. Destroying it wins the battle. */
export class EnemyHouse extends BaseEnemy {
  /** The part behind the middle lane, which is this component's node. */
  house1!: Node;
  /** The part in front of the enemies, in another layer. */
  house2!: Node;
  /** The node whose bounds are the hit box. */
  houseImg!: Node;
  /** The collapse animation. It is no child of the house, because the house fades out. */
  dieSp!: Skeleton;
  /** The lightning on the tower of the thunder level. */
  keepEff: Skeleton | null = null;
  /** Holds the HP bar and `hpLabel`. */
  readout!: Node;
  hpLabel!: Label;
  /** The x up to which the player sees the road. A layer whose road is as wide as the view keeps it up to date. */
  viewEnd = DESIGN_WIDTH / 2;
  protected readonly fallWins: boolean = true;

  /** The x at which the house stops, touching the road's end. */
  get stopLine(): number {
    return gameMgr.roadEnd - this.node.width / 2;
  }

  init(): void {
    this._hp = this.getMaxHp();
    this.hpLabel.node.active = this.isAlive();
    this.showNumber();
    this.dealExEffect();
  }

  setHousePosition(x: number, y: number): void {
    this.house1.setPosition(x, y);
    this.house2.setPosition(x, y);
    this.readout.x = READOUT.x - this.readoutLead(x);
  }

  /** The house moves with the road until it reaches `stopLine`. */
  override update(dt: number): void {
    if (gameMgr.pause || gameMgr.isEnd || gameMgr.lastRun) return;
    const x = this.node.x - gameMgr.runSpeed * dt * gameMgr.gameSpeed;
    gameMgr.lastRun = x < this.stopLine;
    this.setHousePosition(Math.max(x, this.stopLine), this.node.y);
  }

  override isHouseEnemy(): boolean {
    return true;
  }

  /**
   * Not measured by the view: in landscape a small mode's road ends far inside it, and a stray shot that flies on unseen
   * would hit the house.
   */
  override isInSight(): boolean {
    return this.node.x < gameMgr.roadEnd + IN_SIGHT;
  }

  /** Always true, so that the house is never set on fire. */
  override hasAddFollowEff(): boolean {
    return true;
  }

  getMaxHp(): number {
    return gameMgr.rules.road.houseHp;
  }

  getRect(): Rect {
    return this.houseImg.getWorldBounds(this._checkBox);
  }

  /** Always returns false, so that effects which stick to a hit enemy do not stick to the house. */
  attacked(damage: number): boolean {
    Logger.info('怪物房子收到攻击...', damage, this._hp);
    // A bomb that was still in the air must not win a battle that is already lost.
    if (!this.isAlive() || gameMgr.isEnd) return false;
    this._hp = Math.max(0, this._hp - damage);
    this.showNumber();
    showDamage(this.node, damage, true);
    if (this.isAlive()) this.hurtAction();
    else this._die();
    return false;
  }

  protected hurtAction(): void {
    this.showHp(this.getMaxHp());
  }

  protected showNumber(): void {
    const hp = Math.ceil(this._hp);
    this.hpLabel.text = hp < LONG_NUMBER ? hp : NumUtil.num2Str(hp);
  }

  /** While the house comes into view, its readout hurries ahead: half a number would read as a smaller one. */
  private readoutLead(x: number): number {
    const inView = this.viewEnd - (x - this.node.width / 2);
    const cutOff = x + READOUT.x + READOUT.halfWidth - this.viewEnd;
    return Math.max(0, Math.min(LEAD * inView, cutOff));
  }

  private dealExEffect(): void {
    if (!this.keepEff) return;
    const { land } = gameMgr.rules.look;
    this.keepEff.node.active = land?.timeline === STORM_LEVEL.timeline && land.level === STORM_LEVEL.level;
  }

  /** The battle ends at the killing hit, but `GAME_END` waits for the collapse animation. */
  protected _die(): void {
    const events = EventManager.instance;
    Logger.info('怪物房子死亡...');
    if (this.fallWins) gameMgr.gameWin();
    else gameMgr.gameFail();
    events.emit(GameEvent.SHAKE);
    GameAudio.instance.play(SoundsName.HOUSE_COLLAPSE);
    for (const part of [this.house1, this.house2]) tween(part).to(FADE_TIME, { opacity: 0 }).start();
    this.dieSp.node.x = this.node.x;
    this.dieSp.node.active = true;
    this.dieSp.playThen('baoleibeitan', () => events.emit(GameEvent.GAME_END, this.fallWins));
  }
}

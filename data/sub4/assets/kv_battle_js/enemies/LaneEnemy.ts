import { CircleCollider, type Node, type Rect, RigidBody, type Skeleton, Vec2 } from '#engine';
import { DailyTaskType } from '../../QoC/GameConfig';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { SoundsName } from '../../QoC/SoundsName';
import { EUniverseMode, userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { GameAudio } from '../core/GameAudio';
import { BattleStatus, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { LANES } from '../core/lanes';
import type { DropEnergyVo } from '../core/payloads';
import { showDamage } from '../effects/DamageNumbers';
import type { spineEffectCtl } from '../effects/spineEffectCtl';
import { AnimAction } from './AnimAction';
import { BaseEnemy } from './BaseEnemy';
import { EnemyBody } from './EnemyBody';

/** Where and as what an enemy enters the road. */
export interface Entry {
  x: number;
  /** Its lane. */
  row: number;
  /** The x of the convoy's front. */
  nearPos: number;
  wave: number;
}

const scratch = new Vec2(0.5, 0.5);

const ELECTRIC_WEAPONS = [13, 14];
const BLOCK_TEST_GAP = 0.1;
/** The road is seen at a slant: lanes further back meet the convoy further right. */
const SLANT = 0.31;

/** The life of an enemy on the road, from the pool back to the pool. Its kinds say how it advances and attacks. */
export abstract class LaneEnemy extends BaseEnemy {
  spAnim!: Skeleton;
  effects!: spineEffectCtl;
  /** The mark of an enemy that carries energy. */
  enegyTag: Node | null = null;
  protected info!: EnemyInfo;
  protected motion!: EnemyBody;
  protected attackValue = 0;
  protected attackDt = 0;
  protected isBlocking = false;
  protected blockPoint = 0;
  /** How much it slows the convoy down once it leans against it. */
  protected readonly blockWeight: number = 1;
  private lane = 0;
  private wave = 0;
  private maxHp = 0;
  private blockDt = 0;
  private energy = 0;
  private frozenTime = 0;
  private pace = 1;

  /** Moves it for a frame in which it is neither frozen nor knocked back. */
  protected abstract advance(dt: number): void;
  protected abstract _checkAttack(): void;

  get row(): number {
    return this.lane;
  }

  /** Begins a life. Nothing of an earlier one is left. */
  init(info: EnemyInfo, { x, row, nearPos, wave }: Entry): void {
    this.info = info;
    this.lane = row;
    this.wave = wave;
    this.node.setPosition(x, LANES[row].y + RandomUtil.random(0, 6));
    this.blockPoint = nearPos + SLANT * this.node.y + RandomUtil.random(0, 5);
    const { hp, damage } = this.strengthOf(info);
    this._hp = this.maxHp = hp;
    this.attackValue = damage;
    this.attackDt = this.blockDt = this.frozenTime = 0;
    this.isBlocking = this._hasBeFollowed = this.hpBar.node.active = false;
    this.motion ??= new EnemyBody(this.node.requireComponent(RigidBody), this.node.requireComponent(CircleCollider));
    this.motion.reset(this.group, this.isShooter(), RandomUtil.random(...info.runSpeed));
    this.effects.recoveSpine();
    this.setIsEnegyEnemy(false);
    this.setPace(1);
    this.doMoveAct();
  }

  override update(frameTime: number): void {
    if (gameMgr.pause) return;
    if (!this.isAlive()) return this.motion.sink();
    const dt = frameTime * gameMgr.gameSpeed;
    if (gameMgr.status === BattleStatus.LOST) return this.runOut();
    if (this.isFrozen() && (this.frozenTime -= dt) <= 0) this.frozenEnd();
    if (gameMgr.isEnd) return this.motion.stop();

    if (this.isFrozen()) this.motion.standOnRoad();
    else if (this.motion.isKnockedBack) this.motion.slide(dt);
    else this.advance(dt);
    if ((this.attackDt += dt) > this.info.attackSpeed) {
      this.attackDt = 0;
      this._checkAttack();
    }
    if (!this.isBlocking && (this.blockDt += dt) >= BLOCK_TEST_GAP) this._checkBlock();
  }

  isShooter(): boolean {
    return false;
  }

  getMaxHp(): number {
    return this.maxHp;
  }

  getRect(): Rect {
    const { width, height } = this.node;
    const { x, y } = this.node.getWorldPosition(scratch);
    return this._checkBox.set(x - width / 2, y, width, height);
  }

  getBeShotPos(world = false): Vec2 {
    const point = world ? this.node.getWorldPosition(this._beShotPos) : this._beShotPos.copy(this.node);
    return point.set(point.x + this.boosWidth() / 2, point.y + this.node.height / 2);
  }

  attacked(damage: number, critical = false, hurtType = 0, _heroId = 0, sound = true): boolean {
    if (!this.isAlive() || gameMgr.isEnd) return false;
    if (sound) GameAudio.instance.play(SoundsName.ROLE_ATTACK);
    this.hurtAction(hurtType);
    showDamage(this.node, damage, critical || this.isBoss());
    this._hp = Math.max(0, this._hp - damage);
    if (this.isAlive()) this.showHp();
    else this._die();
    return true;
  }

  override hitBack(damage: number, impulseX: number, time = 0.5): void {
    if (!this.isAlive()) return;
    this.motion.knockBack(impulseX, time);
    if (damage > 0) this.attacked(damage, false, 0, 0, false);
  }

  override frozen(time = 1): void {
    if (!this.isAlive() || time <= this.frozenTime) return;
    this.frozenTime = time;
    this.spAnim.timeScale = 0;
  }

  isFrozen(): boolean {
    return this.frozenTime > 0;
  }

  setIsEnegyEnemy(flag = false, energy = 0): void {
    this.energy = flag ? energy : 0;
    if (this.enegyTag) this.enegyTag.active = flag;
  }

  /** Called when it has dissolved. */
  enemyClear(): void {
    if (this.node.isValid) gameNodePool.putNode(this.node.name, this.node);
  }

  protected get group(): number {
    return LANES[this.lane].enemyGroup;
  }

  protected strengthOf(info: EnemyInfo): Pick<EnemyInfo, 'hp' | 'damage'> {
    if (userData.universeMode < EUniverseMode.E_Chaos) return info;
    return { hp: userData.getChaosEnemyHP(info.id), damage: userData.getChaosEnemyDamage(info.id) };
  }

  protected walkAnimation(): string {
    return this.spAnim.has(AnimAction.RUN2) && Math.random() < 0.5 ? AnimAction.RUN2 : AnimAction.RUN;
  }

  protected doMoveAct(): void {
    this.spAnim.set(this.walkAnimation(), true);
  }

  /** The figure's own attack, if it has one. */
  protected attackAnimation(prefix: string, common: string): string {
    return this.spAnim.has(prefix + this.info.id) ? prefix + this.info.id : common;
  }

  /** The speed of all its animations; a frozen enemy takes it up when it thaws. */
  protected setPace(pace: number): void {
    this.pace = pace;
    if (!this.isFrozen()) this.spAnim.timeScale = pace;
  }

  protected playAtkSound(): void {
    if (this.info.attackSound) GameAudio.instance.play(this.info.attackSound);
  }

  /** What its death counts for and leaves behind. */
  protected settleKill(): void {
    const events = EventManager.instance;
    gameMgr.killEnemyNum++;
    events.emit(GameEvent.DROP_COIN, this.node.position, this.info.income);
    if (this.energy > 0) {
      events.emit(GameEvent.DROP_ENERGY, { position: this.node.position, value: this.energy } satisfies DropEnergyVo);
    }
    events.emit(UserEvent.DAILY_TASK, DailyTaskType.KILL);
  }

  protected dissolve(): void {
    this.effects.doDiss(this);
  }

  private hurtAction(hurtType: number): void {
    if (!ELECTRIC_WEAPONS.includes(hurtType) || !this.spAnim.set(AnimAction.HURT_LIGHT)) return this.effects.doFlash();
    this.spAnim.queue(this.walkAnimation(), true);
  }

  private _die(): void {
    if (this.wave === gameMgr.battleInfo.round) gameMgr.enemyHordesSum--;
    if (this.node === gameMgr.enemyHordesNode) gameMgr.enemyHordesNode = null;
    if (this.isBlocking) gameMgr.blockNum -= this.blockWeight;
    gameMgr.enemies.removeEnemy(this);
    this.hpBar.node.active = false;
    this.motion.fall();
    this.frozenEnd();
    this.spAnim.playThen(AnimAction.DIE, () => this.dissolve());
    this.settleKill();
    this.setIsEnegyEnemy(false);
  }

  private frozenEnd(): void {
    this.frozenTime = 0;
    this.spAnim.timeScale = this.pace;
  }

  private runOut(): void {
    if (!this.motion.runOut(LANES[this.lane].enemyGroup)) return;
    this.frozenEnd();
    this.doMoveAct();
  }

  /** Once it has reached the convoy it counts as a block until it dies. */
  private _checkBlock(): void {
    this.blockDt = 0;
    if (this.node.x >= this.blockPoint + 10 + this.boosWidth()) return;
    this.isBlocking = true;
    gameMgr.blockNum += this.blockWeight;
  }
}

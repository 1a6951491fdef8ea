import { CircleCollider, type FigureName, PIXELS_PER_UNIT, type Point, RigidBody, type Skeleton } from '#engine';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { Logger } from '../../QoLibs/core/Logger';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { BattleStatus, EBattleLayer, EEnemyType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { ANY_LANE, LANES } from '../core/lanes';
import type { spineEffectCtl } from '../effects/spineEffectCtl';
import { AnimAction } from './AnimAction';
import { BaseEnemy } from './BaseEnemy';
import { EnemyBody } from './EnemyBody';
import { anyWalk, wearRowSkin } from './enemyLooks';

const BLOCK_TEST_GAP = 0.1;
/** With `sidesSwapped`, a soldier this near to the titan's centre blocks the titan. */
const SWAPPED_BLOCK_RANGE = 250;
/** The road is drawn in perspective: lanes further back meet the convoy further right. */
const SLANT = 0.31;

/** A lane enemy's placement, animation and movement. Damage and death are in `LaneEnemy`. */
export abstract class LaneWalker extends BaseEnemy {
  spAnim!: Skeleton;
  effects!: spineEffectCtl;
  /** Whether a skin is picked by the level and type in the enemy's row. */
  needCheckSkin = true;
  protected _enemyInfo!: EnemyInfo;
  protected motion!: EnemyBody;
  /** The number of the enemy's wave. */
  protected _round = 0;
  protected _attackTime = 0;
  protected _attackDt = 0;
  protected _hasAtk = false;
  protected _beStopMove = false;
  /** How far ahead of the convoy the stop wall has stopped the enemy. */
  private stopDistance = 0;
  /** The x left of which the enemy presses against the convoy. */
  protected _nearlyPos = 0;
  protected isBlocking = false;
  /** What the enemy adds to `gameMgr.blockNum` while it presses against the convoy. */
  protected readonly blockWeight: number = 1;
  private _row = 0;
  private _block = 0;
  private _frozenEffTime = 0;
  private pace = 1;

  /** Moves the enemy in a frame in which it is neither frozen nor knocked back. */
  protected abstract _enemyRun(frameTime: number): void;
  protected abstract _checkAttack(): void;

  /** The enemy's index in `LANES`. */
  get row(): number {
    return this._row;
  }

  /** Resets a new or pooled enemy completely. `frontX` is the convoy's front; `lane` comes from `laneSelector`. */
  init(info: EnemyInfo, x: number, _serial: number, frontX: number, lane = ANY_LANE, wave = 0): void {
    const { node } = this;
    this._enemyInfo = info;
    this._row = lane === ANY_LANE ? RandomUtil.randomInt(LANES.length) : lane + LANES.length;
    this._round = wave;
    node.setPosition(x, LANES[this._row].y + gameMgr.rules.laneShift + RandomUtil.random(0, 6));
    this._nearlyPos = frontX + SLANT * node.y + RandomUtil.random(0, 5);
    this._hp = this.getMaxHp();
    if (!this.motion) {
      this.motion = new EnemyBody(this.getRigidBody(), this.getCollider());
      this.hear(GameEvent.GAME_SPEED_CHANGE, this.eventSpeedChange);
    }
    this.setGroupByRow();
    this.initEnemy();
    this.reuseEnemy();
  }

  override update(frameTime: number): void {
    if (gameMgr.pause) return;
    if (!this.isAlive()) return this.motion.sink();
    const { status, rules } = gameMgr;
    if (status === BattleStatus.LOST || (rules.sidesSwapped && status === BattleStatus.WON)) return this.runOut();
    const dt = frameTime * gameMgr.gameSpeed;
    this.dealSkillTime(dt);
    if (gameMgr.isEnd) return this.motion.stop();

    if (this._beStopMove) this.keepAhead(dt);
    else if (this.isFrozen()) this.standOnRoad();
    else if (this.isHitBack()) this.motion.slide(dt);
    else this._enemyRun(frameTime);
    if ((this._attackDt += dt) > this._attackTime) {
      // The time since the attack was due counts for the next one, so that the rate is the same on any phone.
      const late = this._attackDt - this._attackTime;
      this._attackDt = 0;
      this._checkAttack();
      this._attackDt = late;
    }
    // The attack above may have killed the enemy, as a lost piece makes a last shot. A dead enemy's block would never
    // be released.
    if (!this.isBlocking && this.isAlive() && (this._block -= dt) <= 0) this._checkBlock();
  }

  /** Moves the enemy along with the convoy when the view is resized. */
  shift(dx: number): void {
    this.node.x += dx;
    this._nearlyPos += dx;
  }

  isShooter(): boolean {
    return this._enemyInfo.type === EEnemyType.E_Shooter;
  }

  isFighter(): boolean {
    return !this.isShooter();
  }

  getRigidBody(): RigidBody {
    return this.node.requireComponent(RigidBody);
  }

  getCollider(): CircleCollider {
    return this.node.requireComponent(CircleCollider);
  }

  setGroupByRow(): void {
    this.motion.join(LANES[this._row].enemyGroup, false);
  }

  ressetGroup(index: number, sensor = false): void {
    this.motion.join(1 << index, sensor);
  }

  /** The enemy's x relative to the convoy. The lanes and the convoy share one coordinate space. */
  offxFromSelfRoot(): number {
    return this.node.x - gameMgr.getLayer(EBattleLayer.LayerSelf).x;
  }

  /** The speed at which the road scrolls left, in physics units per second. */
  getCarPhySpeed(): number {
    return gameMgr.runSpeed / PIXELS_PER_UNIT;
  }

  /** Called when the enemy touches the stop wall, which moves with the convoy; it stays there from then on. */
  stopMovePhy(): void {
    this._beStopMove = true;
    this.stopDistance = this.offxFromSelfRoot();
    if (gameMgr.status !== BattleStatus.LOST) this.motion.stop();
  }

  addPow({ x, y }: Point): void {
    if (this.isAlive()) this.getRigidBody().applyImpulse(x, y);
  }

  /**
   * An enemy at the stop wall is not pushed: it would never walk back into range, and would block the convoy for ever.
   */
  override hitBack(damage: number, impulseX: number, time = 0.5): void {
    if (!this.isAlive()) return;
    this.motion.knockBack(this._beStopMove ? 0 : impulseX, time);
    if (damage > 0) this.attacked(damage, false, 0, 0, false);
  }

  isHitBack(): boolean {
    return this.motion.isKnockedBack;
  }

  /** Freezing a frozen enemy can only extend the time. */
  override frozen(time = 1): void {
    if (!this.isAlive() || time <= this._frozenEffTime) return;
    this._frozenEffTime = time;
    this.spAnim.timeScale = 0;
  }

  isFrozen(): boolean {
    return this._frozenEffTime > 0;
  }

  frozenEnd(): void {
    this._frozenEffTime = 0;
    this.spAnim.timeScale = this.pace;
  }

  getSkData(): FigureName | null {
    return this.spAnim.figure;
  }

  hasAnimation(name: string): boolean {
    return this.spAnim.has(name);
  }

  getCurSpineActName(): string {
    return this.spAnim.current ?? '';
  }

  /** The enemy's own attack animation if the figure has one, else the common one for melee enemies or shooters. */
  getAtkAnmName(): string {
    const own = (this.isFighter() ? AnimAction.Fight_Act : AnimAction.Shot_Act) + this._enemyInfo.id;
    if (this.hasAnimation(own)) return own;
    return this.isFighter() ? AnimAction.ComAtk : AnimAction.ComShot;
  }

  /** Plays an animation, unless that would interrupt the death animation. */
  absPlaySpineAnm(name: string, loop = false, done?: () => void): void {
    if (!this.isAlive() && name !== AnimAction.DIE) {
      Logger.error('死亡状态 不可播放其他动作打断死亡动画...', this._hp, name, this.spAnim.figure);
    } else if (done && !loop) this.spAnim.playThen(name, done);
    else this.spAnim.set(name, loop);
  }

  doMoveAct(): void {
    this.absPlaySpineAnm(this.walkAnimation(), true);
  }

  /** Subclasses extend this with their own set-up. */
  protected initEnemy(): void {
    this._attackTime = this._enemyInfo.attackSpeed;
  }

  protected reuseEnemy(): void {
    this._attackDt = this._frozenEffTime = 0;
    this._block = BLOCK_TEST_GAP;
    this.isBlocking = this._hasAtk = this._beStopMove = this._hasBeFollowed = this.hpBar.node.active = false;
    this.motion.reset(RandomUtil.random(...this._enemyInfo.runSpeed));
    this.effects.recoveSpine();
    if (this.needCheckSkin) wearRowSkin(this.spAnim, this._enemyInfo);
    this.setPace(1);
    this.doMoveAct();
  }

  protected walkAnimation(): string {
    return anyWalk(this.spAnim);
  }

  /** Sets the speed of all the enemy's animations. For a frozen enemy it takes effect at the thaw. */
  protected setPace(pace: number): void {
    this.pace = pace;
    if (!this.isFrozen()) this.spAnim.timeScale = pace;
  }

  /** Overridden by enemies whose attack animation must fit the game speed. */
  protected checkFixAtkAnmSpeed(): void {}

  /** An enemy that has reached the convoy blocks it until the enemy dies. */
  protected _checkBlock(): void {
    this._block = BLOCK_TEST_GAP;
    if (!this.isAtBlockPoint()) return;
    this.isBlocking = true;
    gameMgr.blockNum += this.blockWeight;
  }

  protected isAtBlockPoint(): boolean {
    return gameMgr.rules.sidesSwapped ? Math.abs(this.offxFromSelfRoot()) <= SWAPPED_BLOCK_RANGE : this.leansOn(0);
  }

  /** Whether the enemy touches the convoy's front, given that the front has moved by `way` since `init`. */
  protected leansOn(way: number): boolean {
    return this.node.x < this._nearlyPos + way + 10 + this.boosWidth();
  }

  /** Until the last run the road scrolls under a convoy that keeps its place. */
  protected standOnRoad(): void {
    this.motion.drive(gameMgr.lastRun ? 0 : -this.getCarPhySpeed() * gameMgr.gameSpeed);
  }

  /** In the last run the convoy itself moves, and pushes along whoever stands at the stop wall, even a frozen enemy. */
  private keepAhead(dt: number): void {
    if (gameMgr.lastRun) this.node.x += this.stopDistance - this.offxFromSelfRoot();
    if (this.isHitBack()) this.motion.slide(dt);
    else this.motion.stop();
  }

  private dealSkillTime(dt: number): void {
    if (this.isFrozen() && (this._frozenEffTime -= dt) <= 0) this.frozenEnd();
  }

  private eventSpeedChange(): void {
    if (this.isAlive()) this.checkFixAtkAnmSpeed();
  }

  private runOut(): void {
    if (!this.motion.runOut()) return;
    this.setGroupByRow();
    this.frozenEnd();
    this.doMoveAct();
  }
}

import { type Point, type Skeleton, type TrackEntry, Vec2 } from '#engine';
import type { RoleInfo } from '../../QoC/rows/battleRows';
import { SoundsName } from '../../QoC/SoundsName';
import { Logger } from '../../QoLibs/core/Logger';
import type { BaseBullet } from '../bullets/BaseBullet';
import { takeBullet } from '../bullets/takeBullet';
import { GameAudio } from '../core/GameAudio';
import { EBattleLayer, ERoleType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { PooledName } from '../core/poolContents';
import { PoolKey } from '../core/poolKeys';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { BaseWeapon } from './BaseWeapon';

export const HeroAnimation = { IDLE: 'daiji', ATTACK: 'gongji' } as const;

/** Where shots start if the figure has no muzzle bone. */
const CHEST = { x: 0, y: 60 };

const place = new Vec2();

/**
 * The base of the heroes' weapons: attack timer, target scan, melee hit and shot. Hits and shots are triggered by the
 * events of the attack animation.
 */
export abstract class HeroWeapon extends BaseWeapon {
  weaponSp!: Skeleton;
  protected role!: RoleInfo;
  /** A melee hero's hit area, relative to this component's node. It is open to the left. */
  protected abstract readonly reach: { readonly ahead: number; readonly upAndDown: number };
  protected _damage = 0;
  /** The attack period, in seconds of battle time. */
  protected _speed = 0;
  protected _tmpShootRange = 0;
  protected _bltSpeed = 500;
  /** The time left of the attack period; below 0 the timer is stopped. */
  protected _playAnim = -1;
  /**
   * The time until the next scan, if above 0. There is one scan per period, `_checkDtInitV` after the period begins.
   */
  protected _checkDt = 0;
  protected readonly _checkDtInitV: number = 0.12;
  protected readonly _tmpWpos = new Vec2();
  private readonly _beginBonePos = new Vec2();
  private _checkMaxX = 0;
  private _checkMinY = 0;
  private _checkMaxY = 0;
  private aimedAt: BaseEnemy | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this._initData);
  }

  /** Carries the rest of a frame into the next period, or over several short ones, so that the rate is the same on any phone. */
  override update(dt: number): void {
    if (this._playAnim < 0 || gameMgr.pause) return;
    let left = dt * gameMgr.gameSpeed;
    do {
      const step = Math.min(left, this._playAnim);
      left -= step;
      this._playAnim -= step;
      if (this._checkDt > 0 && (this._checkDt -= step) <= 0) this._checkEnemyAttack();
      if (this._playAnim <= 0) this.beginPeriod();
    } while (left > 0 && this._speed > 0);
  }

  isShooter(): boolean {
    return this.role.type === ERoleType.E_R_Shooter;
  }

  getRoleAtkValue(): number {
    return this._damage;
  }

  getFireBeginBone(): string {
    return `fashedian${this.role.id}`;
  }

  getAtkSound(): string {
    return SoundsName.ROLE_ATTACK_EFF + this.role.id;
  }

  /** Fires one bullet at the enemy's current position. */
  doAttack(enemy: BaseEnemy): void {
    if (gameMgr.isEnd) return;
    GameAudio.instance.play(this.getAtkSound());
    this.launch(PoolKey.roleBullet(this.role.id), this.findMuzzle(), enemy);
  }

  /** The world point at which bullets start now. The next call overwrites the result. */
  protected findMuzzle(): Vec2 {
    const bone = this.weaponSp.bonePosition(this.getFireBeginBone(), place);
    if (!bone) Logger.error('获取发射点bone节点异常');
    return this.weaponSp.node.toWorld(bone ?? CHEST, this._beginBonePos);
  }

  /** Null if the battle has not pooled that bullet. */
  protected launch(key: PooledName, muzzle: Point, enemy: BaseEnemy): BaseBullet | null {
    const bullet = takeBullet(key, EBattleLayer.LayerRoleBullet, muzzle);
    if (!bullet) return null;
    bullet.setHeroId(this.role.id);
    bullet.isRoleBlt = true;
    bullet.fire(enemy.getBeShotPos(), this.getRoleAtkValue(), false, this._bltSpeed, 0);
    return bullet;
  }

  protected abstract _initData(): unknown;

  /** Shows the effect of a melee hit on the enemy at that world point. */
  protected abstract dealExEffect(wPos: Point): void;

  /** Sets the weapon's values and starts the attack timer. */
  protected arm(role: RoleInfo, period: number, shootRange: number): void {
    this.role = role;
    this._damage = role.damage;
    this._speed = period;
    this._tmpShootRange = shootRange;
    this.idle();
    this.beginPeriod();
  }

  /** Makes the hero return to the idle animation after every other animation. */
  protected idleAfterAnimations(): void {
    this.weaponSp.onComplete(({ name }) => {
      if (name !== HeroAnimation.IDLE) this.idle();
    });
  }

  protected idle(): void {
    this.weaponSp.set(HeroAnimation.IDLE, true);
  }

  protected swing(): TrackEntry | null {
    return this.weaponSp.set(HeroAnimation.ATTACK, false);
  }

  /**
   * Scans for a target and starts an attack; with `deal`, hits the first enemy that is now in the hit area. Returns
   * whether a melee hero has found an enemy.
   */
  protected _checkEnemyAttack(deal = false): boolean {
    if (this.isShooter()) {
      this._shooterAtk();
      return false;
    }
    const enemy = this.firstInBox();
    if (!enemy) return false;
    if (deal) this.strike(enemy);
    else if (!this.isSwinging()) this._bindTrackEventListener(this.swing());
    return true;
  }

  /**
   * A period may be shorter than the way to the blow: started anew each time, the swing would never land. The rest of the
   * swing may be cut off.
   */
  private isSwinging(): boolean {
    const { currentEntry } = this.weaponSp;
    return currentEntry?.name === HeroAnimation.ATTACK && currentEntry.hasEventsAhead;
  }

  protected _bindTrackEventListener(entry: TrackEntry | null): void {
    if (entry) entry.onEvent = this.onBlow;
  }

  protected strike(enemy: BaseEnemy): void {
    const isHurt = enemy.attacked(this.getRoleAtkValue(), false, 0);
    if (isHurt) this.dealExEffect(enemy.node.getWorldPosition(this._tmpWpos));
  }

  /** Only one target is picked: if that one is dead, there is no shot in this period. */
  protected _shooterAtk(): void {
    const enemy = gameMgr.getRandomEnemy(this.weaponSp.node, this._tmpShootRange);
    const entry = enemy?.isAlive() ? this.swing() : null;
    if (!entry) return;
    this.aimedAt = enemy;
    entry.onEvent = this.onShot;
  }

  /** Called for each event of a shooter's attack animation. */
  protected release(enemy: BaseEnemy, _event: string): void {
    this.doAttack(enemy);
  }

  protected _updateCheckRange(): void {
    const { ahead, upAndDown } = this.reach;
    layerMgr.node.toLocal(this.node.getWorldPosition(place), place);
    this._checkMaxX = place.x + ahead;
    this._checkMinY = place.y - upAndDown;
    this._checkMaxY = place.y + upAndDown;
  }

  protected beginPeriod(): void {
    this._playAnim = this._speed;
    this._checkDt = this._checkDtInitV;
  }

  private firstInBox(): BaseEnemy | null {
    const enemies = gameMgr.checkEnemies;
    this._updateCheckRange();
    for (let i = 0; i < enemies.length; i++) {
      const { x, y } = enemies[i].node;
      if (x <= this._checkMaxX && y >= this._checkMinY && y <= this._checkMaxY && enemies[i].isAlive())
        return enemies[i];
    }
    return null;
  }

  private readonly onBlow = (): void => void this._checkEnemyAttack(true);

  private readonly onShot = (event: string): void => {
    if (this.aimedAt) this.release(this.aimedAt, event);
  };
}

import { type Point, type Rect, type Skeleton, type Tail, Vec2, view } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { framesIn } from '../core/framesIn';
import { GameAudio } from '../core/GameAudio';
import { EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import type { BltBoomVo, ComBoomVo, ShotDownVo } from '../core/payloads';
import { isBurningEra } from '../core/poolKeys';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { ignite } from './ignite';
import { Lob } from './Lob';
import { type HitCallback, Projectile } from './Projectile';

const LAUNCH_SPEED = 800;
/** The height band that covers the lanes. A shot that enters the band and leaves it again has missed. */
const BAND_BELOW_CONVOY = 320;
const BAND_SPREAD = 50;
const BAND_HEIGHT = 250;
/** In sixtieths of a second. If real frames were counted, a shot on a slow phone would fly past an enemy at its muzzle. */
const FRAMES_BETWEEN_TESTS = 3;
/** In seconds of battle time: a new bullet's first hit test is due then. */
const LONGEST_STEP = 0.1;
/** A bullet also tests before it could skip an enemy of this width: on a slow phone it flies far in a few steps. */
const NARROWEST_ENEMY = 60;
/** A shot's hit box: so wide that a shot at double speed cannot skip an enemy between two hit tests. */
const HIT_BOX = { width: 44, height: 24 };
/** A trail grows to full length over this distance, so that it never sticks out behind the gun. */
const TRAIL_GROWTH = 110;
/** The id of the hero whose bullets have their own hit effect. */
const BLAZING_SHOOTER = 5;

export interface Splash {
  /** The share of the attack that the enemies around the main target take. */
  readonly dmg: number;
  /** The blast's half extents. */
  readonly width: number;
  readonly height: number;
}

const place = new Vec2();

/** A projectile of the player's side. */
export class BaseBullet extends Projectile {
  isRoleBlt = false;
  /** True for a splash bullet, which deals no damage itself: `EffectLayer` deals the damage of its blast. */
  isBoomBlt = false;
  /** A beam's figure, on a child node. */
  exSpineCtl: Skeleton | null = null;
  /** The streak behind a straight shot. */
  trail: Tail | null = null;
  private _belongId = 0;
  private _heroId = 0;
  private _toFloor = false;
  private _LineHitWeapon = false;
  /** In the layer's space rather than the world's, so that a change of the window's height does not affect it. */
  private bandBottom = 0;
  private _hasEnterRect = false;
  private dispatchParams: Splash | null = null;
  private hurtSound = '';
  private _hitTimes = 1;
  /** The distance flown since the last hit test. */
  private untested = 0;
  private readonly pierced: BaseEnemy[] = [];
  private readonly lob = new Lob(LAUNCH_SPEED, (distance, pull) =>
    pull.set(0.35 * distance, (this._bezirePow * distance) / 750 + 50 * Math.random()),
  );

  /** Each bullet gets a slightly different band, so that the shot marks do not all lie on one line. */
  override onLoad(): void {
    const convoyY = gameMgr.getLayer(EBattleLayer.LayerSelf).y;
    this.bandBottom = convoyY - BAND_BELOW_CONVOY - BAND_SPREAD * Math.random();
    this.hurtSound = SoundsName.ENEMY_HURT_SHOT + userData.era;
  }

  override reuse(): void {
    super.reuse();
    this._toFloor = this._hasEnterRect = this.isRoleBlt = false;
    this.dispatchParams = this._exFireCallBack = null;
    this._belongId = this._heroId = this.untested = 0;
    this.pierced.length = 0;
    if (this.trail) this.trail.stretch = 0;
  }

  /** How many different enemies the bullet hits in a battle whose bullets pierce. */
  setAtkTimes(times: number): void {
    this._hitTimes = times;
  }

  setBelongId(weaponId: number): void {
    this._belongId = weaponId;
  }

  setHeroId(roleId: number): void {
    this._heroId = roleId;
  }

  setDispatchParams(splash: Splash | null): void {
    this.dispatchParams = splash;
  }

  /** Fires a bomb that hits nothing in flight and explodes where it lands, never behind its launcher. */
  fireFallBlt(
    target: Point,
    attack = 0,
    crit = false,
    speed = 0,
    rotation = 180,
    callback: HitCallback | null = null,
    fall = false,
  ): void {
    const { x } = this.node;
    this.charge(attack, crit, speed, rotation, callback);
    this._toFloor = true;
    if (target.x < x) Logger.warn('防止往左侧攻击的情况...', target.x, x);
    if (this._isBezier) this.playBezierTween(place.set(Math.max(target.x, x), target.y), fall);
  }

  /** Only shows a beam: `CarEquipLineWeapon` deals the damage. */
  fireLineWeapon(
    target: Point,
    attack = 0,
    rotation = 180,
    animation: Skeleton | null = null,
    callback: HitCallback | null = null,
  ): void {
    this.charge(attack, false, 0, rotation, callback);
    this._LineHitWeapon = true;
    this.bulletSpeed = 0;
    this.changeRotation(target);
    animation?.playThen('animation', this.endBeam);
  }

  /** An arc uses real time and continues in a pause; straight flight, lifetime and hit tests stop. */
  override update(dt: number): void {
    if (!this.fireFlag) return;
    if (!gameMgr.isEnd && !gameMgr.pause) this.advance(dt);
    if (!this.fireFlag) return;
    if (!this._isBezier) {
      if (gameMgr.isEnd) this.fade(dt);
    } else if (this.lob.advance(this.node, dt)) {
      if (this._toFloor) this.dealHitEnemy(null);
      else this.recoveBullet();
    }
  }

  needAABB(): boolean {
    return !this._toFloor && !this._LineHitWeapon;
  }

  override getRect(): Rect {
    return this.boxOf(HIT_BOX);
  }

  protected playBezierTween(target: Point, fall = false): void {
    this.lob.begin(this.node, target, this._rotation, fall);
  }

  protected playHurtVoice(): void {
    GameAudio.instance.play(this.hurtSound);
  }

  /** `enemy` is null when a bomb lands. */
  protected dealHitEnemy(enemy: BaseEnemy | null): void {
    if (this.isBoomBlt || !enemy) {
      this.burst(enemy);
    } else {
      this.playHurtVoice();
      if (gameMgr.rules.bulletHit) gameMgr.rules.bulletHit(enemy);
      else enemy.attacked(this._attValue, this._isCirtical, this._belongId, this._heroId);
      if (gameMgr.rules.bulletsPierce && this.fliesOnThrough(enemy)) return;
    }
    this.finish();
    if (enemy && gameMgr.rules.bulletsLand) this.dealExEffect(enemy);
  }

  protected dealExEffect(enemy: BaseEnemy): void {
    const { heroEra } = gameMgr.rules;
    if (heroEra && isBurningEra(heroEra.timeline, heroEra.era)) {
      ignite(enemy);
    } else if (this.isRoleBlt && this._heroId === BLAZING_SHOOTER) {
      const hit: ComBoomVo = { wPos: enemy.node.worldPosition, roleId: BLAZING_SHOOTER };
      EventManager.instance.emit(GameEvent.BATTLE_COM_BOOM, hit);
    }
  }

  /** In fast play on a slow phone a shot flies so far in a frame that it would skip an enemy: it takes two steps. */
  private advance(frameTime: number): void {
    if (frameTime * gameMgr.gameSpeed <= LONGEST_STEP) return this.step(frameTime);
    this.step(frameTime / 2);
    if (this.fireFlag) this.step(frameTime / 2);
  }

  private step(frameTime: number): void {
    const { trail } = this;
    const dt = frameTime * gameMgr.gameSpeed;
    // Bombs and beams skip the band test: a bomb must explode even if its arc leaves the band, and a beam ends with its
    // animation.
    if (gameMgr.rules.bulletsLand && this.needAABB() && this.leftBand()) return this.miss();
    if (!this._isBezier) {
      const way = dt * this.bulletSpeed;
      this.flyStraight(frameTime);
      this.untested += way;
      if (this.untested + way > HIT_BOX.width + NARROWEST_ENEMY) this._checkCd = 0;
      if (trail && trail.stretch < 1) trail.stretch = Math.min(1, trail.stretch + way / TRAIL_GROWTH);
    }
    this._lifeTime -= dt;
    this._checkCd -= framesIn(dt);
    const enemy = this._checkCd < 0 ? this.findHit() : null;
    if (enemy) this.dealHitEnemy(enemy);
    else if (this._lifeTime <= 0 || this.checkSideBulletOut()) this.recoveBullet();
  }

  /** An enemy that is hit a second time takes the damage again but is counted once. */
  private fliesOnThrough(enemy: BaseEnemy): boolean {
    if (!this.pierced.includes(enemy)) this.pierced.push(enemy);
    return this.pierced.length < this._hitTimes;
  }

  private checkSideBulletOut(): boolean {
    return !gameMgr.rules.bulletsLand && this.node.worldX > view.width / gameMgr.rules.viewZoom + 10;
  }

  private leftBand(): boolean {
    const height = this.node.y - this.bandBottom;
    if (height > 0 && height < BAND_HEIGHT) this._hasEnterRect = true;
    return this._hasEnterRect && (height < 0 || height > BAND_HEIGHT);
  }

  private miss(): void {
    const wPos = this.node.worldPosition;
    const shot: ShotDownVo = { isTop: this.node.y < this.bandBottom, wPos };
    this.playHurtVoice();
    EventManager.instance.emit(GameEvent.BATTLE_COM_SHOT_DOWN, shot);
    this.recoveBullet();
  }

  private findHit(): BaseEnemy | null {
    this._checkCd = FRAMES_BETWEEN_TESTS;
    this.untested = 0;
    if (!this.needAABB()) return null;
    return gameMgr.getFirstInRect(this.getRect());
  }

  private burst(struck: BaseEnemy | null): void {
    const splash = this.dispatchParams;
    if (!splash) return;
    const blast: BltBoomVo = {
      id: this._belongId,
      wPos: this.node.worldPosition,
      dispatchWidth: splash.width,
      dispatchHeight: splash.height,
      damageValue: this._attValue,
      damageDispatch: this._attValue * splash.dmg,
      mainEnemyUuid: struck?.node.uuid ?? '',
      isTop: true,
    };
    EventManager.instance.emit(GameEvent.BATTLE_COM_BLT_BOOM, blast);
  }

  /** The callback is called first, because a pooled bullet has no world position. */
  private finish(): void {
    this._exFireCallBack?.(this.node.worldPosition);
    this.recoveBullet();
  }

  private readonly endBeam = (): void => this.finish();
}

import { Component, type Node, type Point, Rect, type Skeleton, Vec2 } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { GameAudio } from '../core/GameAudio';
import { EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import type { BltBoomVo, ComBoomVo, FollowEffVo, ShotDownVo } from '../core/payloads';
import { isBurningEra } from '../core/poolKeys';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import type { Splash } from '../weapons/WeaponProperty';
import { Lob } from './Lob';

const LIFE_SECONDS = 5;
/** The band over the lanes: a shot that has been inside and leaves it ends on the ground. */
const BAND_BELOW_CONVOY = 320;
const BAND_SPREAD = 50;
const BAND_HEIGHT = 250;
const STEPS_BETWEEN_TESTS = 3;
/** The length at which a beam's figure is drawn. */
const BEAM_LENGTH = 200;
/** A trail grows to its full length over this distance, so that it never sticks out behind the gun. */
const TRAIL_LENGTH = 110;
/** This hero's bullets burst with an effect of their own. */
const BLAZING_SHOOTER = 5;

const Flight = { NONE: 0, STRAIGHT: 1, CURVE: 2, FALL: 3, BEAM: 4 } as const;
type Flight = (typeof Flight)[keyof typeof Flight];

const place = new Vec2();
const hitBox = new Rect();
const enemies: BaseEnemy[] = [];

/** A projectile of the player's side. Targets are points in its layer, which shares its frame with the lanes. */
export class BaseBullet extends Component {
  /** A beam's figure, on a child node. */
  exSpineCtl: Skeleton | null = null;
  /** The streak behind a straight shot. */
  trail: Node | null = null;
  private flight: Flight = Flight.NONE;
  private bulletSpeed = 800;
  private _attValue = 0;
  private _isCirtical = false;
  private _belongId = 0;
  private _heroId = 0;
  private _bezirePow = 0;
  private _lifeTime = LIFE_SECONDS;
  private _checkCd = 5;
  private _botWPosY = 0;
  private _hasEnterRect = false;
  private dispatchParams: Splash | null = null;
  private hurtSound = '';
  private readonly _dir = new Vec2();
  private readonly lob = new Lob();

  /** Each bullet has a band of its own, so that the marks do not lie on one line. */
  override onLoad(): void {
    const convoyY = gameMgr.getLayer(EBattleLayer.LayerSelf).worldY;
    this._botWPosY = convoyY - BAND_BELOW_CONVOY - BAND_SPREAD * Math.random();
    this.hurtSound = SoundsName.ENEMY_HURT_SHOT + userData.era;
    this.exSpineCtl?.onComplete(() => this.recoveBullet());
  }

  reuse(): void {
    this.flight = Flight.NONE;
    this._lifeTime = LIFE_SECONDS;
    this._hasEnterRect = false;
    this.dispatchParams = null;
    this._belongId = this._heroId = this._bezirePow = 0;
    if (this.trail) this.trail.scaleX = 0;
  }

  setBelongId(weaponId: number): void {
    this._belongId = weaponId;
  }

  setHeroId(roleId: number): void {
    this._heroId = roleId;
  }

  /** With a splash the bullet hurts nobody itself: the effects layer deals the damage of its blast. */
  setDispatchParams(splash: Splash | null): void {
    this.dispatchParams = splash;
  }

  /** Above 0 the next `fire` flies in a curve. */
  setBulletAttWay(power: number): void {
    this._bezirePow = power;
  }

  /** A speed of 0 keeps the one it has. */
  fire(target: Point, attack: number, crit = false, speed = 0): void {
    const { node, _dir } = this;
    this._attValue = attack;
    this._isCirtical = crit;
    this.bulletSpeed = speed || this.bulletSpeed;
    node.angle = _dir.set(target.x - node.x, target.y - node.y).normalize().angle;
    this.flight = this._bezirePow > 0 ? Flight.CURVE : Flight.STRAIGHT;
    if (this.flight === Flight.CURVE) this.lob.begin(node, target, 180, this._bezirePow, false);
  }

  /** A bomb: it touches nobody on its way, turns by `rotation` and bursts where it lands, never behind its launcher. */
  fireFallBlt(target: Point, attack: number, crit: boolean, rotation: number): void {
    const { node } = this;
    this._attValue = attack;
    this._isCirtical = crit;
    this.flight = Flight.FALL;
    if (target.x < node.x) Logger.debug('防止往左侧攻击的情况...', target.x, node.x);
    this.lob.begin(node, place.set(Math.max(target.x, node.x), target.y), rotation, 1, true);
  }

  /** Only the picture of a beam; its weapon deals the damage. */
  fireLineWeapon(angle: number, length: number): void {
    const beam = this.exSpineCtl;
    this.flight = Flight.BEAM;
    this.node.angle = angle;
    if (beam?.set('animation', false)) beam.node.scaleX = length / BEAM_LENGTH;
    else this.recoveBullet();
  }

  /** An arc runs on the engine's clock and ends even in a pause; all else waits. */
  override update(dt: number): void {
    if (this.flight === Flight.NONE || this.flight === Flight.BEAM) return;
    if (!gameMgr.isEnd && !gameMgr.pause && this.step(dt * gameMgr.gameSpeed)) return;
    if (this.flight === Flight.STRAIGHT) {
      if (gameMgr.isEnd) this.recoveBullet();
    } else if (this.lob.advance(this.node, dt)) {
      if (this.flight === Flight.FALL) this.burst(null);
      this.recoveBullet();
    }
  }

  recoveBullet(): void {
    this.flight = Flight.NONE;
    gameNodePool.putNode(this.node.name, this.node);
  }

  /** True when the flight has ended. */
  private step(dt: number): boolean {
    const { node, trail } = this;
    // A bomb's arc may rise out of the band; it must come down and burst all the same.
    if (this.flight === Flight.FALL) return false;
    if (this.leftBand()) return true;
    this._lifeTime -= dt;
    if (this.flight === Flight.STRAIGHT) {
      const way = dt * this.bulletSpeed;
      node.setPosition(node.x + this._dir.x * way, node.y + this._dir.y * way);
      if (trail && trail.scaleX < 1) trail.scaleX = Math.min(1, trail.scaleX + way / TRAIL_LENGTH);
    }
    const enemy = --this._checkCd < 0 ? this.findHit() : null;
    if (enemy) this.dealHitEnemy(enemy);
    else if (this._lifeTime > 0) return false;
    this.recoveBullet();
    return true;
  }

  private leftBand(): boolean {
    const height = this.node.worldY - this._botWPosY;
    if (height > 0 && height < BAND_HEIGHT) this._hasEnterRect = true;
    if (!this._hasEnterRect || (height >= 0 && height <= BAND_HEIGHT)) return false;
    GameAudio.instance.play(this.hurtSound);
    const miss: ShotDownVo = { isTop: height < 0, wPos: this.node.worldPosition };
    EventManager.instance.emit(GameEvent.BATTLE_COM_SHOT_DOWN, miss);
    this.recoveBullet();
    return true;
  }

  /** Its box hangs to the right of and below its position, whatever its angle. */
  private findHit(): BaseEnemy | null {
    const { width, height } = this.node;
    this._checkCd = STEPS_BETWEEN_TESTS;
    this.node.getWorldPosition(place);
    hitBox.set(place.x, place.y - height, width, height);
    gameMgr.enemies.getAllVisibleEnemies(true, enemies);
    for (let i = 0; i < enemies.length; i++) {
      if (enemies[i].isAlive() && hitBox.intersects(enemies[i].getRect())) return enemies[i];
    }
    return null;
  }

  private dealHitEnemy(enemy: BaseEnemy): void {
    if (this.dispatchParams) {
      this.burst(enemy);
    } else {
      GameAudio.instance.play(this.hurtSound);
      enemy.attacked(this._attValue, this._isCirtical, this._belongId, this._heroId);
    }
    this.dealExEffect(enemy);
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

  private dealExEffect(enemy: BaseEnemy): void {
    if (isBurningEra(userData.timeline, userData.era)) {
      if (enemy.isAlive() && !enemy.hasAddFollowEff()) ignite(enemy);
    } else if (this._heroId === BLAZING_SHOOTER) {
      const hit: ComBoomVo = { wPos: enemy.node.worldPosition, roleId: BLAZING_SHOOTER };
      EventManager.instance.emit(GameEvent.BATTLE_COM_BOOM, hit);
    }
  }
}

function ignite(enemy: BaseEnemy): void {
  enemy.setHasBeFollowed(true);
  const fire: FollowEffVo = {
    wPos: enemy.node.worldPosition,
    isTop: true,
    isFollow: true,
    isAutoRm: false,
    isLoop: true,
    folTarget: enemy,
  };
  EventManager.instance.emit(GameEvent.BATTLE_EFF_FIRE, fire);
  GameAudio.instance.play(SoundsName.BATTLE_EFF_FIRE);
}

/** A hero's bullet. */
export class RoleBullet extends BaseBullet {}

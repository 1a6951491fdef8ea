import { Component, type Point, Rect, type Sprite, Vec2 } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import type { BaseCar } from '../convoy/BaseCar';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import { pulledCurve } from '../effects/pulledCurve';

const LIFE_SECONDS = 5;
const STEPS_BETWEEN_TESTS = 5;

type HitCallback = (wPos: Point) => void;

/** A curved flight. It runs on the engine's clock, whatever the battle's speed. */
interface Arc {
  from: Point;
  pull: Point;
  to: Point;
  fromAngle: number;
  seconds: number;
  elapsed: number;
}

const place = new Vec2(0.5, 0.5);
const ownBox = new Rect();
const convoyBox = new Rect();
const isAlive = (car: BaseCar) => car.isAlive;

/**
 * A shooter's bullet. It flies on, past its target if need be, until it meets the convoy.
 * Targets are points in its layer. A firing with a damage, speed or rotation of 0 keeps that of the last.
 */
export class BaseEnemyBullet extends Component {
  bltSp: Sprite | null = null;
  private fireFlag = false;
  private bulletSpeed = 800;
  private _attValue = 0;
  private _lifeTime = LIFE_SECONDS;
  private _bezirePow = 0;
  private _rotation = 180;
  private _checkCd = STEPS_BETWEEN_TESTS;
  private _exFireCallBack: HitCallback | null = null;
  private readonly _dir = new Vec2(0.5, 0.5);
  private arc: Arc | null = null;

  reuse(): void {
    this._lifeTime = LIFE_SECONDS;
  }

  /** Above 0 it flies in an arc, from now on. */
  setBulletAttWay(power: number): void {
    this._bezirePow = power;
  }

  fire(target: Point, damage = 0, _crit = false, speed = 0, rotation = 180, callback: HitCallback | null = null): void {
    this._exFireCallBack = callback;
    this._attValue = damage || this._attValue;
    this._rotation = rotation || this._rotation;
    this.bulletSpeed = speed || this.bulletSpeed;
    this.changeRotation(target);
    this.fireFlag = true;
    this.arc = null;
    if (this._bezirePow > 0) this.playBezierTween(target);
  }

  changeRotation(target: Point): void {
    this.node.angle = this._dir.copy(target).subtract(this.node).normalize().angle;
  }

  hitTheTarget(): void {
    this.fireFlag = false;
  }

  recoveBullet(): void {
    this.hitTheTarget();
    gameNodePool.putNode(this.node.name, this.node);
  }

  /** It hangs to the right of and below the bullet, whatever its angle. The next call overwrites it. */
  getRect(): Rect {
    const { width, height } = this.node;
    this.node.getWorldPosition(place);
    return ownBox.set(place.x, place.y - height, width, height);
  }

  override update(dt: number): void {
    if (this.fireFlag && !gameMgr.pause && !gameMgr.isEnd) this.step(dt * gameMgr.gameSpeed);
    if (this.fireFlag && this.arc) this.followArc(this.arc, dt);
  }

  private step(dt: number): void {
    const { node, _dir } = this;
    const way = dt * this.bulletSpeed;
    if (!this.arc) node.setPosition(node.x + _dir.x * way, node.y + _dir.y * way);
    this._lifeTime -= dt;
    if (--this._checkCd < 0 && this.meetsConvoy()) {
      const wPos = this._exFireCallBack && node.worldPosition;
      // Back in the pool first: a hit that kills the hero clears this layer.
      this.recoveBullet();
      this.dealHit();
      if (wPos) this._exFireCallBack?.(wPos);
    } else if (this._lifeTime <= 0) this.recoveBullet();
  }

  private meetsConvoy(): boolean {
    this._checkCd = STEPS_BETWEEN_TESTS;
    return this.getRect().intersects(gameMgr.getLayer(EBattleLayer.LayerSelf).getWorldBounds(convoyBox));
  }

  /** The order of the cars decides who pays, not the place of the hit. */
  private dealHit(): void {
    const car = layerMgr.cars.find(isAlive) ?? layerMgr.heroCar;
    if (car.isAlive) car.attacked(this._attValue);
    else Logger.warn('远程未攻击到车...');
  }

  private playBezierTween(target: Point): void {
    const from = this.node.position;
    const distance = from.distanceTo(target);
    this.arc = {
      from,
      pull: { x: from.x - distance / 2, y: from.y + (this._bezirePow * distance) / 6 + 50 * Math.random() },
      to: { x: target.x, y: target.y },
      fromAngle: this.node.angle,
      seconds: distance / this.bulletSpeed,
      elapsed: 0,
    };
  }

  private followArc(arc: Arc, dt: number): void {
    const { from, pull, to } = arc;
    const ratio = (arc.elapsed += dt) / arc.seconds;
    if (ratio >= 1) return this.recoveBullet();
    this.node.setPosition(pulledCurve(from.x, pull.x, to.x, ratio), pulledCurve(from.y, pull.y, to.y, ratio));
    this.node.angle = arc.fromAngle + this._rotation * ratio;
  }
}

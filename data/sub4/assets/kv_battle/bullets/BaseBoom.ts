// Not used by any screen yet: for a weapon whose bomb only reports where it lands.
import type { Point, Rect, Sprite } from '#engine';
import { gameMgr } from '../core/GameManager';
import { Lob } from './Lob';
import { type HitCallback, Projectile } from './Projectile';

const LAUNCH_SPEED = 1200;
/** The arc's control point: this share of the distance ahead of the start, and this many pixels above it. */
const PULL = { ahead: 0.3, up: 200 };

/** A lobbed bomb that deals no damage itself: it reports its landing point to a callback. It is not pooled. */
export class BaseBoom extends Projectile {
  /** Not used by any screen yet: for a shot whose picture changes. */
  bltSp!: Sprite;
  protected override bulletSpeed = 1200;
  protected override _lifeTime = 20;
  private lob: Lob | null = null;

  /**
   * Does not aim the bomb: a straight one moves only after `changeRotation`. `callback` gets the landing point in the
   * parent's space. With `ballistic` the height follows gravity instead of the curve.
   */
  override fire(
    target: Point,
    attack = 0,
    crit = false,
    speed = 0,
    rotation = 180,
    callback: HitCallback | null = null,
    ballistic = false,
  ): void {
    this.charge(attack, crit, speed, rotation, callback ?? this._exFireCallBack);
    if (this._isBezier) this.playBezierTween(target, ballistic);
  }

  /** The arc uses real time and the lifetime uses battle time. Neither stops in a pause. */
  override update(dt: number): void {
    if (this.fireFlag) {
      this._lifeTime -= dt * gameMgr.gameSpeed;
      if (!this._isBezier) this.flyStraight(dt);
      if (this._lifeTime <= 0) return this.recoveBullet();
    }
    if (!this.lob?.advance(this.node, dt)) return;
    this._exFireCallBack?.({ x: this.node.x, y: this.node.y });
    this.recoveBullet();
  }

  override getRect(): Rect {
    return this.node.getWorldBounds();
  }

  override recoveBullet(): void {
    this.node.removeFromParent();
    this.node.destroy();
  }

  protected playBezierTween(target: Point, ballistic = false): void {
    this.lob = new Lob(LAUNCH_SPEED, (distance, pull) => pull.set(PULL.ahead * distance, PULL.up), true);
    this.lob.begin(this.node, target, this._rotation, ballistic);
  }
}

import { type Point, Rect, type Sprite } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { Projectile } from '../bullets/Projectile';
import type { BaseCar } from '../convoy/BaseCar';
import { framesIn } from '../core/framesIn';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { followCurve } from '../effects/followCurve';

/** In frames of 1/60 s. On a slow phone a bullet flies too far in so many real ones, and would skip the convoy. */
const FRAMES_BETWEEN_TESTS = 5;

/** A curved flight. It uses real time, whatever the battle's speed. */
interface Arc {
  from: Point;
  pull: Point;
  to: Point;
  fromAngle: number;
  seconds: number;
  elapsed: number;
}

const convoyBox = new Rect();
const isAlive = (car: BaseCar) => car.isAlive;

/** An enemy shooter's bullet. It flies on, past its target if necessary, until it hits the convoy. */
export class BaseEnemyBullet extends Projectile {
  /** Not used by any screen yet: for a shot whose picture changes. */
  bltSp: Sprite | null = null;
  private arc!: Arc;

  override update(dt: number): void {
    if (this.fireFlag && !gameMgr.pause && !gameMgr.isEnd) this.step(dt);
    if (this.fireFlag && this._isBezier) this.followArc(this.arc, dt);
    else if (gameMgr.isEnd) this.fade(dt);
  }

  private step(frameTime: number): void {
    if (!this._isBezier) this.flyStraight(frameTime);
    this._lifeTime -= frameTime * gameMgr.gameSpeed;
    this._checkCd -= framesIn(frameTime);
    if (this._checkCd < 0 && this.meetsConvoy()) {
      const wPos = this._exFireCallBack && this.node.worldPosition;
      // Return the bullet to the pool first: a hit that kills the hero clears this layer.
      this.recoveBullet();
      this.dealHit();
      if (wPos) this._exFireCallBack?.(wPos);
    } else if (this._lifeTime <= 0) this.recoveBullet();
  }

  private meetsConvoy(): boolean {
    this._checkCd = FRAMES_BETWEEN_TESTS;
    return this.getRect().intersects(gameMgr.getLayer(EBattleLayer.LayerSelf).getWorldBounds(convoyBox));
  }

  /** The first living car takes the damage, wherever the bullet has hit the convoy. */
  private dealHit(): void {
    const car = layerMgr.cars.find(isAlive) ?? layerMgr.heroCar;
    if (car.isAlive) car.attacked(this._attValue);
    else Logger.warn('远程未攻击到车...');
  }

  protected playBezierTween(target: Point): void {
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
    followCurve(this.node, { from, pull, lastPull: to, to, ratio });
    this.node.angle = arc.fromAngle + this._rotation * ratio;
  }
}

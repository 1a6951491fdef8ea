import { Component, type Point, Rect, Vec2 } from '#engine';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';

const LIFE_SECONDS = 5;
const FADE_SECONDS = 0.2;

/** Called once, with the world position at which a bullet has hit or a beam has ended. */
export type HitCallback = (wPos: Point) => void;

const place = new Vec2();
const hitBox = new Rect();

/**
 * The base of the player's and the enemies' bullets. Targets are points in the bullet's layer, which has the same
 * coordinate space as the lanes. Firing with an attack or a speed of 0 keeps the previous value.
 */
export abstract class Projectile extends Component {
  protected fireFlag = false;
  protected bulletSpeed = 800;
  protected _attValue = 0;
  protected _isCirtical = false;
  protected _isBezier = false;
  protected _bezirePow = 0;
  protected _rotation = 180;
  protected _lifeTime = LIFE_SECONDS;
  protected _checkCd = 5;
  protected _exFireCallBack: HitCallback | null = null;
  private readonly _dir = new Vec2();

  reuse(): void {
    this._lifeTime = LIFE_SECONDS;
    this.fireFlag = false;
    this.node.opacity = 255;
  }

  /** A `power` above 0 makes this and all later flights of the bullet arcs. */
  setBulletAttWay(power: number): void {
    this._isBezier = power > 0;
    this._bezirePow = power;
  }

  /** Fires at `target`. In an arc the bullet turns by `rotation` degrees on the way. */
  fire(target: Point, attack = 0, crit = false, speed = 0, rotation = 180, callback: HitCallback | null = null): void {
    this.charge(attack, crit, speed, rotation, callback);
    this.changeRotation(target);
    if (this._isBezier) this.playBezierTween(target);
  }

  changeRotation(target: Point): void {
    const { node } = this;
    node.angle = this._dir.set(target.x - node.x, target.y - node.y).normalize().angle;
  }

  hitTheTarget(): void {
    this.fireFlag = false;
  }

  recoveBullet(): void {
    this.hitTheTarget();
    gameNodePool.putNode(this.node.name, this.node);
  }

  /**
   * The hit box, whose top left corner is the bullet's position, whatever its angle. The next call overwrites the
   * result.
   */
  getRect(): Rect {
    return this.boxOf(this.node);
  }

  protected abstract playBezierTween(target: Point): void;

  protected boxOf({ width, height }: { readonly width: number; readonly height: number }): Rect {
    this.node.getWorldPosition(place);
    return hitBox.set(place.x, place.y - height, width, height);
  }

  protected charge(attack: number, crit: boolean, speed: number, rotation: number, callback: HitCallback | null): void {
    this._attValue = attack || this._attValue;
    this._isCirtical = crit;
    this.bulletSpeed = speed || this.bulletSpeed;
    this._rotation = rotation;
    this._exFireCallBack = callback;
    this.fireFlag = true;
  }

  /**
   * Takes the unscaled frame time: a freshly computed float argument would be boxed, an allocation per bullet and
   * frame.
   */
  protected flyStraight(frameTime: number): void {
    const { node, _dir } = this;
    const way = frameTime * gameMgr.gameSpeed * this.bulletSpeed;
    place.x = node.x + _dir.x * way;
    place.y = node.y + _dir.y * way;
    node.position = place;
  }

  /** Straight shots stop when the battle ends. They fade out so that they do not hang in the air behind the result. */
  protected fade(dt: number): void {
    this.node.opacity = Math.max(0, this.node.opacity - (255 * dt) / FADE_SECONDS);
  }
}

import { Component, type Skeleton, Vec2 } from '#engine';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import type { BaseEnemy } from '../enemies/BaseEnemy';

const LIFE_SECONDS = 20;
const ABOVE_FEET = 30;

const place = new Vec2();

/** Flames or ice that follow an enemy. The effect returns to its pool when the enemy dies or its own lifetime ends. */
export class BaseFollowEff extends Component {
  spineCtl: Skeleton | null = null;
  private followed: BaseEnemy | null = null;
  private _lifeTime = LIFE_SECONDS;
  private readonly _offset = new Vec2();

  /**
   * The animation always loops. Each animation event calls `callback`; with `isAutoRm` the first one ends the effect.
   */
  init(isFollow: boolean, isAutoRm: boolean, _isLoop: boolean, enemy: BaseEnemy, callback?: () => void): void {
    this.followed = isFollow ? enemy : null;
    this._lifeTime = LIFE_SECONDS;
    this.setOffset(0, 0);
    const burning = this.spineCtl?.set('ranshao', true);
    if (!burning) return;
    burning.onEvent = () => {
      callback?.();
      if (isAutoRm) this.recoverEffect();
    };
  }

  setOffset(x: number, y: number): void {
    this._offset.set(x, y + ABOVE_FEET);
    this.follow();
  }

  /** In seconds of battle time. */
  setLifeTime(seconds: number): void {
    this._lifeTime = seconds;
  }

  override update(dt: number): void {
    const { followed } = this;
    if (!gameMgr.pause) this._lifeTime -= dt * gameMgr.gameSpeed;
    const orphaned = followed !== null && !(followed.node.activeInHierarchy && followed.isAlive());
    if (orphaned || this._lifeTime <= 0) this.recoverEffect();
    else this.follow();
  }

  clearState(): void {
    this.followed = null;
  }

  recoverEffect(): void {
    this.clearState();
    gameNodePool.putNode(this.node.name, this.node);
  }

  private follow(): void {
    if (!this.followed) return;
    this.followed.node.getWorldPosition(place).add(this._offset);
    this.node.setWorldPosition(place.x, place.y);
  }
}

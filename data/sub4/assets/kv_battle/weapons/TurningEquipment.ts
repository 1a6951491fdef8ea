import { type Node, type Point, Vec2 } from '#engine';
import type { BaseBullet, Splash } from '../bullets/BaseBullet';
import { takeBullet } from '../bullets/takeBullet';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { PoolKey } from '../core/poolKeys';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { CarEquipment } from './CarEquipment';

const TURN_BACK_SECONDS = 0.25;

const place = new Vec2();

/** A piece that turns to a random enemy in range and fires. With no enemy in range it turns back. */
export abstract class TurningEquipment extends CarEquipment {
  /** The muzzle. */
  shooterPos!: Node;
  protected readonly _startX: number = 101;
  /** The splash of a weapon whose row has none. */
  protected readonly leastSplash: Splash | null = null;
  private bulletKey!: PoolKey;
  private splash: Splash | null = null;
  /** Seconds left until the piece has turned back. */
  private recovering = 0;

  override initWeapon(heroId: number, carIdx = 0): void {
    super.initWeapon(heroId, carIdx);
    const dmg = this._weaponPro.getDmgDispatch();
    this.splash = dmg > 0 ? { dmg, ...this._weaponPro.getDisPatchRange() } : this.leastSplash;
    this.bulletKey = PoolKey.bullet(heroId);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.recovering <= 0) return;
    const left = Math.max(0, this.recovering - dt);
    this.turnTo((this.node.angle * left) / this.recovering);
    this.recovering = left;
  }

  override checkAttack(): void {
    const target = gameMgr.getRandomEnemy(this.node, this._weaponPro.attackRange);
    if (!target) return this.recoverRotation();
    if (!target.isAlive() || gameMgr.isEnd) return;
    this.changeRotation(target.getBeShotPos(true));
    // Before the attack: a victim may strike back at once and break this piece, which would then attack a second time.
    this.rearm();
    this.doAttack(target);
  }

  changeRotation(worldPoint: Point): void {
    this.recovering = 0;
    this.turnTo(this.angleTo(worldPoint));
  }

  recoverRotation(): void {
    if (this.recovering <= 0 && this.node.angle !== 0) this.recovering = TURN_BACK_SECONDS;
  }

  /** Fires one shot at the enemy that the piece has just turned to. */
  protected abstract doAttack(target: BaseEnemy): void;

  protected angleTo(worldPoint: Point): number {
    return this.node.getWorldPosition(place).scale(-1).add(worldPoint).angle;
  }

  protected turnTo(angle: number): void {
    this.node.angle = angle;
  }

  /** A bullet of this weapon, ready to be fired; null if the pool has none. */
  protected loadBullet(muzzle: Point = this.shooterPos.getWorldPosition(place)): BaseBullet | null {
    const bullet = takeBullet(this.bulletKey, EBattleLayer.LayerBullet, muzzle);
    if (!bullet) return null;
    bullet.isBoomBlt = this.splash !== null;
    bullet.setDispatchParams(this.splash);
    bullet.setBelongId(this._weaponPro.weaponId);
    return bullet;
  }
}

import { Vec2 } from '#engine';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { CarEquipment } from './CarEquipment';

/** A piece on a floor further than this below the first car finds nobody but the house. */
const REACH_UP = 175;
/** The weapons of the first era have no sound of their own: the hit is heard. */
const FIRST_SOUNDING_WEAPON = 4;

const origin = new Vec2();

/** A piece that strikes. Its reach counts from the first car, so all pieces reach equally far. */
export abstract class MeleeEquipment extends CarEquipment {
  protected readonly _startX = 126;
  /** From the middle of the car to the tips. */
  protected abstract readonly extraReach: number;
  protected readonly _targets: BaseEnemy[] = [];
  protected _isAttacking = false;

  override checkAttack(): void {
    if (this._isAttacking || gameMgr.isEnd) return;
    const reach = this._weaponPro.attackRange + this.extraReach;
    const maxY = (this.node.parent ?? this.node).worldY + REACH_UP;
    gameMgr.getInRangeEnemies(layerMgr.car[0].getWorldPosition(origin), reach, maxY, true, this._targets);
    if (this._targets.length > 0) this.doAttack();
  }

  /** Strikes the `_targets`. */
  protected abstract doAttack(): void;

  protected swing(): void {
    if (this._weaponPro.weaponId >= FIRST_SOUNDING_WEAPON) this.playSound();
    this.animateAttack(true);
  }
}

import { Vec2 } from '#engine';
import { SILENT_WEAPON } from '../../QoC/rows/ids';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { CarEquipment } from './CarEquipment';

/** A piece on a car more than this far below the first car can only hit the house. */
const REACH_UP = 175;

const origin = new Vec2();

/** A melee piece. Range is measured from the first car, so all pieces reach equally far. */
export abstract class MeleeEquipment extends CarEquipment {
  protected readonly _startX = 126;
  /** The distance from the car's centre to the weapon's tip. */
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
    if (this._weaponPro.weaponId !== SILENT_WEAPON) this.playSound();
    this.animateAttack(true);
  }
}

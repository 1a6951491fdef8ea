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
abstract class MeleeEquipment extends CarEquipment {
  protected readonly _startX = 126;
  /** From the middle of the car to the tips. */
  protected abstract readonly extraReach: number;
  protected readonly _targets: BaseEnemy[] = [];

  protected checkAttack(): void {
    if (gameMgr.isEnd) return;
    const { attackRange, weaponId } = this._weaponPro;
    const maxY = (this.node.parent ?? this.node).worldY + REACH_UP;
    layerMgr.car[0].getWorldPosition(origin);
    gameMgr.enemies.getInRangeEnemies(origin, attackRange + this.extraReach, maxY, true, this._targets);
    if (this._targets.length === 0) return;
    this.rearm();
    if (weaponId >= FIRST_SOUNDING_WEAPON) this.playSound();
    this.animateAttack(true);
    this.doAttack();
  }

  protected abstract doAttack(): void;
}

/** Strikes the enemy that came first with its whole attack. */
export class CarEquip1 extends MeleeEquipment {
  protected readonly extraReach = 135;

  protected doAttack(): void {
    const { attack, crit } = this._weaponPro.getAttactValue();
    this._targets[0].attacked(attack, crit, this._weaponPro.weaponId);
  }
}

/** Sweeps: shares its attack among several enemies. */
export class CarEquip3 extends MeleeEquipment {
  protected readonly extraReach = 140;

  protected doAttack(): void {
    const { attack, crit } = this._weaponPro.getAttactValue();
    const count = Math.min(this._targets.length, this._weaponPro.attackNumber);
    for (let i = 0; i < count; i++) this._targets[i].attacked(attack / count, crit, 1);
  }
}

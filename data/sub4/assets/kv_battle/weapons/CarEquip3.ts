import { type Tween, tween } from '#engine';
import { MeleeEquipment } from './MeleeEquipment';

/**
 * A melee piece that splits its attack among several enemies. The hit lands one frame after the targets are chosen,
 * even if the piece is lost by then.
 */
export class CarEquip3 extends MeleeEquipment {
  protected readonly extraReach = 140;
  /** Runs on the component: `appear` stops the tweens of the node. */
  private blow: Tween<CarEquip3> | null = null;

  protected doAttack(): void {
    this._isAttacking = true;
    this.swing();
    (this.blow ??= tween<CarEquip3>(this).call(this.strike)).start();
  }

  private readonly strike = (): void => {
    const { attack, crit } = this._weaponPro.getAttactValue();
    const struck = this._targets.slice(0, this.getMaxAtkNums()).filter((enemy) => enemy.isValid);
    for (const enemy of struck) enemy.attacked(attack / struck.length, crit, this._weaponPro.weaponId);
    this.rearm();
    this._isAttacking = false;
  };
}

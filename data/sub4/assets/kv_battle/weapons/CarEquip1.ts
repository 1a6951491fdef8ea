import { MeleeEquipment } from './MeleeEquipment';

/** A melee piece that deals its whole attack to the enemy that arrived first. */
export class CarEquip1 extends MeleeEquipment {
  protected readonly extraReach = 135;

  protected doAttack(): void {
    const { attack, crit } = this._weaponPro.getAttactValue();
    this.rearm();
    this.swing();
    this._targets[0].attacked(attack, crit, this._weaponPro.weaponId);
  }
}

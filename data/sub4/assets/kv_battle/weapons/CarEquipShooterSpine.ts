import type { BaseEnemy } from '../enemies/BaseEnemy';
import { TurningEquipment } from './TurningEquipment';

/** A gun that fires at once. */
export class CarEquipShooterSpine extends TurningEquipment {
  protected doAttack(target: BaseEnemy): void {
    const { attack, crit } = this._weaponPro.getAttactValue();
    this.animateAttack(false);
    this.playSound();
    this.loadBullet()?.fire(target.getBeShotPos(), attack, crit, this._weaponPro.projectileSpeed);
  }
}

import { gameMgr } from '../core/GameManager';
import { HeroWeapon } from './HeroWeapon';

/** The hero on the convoy. Neither cards nor the craze reach him. */
export class RoleWeapon extends HeroWeapon {
  protected _initData(): void {
    const role = gameMgr.roleInfo;
    this.arm({ role, period: role.attackSpeed, shootRange: role.attackRange, reachAhead: 200, reachUpAndDown: 120 });
  }
}

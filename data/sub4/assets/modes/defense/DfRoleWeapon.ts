import { ERoleType } from '../../kv_battle_js/core/GameConst';
import { gameMgr } from '../../kv_battle_js/core/GameManager';
import { RoleWeapon } from '../../kv_battle_js/weapons/RoleWeapon';
import { SoundsName } from '../../QoC/SoundsName';

/** The hero whose figure, muzzle and bullet the gun has. */
export const GUNNER_ID = 3;
const GUN = { period: 0.5, reach: 550, damage: 10_000 };

/** The gun on the wall, which fires by itself. Of the level's hero it takes only the sound. */
export class DfRoleWeapon extends RoleWeapon {
  protected override readonly _checkDtInitV = 0.005;

  override getAtkSound(): string {
    return SoundsName.ROLE_ATTACK_EFF + gameMgr.roleInfo!.id;
  }

  protected override _initData(): void {
    const gunner = { ...gameMgr.roleInfo!, id: GUNNER_ID, type: ERoleType.E_R_Shooter, damage: GUN.damage };
    this.arm(gunner, GUN.period, GUN.reach);
  }
}

import { ERoleType } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { RoleWeapon } from '../../kv_battle/weapons/RoleWeapon';
import { SoundsName } from '../../QoC/SoundsName';

/** The id of the hero whose figure, muzzle bone and bullet the wall gun uses. */
export const GUNNER_ID = 3;
const GUN = { period: 0.5, reach: 550, damage: 10_000 };

/** The automatic gun on the wall. Only its sound comes from the level's hero. */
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

import { EventManager } from '../../QoLibs/core/EventManager';
import { ESkillType, GameEvent } from '../core/GameConst';
import { SuperRoleWeapon } from '../weapons/SuperRoleWeapon';
import { BaseSkill } from './BaseSkill';
import { skillMng } from './SkillManager';

/** Summons the next era's hero for a few seconds. */
export class SuperHeroSkill extends BaseSkill {
  protected readonly id = ESkillType.E_SuperHero;
  protected readonly item = null;

  override doSkillAct(): void {
    EventManager.instance.emit(GameEvent.SHAKE);
    super.doSkillAct();
    const seconds = this.getStoredValue();
    if (seconds > 0) skillMng.getSuperHeroNode()?.getComponent(SuperRoleWeapon)?.openAtk(seconds);
  }
}

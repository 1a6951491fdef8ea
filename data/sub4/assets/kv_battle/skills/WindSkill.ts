import { Logger } from '../../QoLibs/core/Logger';
import { ESkillType } from '../core/GameConst';
import { BaseSkill, SkillItem } from './BaseSkill';

/** Sends three gusts that knock back and damage all enemies who have come near. */
export class WindSkill extends BaseSkill {
  protected readonly id = ESkillType.E_Wind;
  protected readonly item = SkillItem.WIND;

  override doSkillAct(): void {
    Logger.debug('风技能使用', this.id, this.getSkillLv());
    super.doSkillAct();
    this.launchThree(650, 1.2);
    const share = this.getSkillCfgValue();
    this.scheduleOnce(() => {
      for (const enemy of this.livingEnemies()) {
        enemy.hitBack(0, 100, 1);
        enemy.attackedByPercent(share);
      }
    }, 0.2);
  }
}

import { Logger } from '../../QoLibs/core/Logger';
import { ESkillType } from '../core/GameConst';
import { BaseSkill, SkillItem } from './BaseSkill';

const RANGE_X = 300;

/** Sends three shock waves. The damage goes to the enemies near the cars at the moment of the cast. */
export class HitBallSkill extends BaseSkill {
  protected readonly id = ESkillType.E_HitBall;
  protected readonly item = SkillItem.HIT_BALL;

  override doSkillAct(): void {
    Logger.debug('冲击波技能使用');
    super.doSkillAct();
    this.launchThree(180, 0.5);
    const { x } = this.getCarWPos();
    const share = this.getSkillCfgValue();
    const near = this.livingEnemies().filter((enemy) => Math.abs(enemy.node.worldX - x) < RANGE_X);
    for (const enemy of near.reverse()) enemy.attackedByPercent(share);
  }
}

import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { sumOfCars } from '../convoy/weaponCars';
import { ESkillType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { BaseSkill, SkillItem } from './BaseSkill';
import { ESkillValueEff } from './ESkillValueEff';

/** Blows up all weapon pieces: the blast knocks the enemies back, and part of the pieces' price is refunded. */
export class ExplosionSkill extends BaseSkill {
  protected readonly id = ESkillType.E_Explosion;
  protected readonly item = SkillItem.EXPLOSION;

  override doSkillAct(): void {
    Logger.debug('自爆技能使用', this.id, this.getSkillLv());
    super.doSkillAct();
    const enegeValue = this.getSkillAttrValue(ESkillValueEff.ENERGY_PERCENT);
    const spent = sumOfCars((car) => car.getTotalEnergy());
    const refund = (spent * enegeValue) / 100;
    Logger.debug('自爆技能 销毁总能量 回收比例 回收值', spent, enegeValue, refund);
    gameMgr.foodNum += refund;
    EventManager.instance.emit(GameEvent.SKILL_EXPLOSION_WEAPONS, { enegeValue });
    EventManager.instance.emit(GameEvent.SHAKE);
    this.launchThree(0, 1.5, 1);
    this.scheduleOnce(() => this.blast(), 0.05);
  }

  private blast(): void {
    const share = this.getSkillAttrValue(ESkillValueEff.HP_PERCENT) / 100;
    const nearestFirst = this.livingEnemies().sort((a, b) => a.node.x - b.node.x);
    for (const enemy of nearestFirst) enemy.hitBack(0, 140, 1);
    for (const enemy of nearestFirst) enemy.attackedByPercent(share);
    EventManager.instance.emit(GameEvent.BATTLE_HERO_DIE);
  }
}

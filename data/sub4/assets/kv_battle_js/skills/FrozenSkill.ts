import { ESkillType } from '../core/GameConst';
import { BaseFollowEff } from '../effects/BaseFollowEff';
import { BaseSkill, SkillItem } from './BaseSkill';

/** The ice breaks this long before the enemy moves again. */
const THAW_SECONDS = 0.2;
/** A boss is large by his figure, not by the scale of his node. */
const BOSS_ICE_SCALE = 2.3;

/** Freezes every enemy on the screen. */
export class FrozenSkill extends BaseSkill {
  protected readonly _skillId = ESkillType.E_Frozen;
  protected readonly item = SkillItem.FROZEN;

  override doSkillAct(): void {
    super.doSkillAct();
    const seconds = this.getStoredValue();
    if (seconds <= 0) return;
    for (const enemy of this.livingEnemies()) {
      enemy.frozen(seconds);
      const ice = this.placeItem(0, 0)?.requireComponent(BaseFollowEff);
      if (!ice) continue;
      ice.init(true, true, enemy);
      ice.setLifeTime(seconds - THAW_SECONDS);
      ice.node.scale = enemy.node.scale * (enemy.isBoss() ? BOSS_ICE_SCALE : 1);
      if (enemy.isBoss()) ice.setOffset(50, 50);
    }
  }
}

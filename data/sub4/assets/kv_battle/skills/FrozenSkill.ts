import type { Node } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { BattleStatus, ESkillType, GameEvent } from '../core/GameConst';
import { gameNodePool } from '../core/GameNodePool';
import { higherFirst } from '../core/lanes';
import { layerMgr } from '../core/LayerHelper';
import { BaseFollowEff } from '../effects/BaseFollowEff';
import { BaseSkill, SkillItem } from './BaseSkill';

/** The ice breaks this long before the enemy moves again. */
const THAW_SECONDS = 0.2;
export const BOSS_ICE_OFFSET = { x: 50, y: 50 };

/** Freezes every enemy who has come near: on a phone all on the screen, and those about to come. */
export class FrozenSkill extends BaseSkill {
  protected readonly id = ESkillType.E_Frozen;
  protected readonly item = SkillItem.FROZEN;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_STATUS, this.breakIce);
  }

  override doSkillAct(): void {
    Logger.debug('冰冻技能使用');
    super.doSkillAct();
    const seconds = this.getStoredValue();
    const enemies = this.livingEnemies();
    Logger.debug('enemys.length ::', enemies.length);
    if (seconds <= 0) return;
    const pile: Node[] = [];
    for (const enemy of enemies) {
      enemy.frozen(seconds);
      const ice = gameNodePool.take(this.item, BaseFollowEff);
      if (!ice) continue;
      // In the enemy's lane, so that the fortress's gate hides both or neither.
      ice.node.parent = enemy.node.parent;
      ice.init(true, true, true, enemy);
      ice.setLifeTime(seconds - THAW_SECONDS);
      ice.node.scale = enemy.node.scale;
      for (const block of ice.node.children) block.active = (block.name === 'bossBlock') === enemy.isBoss();
      if (enemy.isBoss()) ice.setOffset(BOSS_ICE_OFFSET.x, BOSS_ICE_OFFSET.y);
      pile.push(ice.node);
    }
    // By `zIndex`, which the lanes' sorting leaves alone: a frozen pile still sinks, and its blocks would change places.
    pile.sort(higherFirst);
    for (const [place, block] of pile.entries()) block.zIndex = place + 1;
  }

  /** After a loss all enemies run on at once. */
  private breakIce(status: BattleStatus): void {
    if (status !== BattleStatus.LOST) return;
    const followers = layerMgr.node.getComponentsInChildren(BaseFollowEff);
    for (const ice of followers) if (ice.node.name === this.item) ice.recoverEffect();
  }
}

import { ESkillType } from '../../kv_battle/core/GameConst';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { isBurningEra, PoolKey, weaponNeedNodes } from '../../kv_battle/core/poolKeys';
import type { Theme } from '../../kv_res/theme/themeNames';
import type { HeroInfo } from '../../QoC/rows/battleRows';
import { stageId } from '../../QoC/rows/ids';
import { userData } from '../../QoC/UserData';

/**
 * The pool keys under "entity/" for a whole convoy: its weapons, its hero, the skill's second hero, and the era's
 * marks.
 */
export function convoyNeedNodes(weapons: readonly HeroInfo[], roleId: number, theme: Theme): PoolKey[] {
  return [
    ...weapons.flatMap(weaponNeedNodes),
    ...gameNodePool.roleNeedNodes(roleId),
    ...(userData.hasSkill(ESkillType.E_SuperHero) ? gameNodePool.roleNeedNodes(userData.getNextHeroId()) : []),
    PoolKey.shotStop(stageId(theme.timeline, theme.era)),
    ...(isBurningEra(theme.timeline, theme.era) ? [PoolKey.burning(theme.era)] : []),
  ];
}

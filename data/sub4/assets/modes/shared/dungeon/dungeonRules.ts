// What the rules of both dungeons share.
import type { BattleRules, BattleSetup } from '../../../kv_battle/core/BattleRules';
import { AnimNode } from '../../../kv_battle/core/GameConst';
import { sumCardBonuses } from '../../../kv_battle/core/loadout';
import { userData } from '../../../QoC/UserData';
import { Logger } from '../../../QoLibs/core/Logger';
import { commonRules, USUAL_JUMPS } from '../commonRules';

/** The keys under "anim/" that a dungeon pools. */
export const DUNGEON_ANIMATIONS: readonly AnimNode[] = [
  AnimNode.CAR_SHOW,
  AnimNode.CAR_HIDE,
  AnimNode.WEAPON_SHOW,
  AnimNode.WEAPON_HIDE,
  AnimNode.INCOME_COIN,
  AnimNode.ENEMY_HORDES,
];

/** `name` is the title in the top bar. */
export function dungeonRules(name: string): Omit<BattleRules, 'setup' | 'pools'> {
  Logger.log('初始化副本战场数据');
  return {
    ...commonRules(),
    title: { name, level: userData.selectDungeonLv },
    fastPlay: false,
    dropsCoins: false,
    jumps: { ...USUAL_JUMPS, gap: [1, 2.5] },
  };
}

/** For `setup`: the player's cards, and the energy of the dungeon's row. */
export function dungeonLoadout({ speed, baseEnergy }: { speed: number; baseEnergy: number }) {
  const bonuses = sumCardBonuses();
  const ticksPerSecond = userData.GMdungeonEnegenLv > 0 ? userData.GMdungeonEnegenLv : speed;
  const foodSpeed = 1 / (ticksPerSecond + bonuses.extraFoodSpeed);
  return { ...bonuses, baseEnergy, foodSpeed, foodQuantum: 1 } satisfies BattleSetup;
}

import { GameConfig } from '../../QoC/GameConfig';
import { CardStatType } from '../../QoC/rows/itemRows';
import { userData } from '../../QoC/UserData';

const BONUS_NAMES: Readonly<Partial<Record<number, string>>> = {
  [CardStatType.WEAPON_ATTACK]: '全部武器伤害',
  [CardStatType.WEAPON_HP]: '全部武器生命',
  [CardStatType.ROLE_HP]: '角色生命',
  [CardStatType.FOOD_SPEED]: '食物生产速度',
  [CardStatType.COIN]: '金币获取速度',
};

export const bonusName = (statsType: number): string => BONUS_NAMES[statsType] ?? '';

/** A fraction as whole per cent, rounded up. `toFixed` drops the floating-point error that would turn 0.07 into 8. */
export const wholePercent = (fraction = 0): number => Math.ceil(Number((100 * fraction).toFixed(6)));

/** The total per cent of all owned cards for each kind of bonus that the player has, sorted by kind. */
export function totalBonuses(): [statsType: number, percent: number][] {
  const sums = new Map<number, number>();
  for (const id of Object.keys(userData.cards).map(Number)) {
    for (const { statsType, statsNum } of GameConfig.getCardAllInfo(id)) {
      sums.set(statsType, (sums.get(statsType) ?? 0) + wholePercent(statsNum[userData.getCardLevel(id) - 1]));
    }
  }
  return [...sums].sort(([a], [b]) => a - b);
}

// What the battle set-ups read from the player's data: card bonuses and weapons.
import { GameConfig } from '../../QoC/GameConfig';
import type { HeroInfo } from '../../QoC/rows/battleRows';
import { CardStatType } from '../../QoC/rows/itemRows';
import { userData } from '../../QoC/UserData';

export type CardBonuses = ReturnType<typeof sumCardBonuses>;

/** The bonuses of the player's cards, as fractions (`extraFoodSpeed`: ticks per second). */
export function sumCardBonuses() {
  const sum = (statsType: CardStatType) =>
    Object.keys(userData.cards)
      .flatMap((id) => GameConfig.getCardAllInfo(Number(id)))
      .filter((row) => row.statsType === statsType)
      .reduce((total, row) => total + (row.statsNum[userData.getCardLevel(row.id) - 1] ?? 0), 0);
  return {
    extraDamage: sum(CardStatType.WEAPON_ATTACK),
    extraHp: sum(CardStatType.WEAPON_HP),
    extraRoleHp: sum(CardStatType.ROLE_HP),
    extraFoodSpeed: sum(CardStatType.FOOD_SPEED),
    extraCoin: sum(CardStatType.COIN),
  };
}

/** The player's unlocked weapons, in the order of the cars. */
export function unlockedWeapons(): HeroInfo[] {
  return userData.heroList
    .filter((id) => userData.unlockHeroList.includes(id))
    .flatMap((id) => GameConfig.getHeroInfo(id) ?? []);
}

import { GameConfig } from '../../QoC/GameConfig';
import type { BattleInfo, HeroInfo, RoleInfo } from '../../QoC/rows/battleRows';
import { CardStatType } from '../../QoC/rows/itemRows';
import { userData } from '../../QoC/UserData';

/** Prefabs of one folder of the battle bundle, and how many of each are made in advance. */
export interface PoolList {
  folder: string;
  keys: readonly string[];
  spare: number;
}

/** What the player's cards add, as fractions (food: ticks per second). */
export interface CardBonuses {
  extraDamage: number;
  extraHp: number;
  extraRoleHp: number;
  extraFoodSpeed: number;
  extraCoin: number;
}

/** All that a kind of battle reads from the player and the tables before it begins. */
export interface BattleSetup {
  battleInfo: BattleInfo;
  roleInfo: RoleInfo;
  /** The weapons, in the order of the cars. */
  heroList: HeroInfo[];
  enemySum: number;
  bonuses: CardBonuses;
  /** Seconds between two ticks, and the food that each brings. */
  foodSpeed: number;
  foodQuantum: number;
  /** Picture folders that must be there when the curtain opens. */
  artFolders: readonly string[];
  pools: readonly PoolList[];
}

export function sumCardBonuses(): CardBonuses {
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

export function unlockedWeapons(): HeroInfo[] {
  return userData.heroList
    .filter((id) => userData.unlockHeroList.includes(id))
    .flatMap((id) => GameConfig.getHeroInfo(id) ?? []);
}

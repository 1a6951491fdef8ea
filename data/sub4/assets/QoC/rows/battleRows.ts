import type { RewardType } from '../enums/RewardType';

// Times are seconds, distances design pixels.

/** `count` enemies, `gap` seconds apart; `[0, 0, gap]` is a pause. */
export type WaveRow = readonly [enemyId: number, count: number, gap: number];
/** A factor by level, as points from level 0 up; `rateAt` interpolates between and beyond them. */
export type RateList = readonly (readonly [level: number, factor: number])[];
/** One value for each of a level's three reward boxes. */
export type ByBox = Readonly<Record<number | string, number>>;

/** A level of the main line. */
export interface BattleInfo {
  readonly timeline: number;
  readonly level: number;
  readonly distance: number;
  /** Hit points of the enemy house. */
  readonly hp: number;
  readonly initRule: readonly WaveRow[];
  /** Played in a loop after `initRule`. */
  readonly rule?: readonly WaveRow[];
  /** Seconds of waves that are played ahead, so that enemies are on the road when the battle starts. */
  readonly initTime: number;
  /** The wave row that is the horde, counted from 1. */
  readonly round: number;
  readonly speedTime: number;
  readonly accelerationSpeed: number;
  /** Reward of the boxes 1 to 3. */
  readonly rewardNum: ByBox;
  /** Kills that fill the boxes 1 to 3. */
  readonly conditionNum: ByBox;
  /** The best weapon order. */
  readonly sequence?: readonly number[];
  /** A player who loses with a lower energy level is advised to upgrade. */
  readonly energyLevel: number;
  readonly failTips?: string;
  /** Coin base of the drop mode's reward. */
  readonly rewardCoin: number;
  readonly bossId: number;
  /** The boss comes this many wave rows after the first row that was not played ahead. */
  readonly bossNum: number;
  /** Factor on the boss's hit points and attack: one boss serves several levels. */
  readonly bossCorrections?: number;
  /** Coins that the boss drops. */
  readonly coinReward: number;
  /** The spawn numbers of the enemies that carry energy; `energyNum` has the amounts. */
  readonly seniorNum: readonly number[];
  readonly energyNum: readonly number[];

  // Not used by any screen yet: columns of a server's table.
  readonly incomeRate: number;
  readonly rewardType: RewardType;
}

/** The hero of an era. */
export interface RoleInfo {
  readonly id: number;
  readonly timeline: number;
  readonly era: number;
  /** 1 melee, 2 ranged. */
  readonly type: 1 | 2;
  readonly damage: number;
  /** Seconds between attacks. */
  readonly attackSpeed: number;
  readonly attackRange: number;
  readonly hp: number;
  readonly hpRate: RateList;
  readonly price: number;
  readonly priceRate: RateList;
  readonly runSpeed: number;
  readonly baseEnergy: number;
  readonly attackSound?: string;
}

/** A car weapon. (The tables call weapons heroes, and heroes roles.) */
export interface HeroInfo {
  readonly id: number;
  readonly timeline: number;
  readonly era: number;
  /** 1 melee, 2 gun, 3 lobber. */
  readonly type: 1 | 2 | 3;
  readonly damage: number;
  /** Hit points of one piece. */
  readonly hp: number;
  readonly unlockCoin: number;
  /** Energy that one piece costs. */
  readonly food: number;
  /** Seconds between attacks. */
  readonly attackSpeed: number;
  readonly attackRange: number;
  /** The splash's width and height, and the share of the damage that it deals. */
  readonly dispatchWidth: number;
  readonly dispatchHeight: number;
  readonly damageDispatch: number;
  readonly flightSpeed: number;
  /** Targets per attack; 0 or absent counts as 1. */
  readonly attackNumber?: number;

  // Not used by any screen yet: columns of a server's table.
  readonly name: string;
}

/** A lane enemy or a boss. */
export interface EnemyInfo {
  readonly id: number;
  readonly timeline: number;
  readonly level: number;
  /** 1 melee, 2 ranged. */
  readonly type: 1 | 2;
  readonly damage: number;
  readonly hp: number;
  /** Coins for the kill. */
  readonly income: number;
  /** Seconds between attacks. */
  readonly attackSpeed: number;
  readonly attackRange: number;
  readonly runSpeed: readonly [min: number, max: number];
  readonly attackSound: string;
}

/** Energy production of an era. ("Food" is the tables' word for energy.) */
export interface FoodInfo {
  readonly timeline: number;
  readonly era: number;
  /** Production steps per second at level 0, and what each level adds. */
  readonly speed: number;
  readonly speedAdd: number;
  /** Energy per production step. */
  readonly quantum: number;
  readonly price: number;
  readonly priceRate: RateList;
}

/** One upgrade level; `price` is the cost of upgrading to this level. */
export interface FoodLevelInfo {
  readonly speed: number;
  readonly quantum: number;
  readonly price: number;
}

export interface RoleLevelInfo {
  readonly hp: number;
  readonly price: number;
}

/** A crate of weapon pieces, offered to a player who is stuck. */
export interface SupplyInfo {
  readonly id: number;
  readonly timeline: number;
  readonly era: number;
  readonly level: number;
  /** The supply is offered from this attempt at the level on. */
  readonly count: number;
  /** Seconds into the battle at which the crate appears. */
  readonly time: number;
  readonly weaponId: number;
  readonly num: number;
  /** 1: costs a rewarded video. */
  readonly ad: 0 | 1;
  readonly title: string;
  readonly content: string;
}

import type { DailyTaskType } from '../enums/DailyTaskType';
import type { FuncOpenType } from '../enums/FuncType';
import type { RewardType } from '../enums/RewardType';

/** The config's single values. */
export interface BasicInfo {
  readonly wheelSpeed: number;
  /** Run speed lost for each enemy that blocks the convoy. */
  readonly hindSpeed: number;
  /** The coins paid for a battle that earned nothing. */
  readonly gameEndCoin: number;
  /** The battles that must be started before the result offers its video, and the video's coin factor. */
  readonly doubleCoinCount: number;
  readonly doubleCoinNum: number;
  readonly sliderReward?: number;
  readonly desktopReward?: number;
  readonly drawCardDiamond: number;
  readonly drawCardTenDiamond: number;
  readonly drawSkillSilver: number;
  readonly drawSkillTenSilver: number;
  /** Diamonds of the boss dungeon's first to sixth win. */
  readonly [modeReward: `modeReward${number}`]: number;
  /** Energy that an energy video grants for each energy level. */
  readonly food_coefficient: number;
  /**
   * If 0, energy videos do not count against the daily limit and are offered only in levels that grant an extra one.
   */
  readonly food_abtrest: number;
  /** The GM panel's access code. Every client receives it: it protects nothing. */
  readonly password: number;
  /** 0 hides the speed-up video. */
  readonly openSpeed?: number;
  /** 0 hides the upgrade page's offer to double the last income. */
  readonly openOutCoin?: number;
  /** The first fusion universe. */
  readonly fusionTimeline: number;

  // Not used by any screen yet: columns of a server's table.
  readonly diamondReward: number;
  readonly weaponCost1: number;
  readonly weaponCost2: number;
  readonly evolveCost: number;
  readonly circulate1: number;
  readonly circulate2: number;
  readonly goldTimeline: number;
  readonly lightenTimeline: number;
}

export interface EvolveAward {
  readonly rewardType?: RewardType;
  readonly rewardNum?: number;
}

/** An era. */
export interface EvolveInfo extends EvolveAward {
  readonly timeline: number;
  readonly era: number;
  readonly name: string;
  /** The table price of evolving into this era; `userData.getEvolveCoin` gives the real price. */
  readonly coin: number;
  /** Seconds of fast play that the speed-up video grants. */
  readonly speedTime: number;
  readonly copyWriting: string;

  // Not used by any screen yet: columns of a server's table.
  /** The id of the weapon whose picture represents the era. */
  readonly icon: number;
  readonly additionalEnergy: number;
}

export interface TimelineInfo {
  readonly timeline: number;
  readonly name?: string;
}

export interface FoodAdInfo {
  /** The energy videos per day, and the battle from which they are offered. */
  readonly sumTimes: number;
  readonly startCount: number;
  readonly baseFood: number;
}

export const FuncCondition = { BATTLES: 1, ERA: 2, LEVEL: 3 } as const;

/** The unlock rule of a home function. */
export interface FuncOpenInfo {
  /** The row's key again. A server may leave it out. */
  readonly id?: FuncOpenType;
  readonly conditionType: (typeof FuncCondition)[keyof typeof FuncCondition];
  /** Used only with the condition `ERA`. */
  readonly timeline: number;
  readonly conditionNum: number;
  /** The toast for a touch on the locked function. */
  readonly clickTip?: string;
}

export interface PartPosition {
  readonly x: number;
  readonly y: number;
}
export type WheelPart = `lunzi${1 | 2 | 3 | 4 | 21 | 22 | 31 | 32}`;
type ByEra<T> = readonly (readonly T[])[];
/** Where the car's ram and wheels sit, by `[timeline - 1][era - 1]`; null hides a wheel. */
export type StylePos = { readonly kuai: ByEra<PartPosition> } & Readonly<Record<WheelPart, ByEra<PartPosition | null>>>;

export interface StoreOfferInfo {
  /** 1: paid with a video. 2: a free gift on a timer. */
  readonly type: 1 | 2;
  /** Videos allowed a day, 0 for no limit. */
  readonly conditionNum: number;
  readonly rewardNum: number;
  readonly icon: number;
  /** Seconds between gifts. */
  readonly time: number;
}

export interface DailyTaskInfo {
  readonly conditionType: DailyTaskType;
  /** The weapon kind that counts; -1, 0 or none for any. */
  readonly unitType?: number;
  /** The target is drawn from `range1` up to, not including, `range2`; equal values give a fixed target. */
  readonly range1: number;
  readonly range2: number;
  readonly rewardNum: number;
  readonly desc: string;

  // Not used by any screen yet: columns of a server's table.
  readonly conditionNum: number;
  readonly formulaNum: number;
}

/** False for a retired row, whose range is 0: it is kept for the saved tasks that still have a reward to pay. */
export const isDrawable = ({ range2 }: DailyTaskInfo): boolean => range2 > 0;

export interface SignDayInfo {
  readonly rewardType: RewardType;
  readonly rewardNum: number;
  /** Quality 3 or 4 gives the day's card a special frame. */
  readonly qualiity?: 3 | 4;
}

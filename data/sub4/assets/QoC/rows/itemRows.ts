/** From the commonest to the rarest. */
export const CARD_QUALITY_ORDER = [1, 2, 3, 4] as const;
export type CardQuality = (typeof CARD_QUALITY_ORDER)[number];

/** What a card raises. */
export const CardStatType = { WEAPON_ATTACK: 1, WEAPON_HP: 2, ROLE_HP: 3, FOOD_SPEED: 4, COIN: 5 } as const;
export type CardStatType = (typeof CardStatType)[keyof typeof CardStatType];

/** A draw level: the draws needed to reach the next level, and the per cent chance of each quality. */
export type DrawCardRateInfo = { readonly level: number; readonly nextLevelNum: number } & Readonly<
  Record<`level${CardQuality}Rate`, number>
>;

/** One effect of a card; a card has up to three rows. */
export interface CardInfo {
  readonly id: number;
  readonly quality: CardQuality;
  readonly name: string;
  /** 1 if the time shop never offers the card. */
  readonly bye?: 1;
  readonly statsType: CardStatType;
  /** The bonus as a fraction, by level - 1. */
  readonly statsNum: readonly number[];
}

export interface CardCopywriting {
  readonly id: number;
  readonly copyWriting: string;
  /** Diamonds for one copy in the time shop. */
  readonly price: number;
}

/** Spare copies that raise a card or skill from `level` to the next; -1 at the top. */
export interface LevelStep {
  readonly level: number;
  readonly nextLevelNum: number;
}

export interface SkillCopywriting {
  /** The row's key again. A server may leave it out. */
  readonly id?: number;
  /** The universe and era from which the skill can be drawn, and its random weight. */
  readonly timeline: number;
  readonly era: number;
  readonly weight: number;
  /** "n1", "n2" stand for the values of `GameConfig.getSkillProperty`. */
  readonly copywriting: string;
}

/** What a skill's value measures. */
export const SkillValueKind = {
  KEEP_TIME: 1,
  HP_PERCENT: 2,
  ATK_PERCENT: 3,
  HURT_PERCENT: 4,
  ENERGY_PERCENT: 5,
} as const;
export type SkillValueKind = (typeof SkillValueKind)[keyof typeof SkillValueKind];

/** One value of a skill, in seconds or per cent, by level - 1. */
export interface SkillDetail {
  readonly id: number;
  readonly statsType: SkillValueKind;
  readonly statsNum: readonly number[];
}

/** A skill's first row is its main value; further rows of the same id are its other values. */
export interface SkillInfo extends SkillDetail {
  /** The display name. */
  readonly desc: string;
}

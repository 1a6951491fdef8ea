export const LevelBoxState = { LOCKED: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;
export type LevelBoxState = (typeof LevelBoxState)[keyof typeof LevelBoxState];

export const DailyTaskState = { RUNNING: 0, FINISHED: 1, RECEIVED: 2 } as const;
export type DailyTaskState = (typeof DailyTaskState)[keyof typeof DailyTaskState];

/** The state of a sign-in day. `VIDEO`: claimed once, and a video buys a second claim. */
export const SignDayState = { SIGN: 0, VIDEO: 1, FINISH: 2 } as const;
export type SignDayState = (typeof SignDayState)[keyof typeof SignDayState];

export interface DailyTaskVo {
  id: number;
  progress: number;
  total: number;
  state: DailyTaskState;
}

export interface TimeShopGift {
  /** One card id. */
  ids: number;
  num: number;
  /** When the gift was taken; 0 if it is still available. */
  lastByTime: number;
}

/** Counts or levels by id. */
export type Counts = Record<number | string, number>;
export type SignStates = Record<number | string, SignDayState>;

/** The record's daily keys with their values at the start of a day. */
export function newDay(now: number) {
  return {
    todayTime: now,
    foodAdSum: 0,
    dayBattleCount: 0,
    diamondAd: 0,
    storeDiamondAd: 0,
    dailyTasks: {} as Record<number | string, DailyTaskVo>,
    dungeonChallengeNum: { 1: 0, 2: 0, 3: 0 } as Counts,
    dungeonVideoNum: { 1: 0, 2: 0, 3: 0 } as Counts,
  };
}

/**
 * A new player's record, which also lists everything that the game saves. The keys are stored and sent as they are:
 * never rename one. Times are milliseconds on the game clock, 0 for never. Amounts can exceed 32 bits: use no bit
 * operators on them.
 */
export function newGameRecord(now: number) {
  return {
    ...newDay(now),
    dataVer: 1,

    // Currencies; a `Sum` is the total ever granted.
    coin: 0,
    coinSum: 0,
    diamond: 0,
    diamondSum: 0,
    silver: 0,
    silverSum: 0,
    gold: 0,

    /** The universe's number. Keeps counting through the chaos universes, unlike `userData.timeline`. */
    timeline: 1,
    era: 1,
    /** The highest playable level; an evolution resets it to 1. */
    level: 1,
    /** The highest level cleared in this universe. */
    passLevel: 0,
    gameCount: 0,
    gameStartCount: 0,
    levelBoxStates: {} as Record<number | string, LevelBoxState[]>,
    /** `FuncType` bits. */
    funcOpen: 0,
    /** Bit 2^id for each finished guide. */
    weakGuide: 0,
    /** The `FuncType` bits that battles have set and whose guide, if they have one, has not been followed yet. */
    funcGuide: 0,
    /** The era's three weapons, from the lowest car up. */
    heroList: [1, 2, 3],
    unlockHeroList: [1],
    foodSpeedLv: 0,
    roleHpLv: 0,
    foodEraSpeedLv: {} as Counts,
    unlockHeroFoodLv: {} as Counts,

    foodAdTime: 0,
    weaponSupplyId: 0,
    /** How often a supply was taken for a video, by the key "timeline_era_level". */
    useWeaponSupply: {} as Counts,
    /** 1 if the player watched a video early and so needs no tip about videos. */
    doDoubleVideo: 0,
    gameLevelCount: {} as Counts,
    gameLevelPass: {} as Counts,
    /** Battles finished on the highest playable level since that level was reached. */
    levelBattleCount: 0,
    eraBattleCount: 0,
    levelCoin: 0,

    /** Spare copies by card id, not counting the first copy. `skills` works the same way. */
    cards: {} as Counts,
    cardLevel: {} as Counts,
    drawCardLevel: 1,
    drawCardNum: 0,
    drawCardSum: 0,
    drawCount1: 0,
    drawCount10: 0,
    skills: {} as Counts,
    skillLevel: {} as Counts,
    useSkills: [0, 0, 0],

    storeFreeDiamondTime: 0,
    storeRefTime: 0,
    storeTimeGifts: [] as TimeShopGift[],
    sevenSignTime: 0,
    sevenSignState: { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0 } as SignStates,

    dungeonLevels: { 1: 1, 2: 1, 3: 1 } as Counts,
    dungeonCount: { 1: 0, 2: 0, 3: 0 } as Counts,
    bossDungeonLv: 1,
    bossDungeonWinTimes: 0,

    // Small modes. Before a `FreeTime` has come, an entry costs a video; a `LevelCount` holds the wins of each level.
    miniGameFreeTime: 0,
    sideGamePlayCount: 0,
    sideGameWinCount: 0,
    sideGameFreeTime: 0,
    sideGameGMMode: 0,
    sideGameLevelCount: {} as Counts,
    curSideGameLevel: 1,
    dfGamePlayCount: 0,
    dfGameFreeTime: 0,
    dfGameGMMode: 0,
    dfGameLevelCount: {} as Counts,
    curDfGameLevel: 1,
    dropGamePlayCount: 0,
    dropGameWinCount: 0,
    dropGameFreeTime: 0,
    dropGameGMMode: 0,
    dropGameLevelCount: {} as Counts,
    curDropGameLevel: 1,
    pullerGamePlayCount: 0,
    pullerGameWinCount: 0,
    pullerGameFreeTime: 0,
    /** Also chooses the gunner's and the bombard's level. */
    pullerGameGMMode: 0,
    pullerGameLevelCount: {} as Counts,
    curPullerGameLevel: 1,
    gunerGamePlayCount: 0,
    gunerGameWinCount: 0,
    gunerGameFreeTime: 0,
    gunerGameGMMode: 0,
    gunerGameLevelCount: {} as Counts,
    curGunerGameLevel: 1,
    waterGamePlayCount: 0,
    waterGameWinCount: 0,
    waterGameFreeTime: 0,
    waterGameGMMode: 0,
    waterGameLevelCount: {} as Counts,
    curWaterGameLevel: 0,
    bombardGamePlayCount: 0,
    bombardGameWinCount: 0,
    curBombardGameLevel: 1,
  };
}
export type GameRecord = ReturnType<typeof newGameRecord>;

/** The part of an operation's reply that `userData.takeOver` needs: the changed keys of the record, each whole. */
export interface RecordChange {
  readonly changed: Partial<GameRecord>;
}

/** A change whose key is chosen at run time. The compiler checks neither key nor value of a plain `{ [key]: value }`. */
export const changeOf = <Key extends keyof GameRecord>(key: Key, value: GameRecord[Key]): Partial<GameRecord> => ({
  [key]: value,
});

/** The keys of the record that hold a `T`. */
export type KeyHolding<T> = { [Key in keyof GameRecord]: GameRecord[Key] extends T ? Key : never }[keyof GameRecord];
export type ModeLevelKey = Extract<keyof GameRecord, `cur${string}GameLevel`>;
export type LevelWinsKey = Extract<keyof GameRecord, `${string}GameLevelCount`>;

export const lockedBoxes = (): LevelBoxState[] => [LevelBoxState.LOCKED, LevelBoxState.LOCKED, LevelBoxState.LOCKED];

export const hasGuideBit = (weakGuide: number, id: number): boolean => Math.floor(weakGuide / 2 ** id) % 2 === 1;

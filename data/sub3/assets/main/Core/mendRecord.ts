// Validates a loaded record, so that the game reads only values of the right type and range, whatever was stored.
import { GameData } from './GameData';

/** Returns the value, or its valid part, or undefined if none of it is valid. */
type Mend = (value: unknown) => unknown;

/** The latest moment that a `Date` can hold, in ms. */
const END_OF_TIME = 8.64e15;

const isMap = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const only =
  (isSound: (value: unknown) => boolean): Mend =>
  (value) =>
    isSound(value) ? value : undefined;
const between = (least: number, most: number) =>
  only((value) => typeof value === 'number' && value >= least && value <= most);
const whole =
  (least: number, most = Number.MAX_SAFE_INTEGER): Mend =>
  (value) =>
    Number.isInteger(value) ? between(least, most)(value) : undefined;

// A list or map loses only its damaged entries: the others are the player's progress.
const listOf =
  (mend: Mend): Mend =>
  (value) =>
    Array.isArray(value) ? value.map(mend).filter((entry) => entry !== undefined) : undefined;
const mapOf =
  (mend: Mend): Mend =>
  (value) => {
    if (!isMap(value)) return undefined;
    const entries = Object.entries(value).map(([key, entry]) => [key, mend(entry)] as const);
    return Object.fromEntries(entries.filter(([, entry]) => entry !== undefined));
  };
const recordOf = (fields: Record<string, Mend>) =>
  only((value) => isMap(value) && Object.entries(fields).every(([key, mend]) => mend(value[key]) !== undefined));

const flag = only((value) => typeof value === 'boolean');
const text = only((value) => typeof value === 'string');
const number = only(Number.isFinite);
const count = whole(0);
const moment = between(0, END_OF_TIME);
/** A tile skin or a background. One that only a later version has stays the player's: here the first one shows. */
const theme = whole(1);

/** The validator of each field. A field of `GameData` without one does not compile. */
const FIELDS: Record<keyof GameData, Mend> = {
  storedDate: moment,
  playerRankData: mapOf(number),
  mapFriend: mapOf(recordOf({ name: text, head: text, score: number, rankIdx: number })),
  life: count,
  life_time: moment,
  isMusicOn: flag,
  isSoundOn: flag,
  isRemoveAd: flag,
  isVibart: flag,
  isFirstPlay: flag,
  coin: count,
  curLevel: whole(1),
  resultCount: count,
  rewardLevel: count,
  star: count,
  heart: count,
  heartNotFullTime: moment,
  refreshCount: count,
  hintCount: count,
  addAiXinCount: count,
  addCheHuiCount: count,
  tileIndex: theme,
  bgIndex: theme,
  arrHasBgIndex: listOf(theme),
  arrHasTileIndex: listOf(theme),
  firstSignTime: moment,
  // Negative in records that were saved with the clock set back.
  signWeek: whole(Number.MIN_SAFE_INTEGER),
  arrSignDayInWeek: listOf(whole(0, 6)),
  dailyChallengeMap: mapOf(mapOf(listOf(whole(1, 31)))),
  dailyLevelMap: mapOf(whole(1)),
  levelRetry: count,
  hasClaimSideBar: flag,
  userInfo: recordOf({ nickName: text, avatarUrl: text }),
  todayGameShare: flag,
  firstTipFree: flag,
};

/** A missing or damaged field takes its default. Unknown keys stay, so that a newer version's record loses nothing. */
export function mendRecord(stored: object): GameData {
  const defaults = Object.entries(new GameData()) as [keyof GameData, unknown][];
  const fields = defaults.map(([key, fallback]) => [key, FIELDS[key](Reflect.get(stored, key)) ?? fallback]);
  return { ...stored, ...Object.fromEntries(fields) } as GameData;
}

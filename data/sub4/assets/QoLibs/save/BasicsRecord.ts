import { TypeUtil } from '../core/TypeUtil';

/** What is counted anew each day. */
export type DayCount = 'online' | 'shortcut' | 'sliderBar';

/** The framework's part of the player's record, with a new player's values. Times are milliseconds, 0 for never. */
export class BasicsRecord {
  /** Counters created on demand: "rv_" + position, "rv_sum_" + day, "online_" + day. */
  [counter: `rv_${string}` | `online_${string}`]: unknown;

  bgm_volume = 1;
  effect_volume = 1;
  vibrate_enable = true;
  follow_time = 0;
  shortcut_time = 0;
  favorite_guide_time = 0;
  rv_sum = 0;
  /** The reward names of the first videos watched. Older records hold one comma-separated string. */
  rv_list: string | string[] = '';
  rv_list_day: number[] = [];
  custom_ad_num = 0;
  today_num: Record<string, number | undefined> = {};
  online_day: number[] = [];
  /** When `today_num` was last reset. */
  sync_time = 0;
  push_id: string[] | null = null;
  push_open_time = 0;
  feed_time = 0;
}

/** What changes while the game is merely open: today's counters, the time online, and ads that show by themselves. */
const IDLE_KEYS = /^(today_num|sync_time|online_.+|custom_ad_num)$/;

/** Whether a save of `changes` comes from the player, and not from the game itself. */
export const isByPlayer = (changes: Partial<BasicsRecord>): boolean =>
  Object.keys(changes).some((key) => !IDLE_KEYS.test(key));

const { isAmount, isArray, isBoolean, isRecord, isString } = TypeUtil;

const isVolume = (saved: unknown) => isAmount(saved) && saved <= 1;
/** A day without a count is a hole in the array, which JSON stores as null. */
const isDayList = (saved: unknown) => isArray(saved) && saved.every((count) => count === null || isAmount(count));

/** Validators for the keys that are not plain amounts. */
const TESTS: Partial<Record<keyof BasicsRecord, (saved: unknown) => boolean>> = {
  bgm_volume: isVolume,
  effect_volume: isVolume,
  vibrate_enable: isBoolean,
  rv_list: (saved) => isString(saved) || isArray(saved),
  rv_list_day: isDayList,
  online_day: isDayList,
  today_num: isRecord,
  push_id: isArray,
};

/** Resets each damaged key to its default, and deletes damaged counters from `today_num`. */
export function repairBasics(record: BasicsRecord): void {
  for (const [key, fresh] of Object.entries(new BasicsRecord()) as [keyof BasicsRecord, unknown][]) {
    if (!(TESTS[key] ?? isAmount)(record[key])) Object.assign(record, { [key]: fresh });
  }
  for (const [name, count] of Object.entries(record.today_num)) if (!isAmount(count)) delete record.today_num[name];
}

/** The framework's part of the player's record, with a new player's values. Times are milliseconds, 0 for never. */
export class BasicsRecord {
  /** Also the counters that are made as they are needed: "rv_" + position, "rv_sum_" + day, "online_" + day. */
  [counter: string]: unknown;

  bgm_volume = 1;
  effect_volume = 1;
  vibrate_enable = true;
  follow_time = 0;
  shortcut_time = 0;
  favorite_guide_time = 0;
  rv_sum = 0;
  /** The purposes of the first videos watched; older records hold them as one text, joined by commas. */
  rv_list: string | string[] = '';
  rv_list_day: number[] = [];
  custom_ad_num = 0;
  today_num: Record<string, number | undefined> = {};
  online_day: number[] = [];
  /** When today's counters were started. */
  sync_time = 0;
  push_id: string[] | null = null;
  push_open_time = 0;
  feed_time = 0;
}

/** Gives every key whose saved value is of the wrong kind its new player's value. */
export function repairBasics(record: BasicsRecord): void {
  for (const [key, fresh] of Object.entries(new BasicsRecord())) {
    const saved = record[key];
    const isSound =
      key === 'rv_list' || key === 'push_id'
        ? Array.isArray(saved) || (key === 'rv_list' && typeof saved === 'string')
        : saved !== null && typeof saved === typeof fresh && Array.isArray(saved) === Array.isArray(fresh);
    if (!isSound) record[key] = fresh;
  }
}

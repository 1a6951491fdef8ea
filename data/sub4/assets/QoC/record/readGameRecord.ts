import { Logger } from '../../QoLibs/core/Logger';
import { TypeUtil } from '../../QoLibs/core/TypeUtil';
import { StringUtil } from '../../QoLibs/text/StringUtil';
import { ERAS, SLOTS } from '../rows/ids';
import { fitToTables } from './fitToTables';
import { type Counts, type GameRecord, type KeyHolding, newGameRecord } from './GameRecord';

const { isAmount, isRecord } = TypeUtil;

/** Whether `value` is a valid state of a box, a task or a sign-in day. */
const isState = (value: unknown) => value === 0 || value === 1 || value === 2;

type EntryTest = (entry: unknown) => boolean;
type AmountKey = KeyHolding<number | number[] | Counts>;

/**
 * Validators for all that is not a plain amount: for the value itself, or for each entry of a map or list. A key that
 * holds anything but numbers does not compile without one.
 */
const ENTRY_TESTS: Partial<Record<string, EntryTest>> = {
  levelBoxStates: (boxes) => Array.isArray(boxes) && boxes.length === SLOTS.length && boxes.every(isState),
  sevenSignState: isState,
  dailyTasks: (task) => isRecord(task) && [task.id, task.progress, task.total].every(isAmount) && isState(task.state),
  storeTimeGifts: (gift) => isRecord(gift) && [gift.ids, gift.num, gift.lastByTime].every(isAmount),
} satisfies Partial<Record<AmountKey, EntryTest>> & Record<Exclude<keyof GameRecord, AmountKey>, EntryTest>;

export const clampStage = (value: number): number => Math.min(ERAS, Math.max(1, Math.floor(value)));

const whole = (value: unknown) => (typeof value === 'number' ? Math.floor(value) : value);

/**
 * Returns `saved` if it has the shape of `fresh`, else undefined. A map keeps its valid entries and gets missing ones
 * from `fresh`.
 */
function readValue(key: string, saved: unknown, fresh: unknown): unknown {
  const isEntry = ENTRY_TESTS[key] ?? isAmount;
  if (Array.isArray(fresh)) {
    const fits = Array.isArray(saved) && saved.every(isEntry) && saved.length >= fresh.length;
    return fits ? saved.map(whole) : undefined;
  }
  if (isRecord(fresh)) {
    if (!isRecord(saved)) return undefined;
    const sound = Object.entries(saved).filter(([, entry]) => isEntry(entry));
    return { ...fresh, ...Object.fromEntries(sound.map(([id, entry]) => [id, whole(entry)])) };
  }
  return isEntry(saved) ? whole(saved) : undefined;
}

/**
 * Builds a complete, valid record from whatever was downloaded; the record is validated nowhere else. A missing or
 * damaged key gets its new-player value, so that one bad value never costs the whole account. The result shares no
 * objects with `saved`. Call `GameConfig.init` first.
 */
export function readGameRecord(saved: unknown, now: number): GameRecord {
  const record = newGameRecord(now);
  for (const [key, fresh] of Object.entries(record)) {
    if (!isRecord(saved) || saved[key] === undefined) continue;
    const value = readValue(key, saved[key], fresh);
    if (value === undefined) Logger.warn('存档数据异常, 已重置:', key);
    else Object.assign(record, { [key]: StringUtil.copyObj(value) });
  }
  fitToTables(record);
  return record;
}

import { Logger } from '../../QoLibs/core/Logger';
import { TypeUtil } from '../../QoLibs/core/TypeUtil';
import { StringUtil } from '../../QoLibs/text/StringUtil';
import { ERAS, SLOTS } from '../rows/ids';
import { fitToTables } from './fitToTables';
import { type GameRecord, newGameRecord } from './GameRecord';

const { isAmount, isRecord } = TypeUtil;

/** Of a box, a task or a day of the sign-in. */
const isState = (value: unknown) => value === 0 || value === 1 || value === 2;

/** What the entries of a map or list look like, where they are not plain amounts. */
const ENTRY_TESTS: Partial<Record<string, (entry: unknown) => boolean>> = {
  levelBoxStates: (boxes) => Array.isArray(boxes) && boxes.length === SLOTS.length && boxes.every(isState),
  sevenSignState: isState,
  dailyTasks: (task) => isRecord(task) && [task.id, task.progress, task.total].every(isAmount) && isState(task.state),
  storeTimeGifts: (gift) => isRecord(gift) && [gift.ids, gift.num, gift.lastByTime].every(isAmount),
};

export const clampStage = (value: number): number => Math.min(ERAS, Math.max(1, Math.floor(value)));

const whole = (value: unknown) => (typeof value === 'number' ? Math.floor(value) : value);

/** `saved` if it has the shape of `fresh`, else undefined. A map keeps its sound entries and gains its missing ones. */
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
  return isAmount(saved) ? whole(saved) : undefined;
}

/**
 * The one check of the record: a whole and sound one out of whatever was downloaded. A key that is missing or damaged
 * takes its new-player value, so that one bad value costs that value and not the account. The result shares nothing
 * with `saved`. The tables must be there.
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

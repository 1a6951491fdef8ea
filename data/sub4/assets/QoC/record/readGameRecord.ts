import { Logger } from '../../QoLibs/core/Logger';
import { StringUtil } from '../../QoLibs/text/StringUtil';
import { ERAS, SLOTS } from '../rows/ids';
import { type GameRecord, newGameRecord } from './GameRecord';

const isMap = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isAmount = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value) && value >= 0;
const isAmountList = (value: unknown): value is number[] => Array.isArray(value) && value.every(isAmount);
const isTriple = (value: unknown) => isAmountList(value) && value.length === SLOTS.length;

/** What the entries of a map or list look like, where they are not plain amounts. */
const ENTRY_TESTS: Partial<Record<string, (entry: unknown) => boolean>> = {
  levelBoxStates: isTriple,
  dailyTasks: isMap,
  storeTimeGifts: isMap,
};

export const clampStage = (value: number): number => Math.min(ERAS, Math.max(1, Math.floor(value)));

/** `saved` if it has the shape of `fresh`, else undefined. A map keeps its sound entries and gains its missing ones. */
function readValue(key: string, saved: unknown, fresh: unknown): unknown {
  const isEntry = ENTRY_TESTS[key] ?? isAmount;
  if (Array.isArray(fresh)) {
    const fits = Array.isArray(saved) && saved.every(isEntry) && saved.length >= fresh.length;
    return fits ? saved : undefined;
  }
  if (isMap(fresh)) {
    if (!isMap(saved)) return undefined;
    return { ...fresh, ...Object.fromEntries(Object.entries(saved).filter(([, entry]) => isEntry(entry))) };
  }
  return isAmount(saved) ? saved : undefined;
}

/**
 * A whole record out of whatever was downloaded. A key that is missing or damaged takes its new-player value, so that
 * one bad value costs that value and not the account. The result shares nothing with `saved`.
 */
export function readGameRecord(saved: unknown, now: number): GameRecord {
  const record = newGameRecord(now);
  if (!isMap(saved)) return record;
  for (const [key, fresh] of Object.entries(record)) {
    if (saved[key] === undefined) continue;
    const value = readValue(key, saved[key], fresh);
    if (value === undefined) Logger.warn('存档数据异常, 已重置:', key);
    else Object.assign(record, { [key]: StringUtil.copyObj(value) });
  }
  record.timeline = Math.max(1, Math.floor(record.timeline));
  record.era = clampStage(record.era);
  record.level = clampStage(record.level);
  return record;
}

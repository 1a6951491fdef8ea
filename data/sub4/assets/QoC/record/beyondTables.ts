import { TypeUtil } from '../../QoLibs/core/TypeUtil';
import { tableLevels } from './fitToTables';
import type { Counts, GameRecord } from './GameRecord';

const BY_ID = ['cards', 'cardLevel', 'skills', 'skillLevel', 'dungeonLevels'] as const;
export type BeyondTables = Partial<Record<keyof GameRecord, number | Counts>>;

const isMore = (saved: unknown, known = -1): saved is number => TypeUtil.isAmount(saved) && Math.floor(saved) > known;

/**
 * The saved items and levels that `record` lacks, because the tables at hand know none so high. They stay in the archive:
 * the next start may have the right tables again.
 */
export function beyondTables(saved: unknown, record: GameRecord): BeyondTables {
  const beyond: BeyondTables = {};
  if (!TypeUtil.isRecord(saved)) return beyond;
  for (const key of Object.keys(tableLevels()) as (keyof ReturnType<typeof tableLevels>)[]) {
    const level = saved[key];
    if (isMore(level, record[key])) beyond[key] = level;
  }
  for (const key of BY_ID) {
    const items = Object.entries(TypeUtil.isRecord(saved[key]) ? saved[key] : {});
    beyond[key] = Object.fromEntries(items.filter(([id, count]) => isMore(count, record[key][id]))) as Counts;
  }
  return beyond;
}

/** The changes as they are to be saved. */
export const withBeyond = (changes: Partial<GameRecord>, beyond: BeyondTables): Partial<GameRecord> =>
  Object.fromEntries(
    Object.entries(changes).map(([key, value]) => {
      const more = beyond[key as keyof GameRecord];
      return [key, TypeUtil.isObject(more) ? { ...(value as Counts), ...more } : (more ?? value)];
    }),
  );

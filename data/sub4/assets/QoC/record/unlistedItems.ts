import { TypeUtil } from '../../QoLibs/core/TypeUtil';
import type { Counts, GameRecord } from './GameRecord';

const ITEM_KEYS = ['cards', 'cardLevel', 'skills', 'skillLevel'] as const;
export type UnlistedItems = Partial<Record<keyof GameRecord, Counts>>;

/**
 * The saved cards and skills that `record` lacks, because the config has no row for them. They stay in the archive: the
 * next config may have the row again.
 */
export function unlistedItems(saved: unknown, record: GameRecord): UnlistedItems {
  const unlisted: UnlistedItems = {};
  for (const key of ITEM_KEYS) {
    const items = TypeUtil.isRecord(saved) ? saved[key] : null;
    if (!TypeUtil.isRecord(items)) continue;
    const left = Object.entries(items).filter(([id, count]) => TypeUtil.isAmount(count) && !(id in record[key]));
    if (left.length > 0) unlisted[key] = Object.fromEntries(left) as Counts;
  }
  return unlisted;
}

/** The changes as they are to be saved. */
export const withUnlisted = (changes: Partial<GameRecord>, unlisted: UnlistedItems): Partial<GameRecord> =>
  Object.fromEntries(
    Object.entries(changes).map(([key, value]) => {
      const items = unlisted[key as keyof GameRecord];
      return [key, items ? { ...items, ...(value as Counts) } : value];
    }),
  );

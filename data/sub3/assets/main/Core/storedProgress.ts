import { livesFullAt } from './lives';
import { mendRecord } from './mendRecord';
import { page } from './page';

/** The fields that a page changes without the player: by its clocks, or just by opening. */
const IDLE_FIELDS = new Set(['life', 'life_time', 'heartNotFullTime', 'storedDate', 'todayGameShare', 'firstSignTime']);

/** What the player has done, by the stored record, as a text to compare. Null if no record can be read. */
export function storedProgress(key: string): string | null {
  try {
    const record = mendRecord(JSON.parse(page.store.getItem(key) ?? '') as object);
    const fields = Object.entries(record).filter(([name]) => !IDLE_FIELDS.has(name));
    return JSON.stringify([livesFullAt(record), fields]);
  } catch {
    return null;
  }
}

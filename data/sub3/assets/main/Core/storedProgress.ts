import { livesFullAt } from './lives';
import { mendRecord } from './mendRecord';
import { page } from './page';

/** The fields that change without the player's doing: by timers, or just by opening the page. */
const IDLE_FIELDS = new Set(['life', 'life_time', 'heartNotFullTime', 'storedDate', 'todayGameShare', 'firstSignTime']);

/** The player's stored progress as a text, to compare with another page's. Null if no record can be read. */
export function storedProgress(key: string): string | null {
  try {
    const record = mendRecord(JSON.parse(page.store.getItem(key) ?? '') as object);
    const fields = Object.entries(record).filter(([name]) => !IDLE_FIELDS.has(name));
    return JSON.stringify([livesFullAt(record), fields]);
  } catch {
    return null;
  }
}

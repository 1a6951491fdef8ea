import { VarnManage } from '../SDK/varn/VarnManage';
import { GameData } from './GameData';
import { page } from './page';
import { trackChanges } from './trackChanges';

const SAVE_PERIOD = 10;
/** "", "{}" and "null" are no record. */
const SHORTEST_RECORD = 6;
/** The counters that play cannot go on without, each with its least value. */
const COUNTERS = { curLevel: 1, life: 0, levelRetry: 0, hintCount: 0, refreshCount: 0 } as const;

/** Loads the saved record, notices its changes and is the only one to write it. */
export class LocalManage {
  readonly dataKey = 'Tovalink';
  gameData: GameData | null = null;
  hasDataUp = false;
  /** Frame time gathered towards the next timed save. */
  cdTime = 0;

  /** `onLoaded` may run before the constructor returns. */
  constructor(private readonly onLoaded: (record: GameData) => void) {
    this.init();
  }

  init(): void {
    this.getItem(this.dataKey, (stored) => {
      this.gameData = trackChanges(withDefaults(stored), () => (this.hasDataUp = true));
      this.onLoaded(this.gameData);
    });
  }

  getItem(key: string, callback: (record: object) => void): void {
    const stored = readRecord(key);
    if (stored) callback(stored);
    else VarnManage.getUserData((cloud) => callback(cloud ?? {}));
  }

  setItem(record: GameData): void {
    try {
      page.store.setItem(this.dataKey, JSON.stringify(record));
    } catch (error) {
      console.error('The record could not be saved; trying again later', error);
      this.hasDataUp = true;
    }
  }

  savaData(): void {
    if (!this.gameData) return;
    this.setItem(this.gameData);
    VarnManage.setUserData(this.gameData);
  }

  /** From now on the defaults are saved; the running game keeps its old values. */
  restData(): void {
    this.gameData = new GameData();
  }

  update(dt: number): void {
    if (this.cdTime < SAVE_PERIOD) this.cdTime += dt;
    else if (this.hasDataUp) {
      this.cdTime = 0;
      this.hasDataUp = false;
      this.savaData();
    }
  }
}

function readRecord(key: string): object | null {
  try {
    const text = page.store.getItem(key);
    if (text === null || text.length < SHORTEST_RECORD) return null;
    const record: unknown = JSON.parse(text);
    if (typeof record === 'object' && !Array.isArray(record)) return record;
    console.error('The saved record is not an object; starting afresh');
  } catch (error) {
    console.error('The saved record could not be read; starting afresh', error);
  }
  return null;
}

/** Keys that this version does not know stay, so that a newer version's record loses nothing. */
function withDefaults(stored: object): GameData {
  const defaults = new GameData();
  for (const [key, value] of Object.entries(defaults)) if (!Object.hasOwn(stored, key)) Reflect.set(stored, key, value);
  const record = stored as GameData;
  for (const key of Object.keys(COUNTERS) as (keyof typeof COUNTERS)[]) {
    // Null counts as 0 in every sum, which is harmless for all but the level.
    const count = record[key] ?? 0;
    if (!Number.isInteger(count) || count < COUNTERS[key]) record[key] = defaults[key];
  }
  return record;
}

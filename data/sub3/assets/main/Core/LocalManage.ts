import { SaveGuard } from '#engine';
import { GameData } from './GameData';
import { mendRecord } from './mendRecord';
import { page } from './page';
import { showTip } from './showTip';
import { storedProgress } from './storedProgress';
import { trackChanges } from './trackChanges';

const SAVE_PERIOD = 10;
/** Shorter stored texts ("", "{}", "null") count as no record. */
const SHORTEST_RECORD = 6;

/** The record's copy outside the device. */
interface RecordCopy {
  /** Calls back with the record to play with: the local one or the copy. */
  choose(local: object | null, callback: (record: object) => void): void;
  upload(record: GameData, isOnDevice: boolean): void;
}

declare module './App' {
  interface App {
    LocaloManage: LocalManage;
  }
}

/** Loads the saved record, tracks its changes and saves it. Nothing else writes the record to storage. */
export class LocalManage {
  readonly dataKey = 'Tovalink';
  gameData: GameData | null = null;
  hasDataUp = false;
  /** Seconds of frame time counted towards the next timed save. */
  cdTime = 0;
  /** True once the player has been warned, in this run, that saving fails. */
  private hasWarned = false;
  private readonly guard = new SaveGuard(
    () => storedProgress(this.dataKey),
    () => page.reload?.(),
  );

  constructor(private readonly cloud: RecordCopy) {}

  /** Loads the record. `onLoaded` runs at once, or when the cloud save has answered. */
  init(onLoaded: (record: GameData) => void): void {
    this.guard.noteRead();
    this.getItem(this.dataKey, (stored) => {
      this.gameData = trackChanges(mendRecord(stored), () => (this.hasDataUp = true));
      onLoaded(this.gameData);
    });
  }

  getItem(key: string, callback: (record: object) => void): void {
    this.cloud.choose(readRecord(key), callback);
  }

  /** Writes the record to storage. Returns false if the storage refuses it. */
  setItem(record: GameData): boolean {
    try {
      page.store.setItem(this.dataKey, JSON.stringify(record));
      return true;
    } catch (error) {
      console.error('The record could not be saved; trying again later', error);
      this.hasDataUp = true;
      if (!this.hasWarned) showTip('存储空间不足，进度暂时无法保存');
      this.hasWarned = true;
      return false;
    }
  }

  /** Saves to the device and the cloud, unless another open page has saved progress since this one loaded. */
  savaData(): void {
    const record = this.gameData;
    if (record) this.guard.write(() => this.cloud.upload(record, this.setItem(record)));
  }

  /** Makes every later save write the defaults. The running game keeps its old values until the page is restarted. */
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

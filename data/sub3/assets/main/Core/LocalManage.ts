import { SaveGuard } from '#engine';
import { showTip } from '../UI/UIMesg';
import { CloudCopy } from './CloudCopy';
import { GameData } from './GameData';
import { mendRecord } from './mendRecord';
import { page } from './page';
import { storedProgress } from './storedProgress';
import { trackChanges } from './trackChanges';

const SAVE_PERIOD = 10;
/** "", "{}" and "null" are no record. */
const SHORTEST_RECORD = 6;

/** Loads the saved record, notices its changes and is the only one to write it. */
export class LocalManage {
  readonly dataKey = 'Tovalink';
  gameData: GameData | null = null;
  hasDataUp = false;
  /** Frame time gathered towards the next timed save. */
  cdTime = 0;
  /** The player has been told, in this run, that nothing is being saved. */
  private hasWarned = false;
  private readonly cloud = new CloudCopy();
  private readonly guard = new SaveGuard(
    () => storedProgress(this.dataKey),
    () => page.reload?.(),
  );

  /** `onLoaded` may run before the constructor returns. */
  constructor(private readonly onLoaded: (record: GameData) => void) {
    this.init();
  }

  init(): void {
    this.guard.noteRead();
    this.getItem(this.dataKey, (stored) => {
      this.gameData = trackChanges(mendRecord(stored), () => (this.hasDataUp = true));
      this.onLoaded(this.gameData);
    });
  }

  getItem(key: string, callback: (record: object) => void): void {
    this.cloud.choose(readRecord(key), callback);
  }

  /** False if the storage refuses the record. */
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

  /** Writes nothing, here or to the cloud, once another page has saved progress. */
  savaData(): void {
    const record = this.gameData;
    if (record) this.guard.write(() => this.cloud.upload(record, this.setItem(record)));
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

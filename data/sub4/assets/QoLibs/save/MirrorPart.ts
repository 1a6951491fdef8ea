import { TypeUtil } from '../core/TypeUtil';
import { foldDottedKeys, hasKeys, isInside, type PartName, type Values } from './dottedKeys';
import { SqlUtil } from './SqlUtil';

/** When the copy was last played. It decides which of two copies is the later one. */
const SAVE_TIME = '_saveTime';
/** The `_saveTime` of the newest copy that the server is known to have. */
const SENT_TIME = '_sentTime';
/** True while the server may lack something that the game has saved by itself. */
const IDLE_UNSENT = '_idleUnsent';

/** The device's copy of the player's record, kept in every source mode but `SERVER`. */
export type Mirror = Readonly<Record<PartName, MirrorPart>>;

/** One part of the `Mirror`: one `SqlUtil` entry per key, plus the list of keys. */
export class MirrorPart {
  private readonly _listKey: string;
  private readonly _prefix: string;
  private _keys: string[] | null = null;
  private _saveTime: number | null = null;
  private _hasIdleUnsent: boolean | null = null;
  /** Counts the saves that the game has made by itself in this run. */
  private _idleSaves = 0;

  constructor(part: PartName) {
    this._listKey = `app_local_${part}_keys`;
    this._prefix = `app_local_${part}_key_`;
  }

  get isEmpty(): boolean {
    return this._listed().length === 0;
  }
  get saveTime(): number {
    return (this._saveTime ??= TypeUtil.toAmount(this._entry(SAVE_TIME)?.val));
  }
  /** Whether somebody has played since the newest copy that the server is known to have. */
  get isUnsent(): boolean {
    return this.saveTime > TypeUtil.toAmount(this._entry(SENT_TIME)?.val);
  }
  /** Whether the game has saved something by itself that the server may lack. */
  get hasIdleUnsent(): boolean {
    return (this._hasIdleUnsent ??= this._entry(IDLE_UNSENT)?.val === true);
  }

  /** Entries that are missing or damaged are left out. */
  read(): Values {
    const values: Values = {};
    for (const key of [...this._listed(), SAVE_TIME]) {
      const entry = this._entry(key);
      if (entry) values[key] = entry.val;
    }
    return foldDottedKeys(values);
  }

  /**
   * `playTime` is null for what the game has saved by itself: that makes no copy later. Each play gets a later time than
   * the one before, even on a clock that was set back.
   */
  write(values: Values, playTime: number | null): void {
    this._put(values);
    if (playTime !== null) return this._stamp(Math.max(playTime, this.saveTime + 1));
    this._idleSaves++;
    this._noteIdle(true);
  }

  /**
   * Replaces the mirror's whole content with the server's `part`. The list of keys changes last, so that a page killed
   * meanwhile doesn't leave an empty record.
   */
  replace(part: Values): void {
    const keys = Object.keys(part).filter((key) => key !== SAVE_TIME);
    for (const key of keys) this._set(key, part[key]);
    this._list(keys);
    // Uploads carry this time, and 0 means that nobody has played: a record without a time may hold progress.
    const isUntimed = hasKeys(part) && part[SAVE_TIME] !== 0;
    this._stamp(TypeUtil.toAmount(part[SAVE_TIME]) || Number(isUntimed));
    this.beginUpload()();
  }

  /** Call the result once the server has everything that is saved by now. */
  beginUpload(): () => void {
    const { saveTime, _idleSaves: idleSaves } = this;
    return () => {
      this._set(SENT_TIME, saveTime);
      if (this._idleSaves === idleSaves) this._noteIdle(false);
    };
  }

  private _put(values: Values): void {
    const before = this._listed();
    let keys = before;
    for (const [key, val] of Object.entries(values)) {
      if (key === SAVE_TIME) continue;
      if (keys.some((listed) => isInside(listed, key))) keys = keys.filter((listed) => !isInside(listed, key));
      if (!keys.includes(key)) keys = [...keys, key];
      this._set(key, val);
    }
    if (keys !== before) this._list(keys);
  }

  private _stamp(saveTime: number): void {
    this._saveTime = saveTime;
    this._set(SAVE_TIME, saveTime);
  }

  private _noteIdle(isUnsent: boolean): void {
    if (this.hasIdleUnsent === isUnsent) return;
    this._hasIdleUnsent = isUnsent;
    this._set(IDLE_UNSENT, isUnsent);
  }

  private _set(key: string, val: unknown): void {
    void SqlUtil.set(this._prefix + key, { val });
  }

  private _entry(key: string): { val: unknown } | null {
    const entry = SqlUtil.get(this._prefix + key);
    return TypeUtil.isObject(entry) && 'val' in entry ? { val: entry.val } : null;
  }

  private _listed(): string[] {
    return (this._keys ??= SqlUtil.getTexts(this._listKey));
  }

  private _list(keys: string[]): void {
    this._keys = keys;
    void SqlUtil.set(this._listKey, keys);
  }
}

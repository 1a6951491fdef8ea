import { TypeUtil } from '../core/TypeUtil';
import { foldDottedKeys, isInside, type PartName, type Values } from './dottedKeys';
import { SqlUtil } from './SqlUtil';

const SAVE_TIME = '_saveTime';
/** The `_saveTime` of the newest copy that the server is known to have. */
const SENT_TIME = '_sentTime';

/** The device's copy of the player's record, kept in every source mode but `SERVER`. */
export type Mirror = Readonly<Record<PartName, MirrorPart>>;

/** One part of the `Mirror`: one `SqlUtil` entry per key, plus the list of keys. */
export class MirrorPart {
  private readonly _listKey: string;
  private readonly _prefix: string;
  private _keys: string[] | null = null;
  private _saveTime: number | null = null;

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
  /** Whether there are saves that the server may not have. */
  get isUnsent(): boolean {
    return this.saveTime > TypeUtil.toAmount(this._entry(SENT_TIME)?.val);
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

  /** Each save gets a later time than the one before, even on a clock that was set back, so the later copy is the newer. */
  write(values: Values, now: number): void {
    this._put(values);
    this._stamp(Math.max(now, this.saveTime + 1));
  }

  /** Replaces the mirror's whole content with the server's `part`. */
  replace(part: Values): void {
    this._list([]);
    this._put(part);
    this._stamp(TypeUtil.toAmount(part[SAVE_TIME]));
    this.noteSent(this.saveTime);
  }

  /** The time for an upload of this part's newest saves. The mirror takes it over, as the two copies will be equal. */
  timeOfUpload(now: number): number {
    this._stamp(Math.max(now, this.saveTime));
    return this.saveTime;
  }

  noteSent(saveTime: number): void {
    void SqlUtil.set(this._prefix + SENT_TIME, { val: saveTime });
  }

  private _put(values: Values): void {
    const before = this._listed();
    let keys = before;
    for (const [key, val] of Object.entries(values)) {
      if (key === SAVE_TIME) continue;
      if (keys.some((listed) => isInside(listed, key))) keys = keys.filter((listed) => !isInside(listed, key));
      if (!keys.includes(key)) keys = [...keys, key];
      void SqlUtil.set(this._prefix + key, { val });
    }
    if (keys !== before) this._list(keys);
  }

  private _stamp(saveTime: number): void {
    this._saveTime = saveTime;
    void SqlUtil.set(this._prefix + SAVE_TIME, { val: saveTime });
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

import { TypeUtil } from '../core/TypeUtil';
import { foldDottedKeys, isInside, type PartName, type Values } from './dottedKeys';
import { SqlUtil } from './SqlUtil';

const SAVE_TIME = '_saveTime';

/** The device's copy of one part of the player's record: one `SqlUtil` entry per key, plus the list of keys. */
export class MirrorPart {
  private readonly _listKey: string;
  private readonly _prefix: string;
  private _keys: string[] | null = null;

  constructor(part: PartName) {
    this._listKey = `app_local_${part}_keys`;
    this._prefix = `app_local_${part}_key_`;
  }

  get isEmpty(): boolean {
    return this._listed().length === 0;
  }

  /** Entries that are missing or damaged are left out. */
  read(): Values {
    const values: Values = {};
    for (const key of [...this._listed(), SAVE_TIME]) {
      const entry = SqlUtil.get(this._prefix + key);
      if (TypeUtil.isObject(entry) && 'val' in entry) values[key] = entry.val;
    }
    return foldDottedKeys(values);
  }

  write(values: Values, saveTime: number): void {
    const before = this._listed();
    let keys = before;
    for (const [key, val] of Object.entries(values)) {
      if (key === SAVE_TIME) continue;
      if (keys.some((listed) => isInside(listed, key))) keys = keys.filter((listed) => !isInside(listed, key));
      if (!keys.includes(key)) keys = [...keys, key];
      void SqlUtil.set(this._prefix + key, { val });
    }
    void SqlUtil.set(this._prefix + SAVE_TIME, { val: saveTime });
    if (keys !== before) this._list(keys);
  }

  /** Replaces the mirror's whole content with `part`. */
  replace(part: Values): void {
    this._list([]);
    this.write(part, TypeUtil.toAmount(part[SAVE_TIME]));
  }

  private _listed(): string[] {
    return (this._keys ??= SqlUtil.getTexts(this._listKey));
  }

  private _list(keys: string[]): void {
    this._keys = keys;
    void SqlUtil.set(this._listKey, keys);
  }
}

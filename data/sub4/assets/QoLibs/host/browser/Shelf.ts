import { TypeUtil } from '../../core/TypeUtil';
import { parseJson } from '../../text/parseJson';
import { deviceStore } from './deviceStore';

/** A namespace in `deviceStore` with an index of its keys, so that it can be listed and cleared separately. */
export class Shelf {
  constructor(
    private readonly _indexKey: string,
    private readonly _prefix = '',
  ) {}

  get keys(): string[] {
    const stored = parseJson(deviceStore.read(this._indexKey));
    return TypeUtil.isArray(stored) ? stored.filter(TypeUtil.isString) : [];
  }

  read(key: string): string | null {
    return deviceStore.read(this._prefix + key);
  }

  /** Returns false when the storage is full. */
  write(key: string, text: string): boolean {
    const keys = this.keys;
    const listed = keys.includes(key) || deviceStore.write(this._indexKey, JSON.stringify([...keys, key]));
    return listed && deviceStore.write(this._prefix + key, text);
  }

  remove(key: string): void {
    deviceStore.remove(this._prefix + key);
    deviceStore.write(this._indexKey, JSON.stringify(this.keys.filter((other) => other !== key)));
  }

  clear(): void {
    for (const key of this.keys) deviceStore.remove(this._prefix + key);
    deviceStore.remove(this._indexKey);
  }
}

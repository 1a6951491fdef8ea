import { Logger } from '../core/Logger';
import { TypeUtil } from '../core/TypeUtil';
import { CryptoUtil } from '../crypto/CryptoUtil';
import { md5 } from '../crypto/Md5';
import { qo } from '../host/qo';
import { parseJson } from '../text/parseJson';

const USER_KEYS = 'user_save_keys';

/** A host write in progress, and the write queued behind it. */
interface Flight {
  /** The newest value set meanwhile, encrypted; null for a removal. */
  next?: string | null;
}

/**
 * A key-value store on the host's storage, with hashed keys and encrypted values. The cipher key derives from the
 * game's public name, so this is only obfuscation: do not store secrets here.
 */
export class SqlUtil {
  private static _key: string | null = null;
  private static _iv: string | null = null;
  private static _userId: string | null = null;
  private static _userKeys: string[] | null = null;
  private static readonly _flights = new Map<string, Flight>();

  static get key(): string {
    return (this._key ??= md5(qo.gameConfig.name));
  }
  static get iv(): string {
    return (this._iv ??= md5(qo.gameConfig.gid));
  }

  /** Sets the user id that prefixes the keys of the `*UserData` methods. */
  static init(userId: string): void {
    this._userId = userId;
  }

  /**
   * Resolves without waiting for the write. Of the values set while a key is being written, only the newest is written
   * next.
   */
  static async set(key: string, value: unknown): Promise<void> {
    if (!this._checkKey(key)) return;
    if (TypeUtil.isFunction(value)) return Logger.error('储存的值不能为方法');
    if (value === null || value === undefined) {
      Logger.debug('存储的值为空，则直接移除该存储');
      return this.remove(key);
    }
    const flight = this._flights.get(key);
    if (flight) flight.next = this._seal(value);
    else this._write(key, this._seal(value));
  }

  /** The value comes from the player's device and may be damaged: validate it. */
  static get(key: string, fallback?: unknown): unknown {
    if (!this._checkKey(key)) return null;
    const text = this._open(this.getString(this._hostKey(key)));
    if (text === null) return fallback ?? null;
    const parsed = parseJson(text);
    if (TypeUtil.isObject(parsed) && 'qoVal' in parsed) return parsed.qoVal;
    if (TypeUtil.isNumber(fallback)) return Number(text);
    if (TypeUtil.isBoolean(fallback)) return text === 'true';
    if (!TypeUtil.isObject(fallback)) return text;
    if (parsed === undefined) Logger.error(`解析数据失败,str=${text}`);
    return parsed ?? fallback;
  }

  static getString(hostKey: string): string | null {
    return qo.getStorageSync(hostKey) || null;
  }

  static remove(key: string): void {
    if (!this._checkKey(key)) return;
    const flight = this._flights.get(key);
    if (flight) flight.next = null;
    qo.removeStorageSync(this._hostKey(key));
  }

  /** Clears the game's whole host storage, including keys not written through `SqlUtil`. */
  static clear(): void {
    for (const flight of this._flights.values()) flight.next = null;
    this._userKeys = null;
    qo.clearStorageSync();
  }

  static setUserData(key: string, value: unknown): void {
    if (!this._userId) return;
    this.addUserKey(key);
    void this.set(this._userId + key, value);
  }

  static getUserData(key: string, fallback?: unknown): unknown {
    return this._userId ? this.get(this._userId + key, fallback) : null;
  }

  static removeUserData(key: string): void {
    if (this._userId) this.remove(this._userId + key);
  }

  static clearUserData(): void {
    for (const key of this._loadUserKeys()) this.removeUserData(key);
  }

  static addUserKey(key: string): void {
    const keys = this._loadUserKeys();
    if (keys.includes(key)) return;
    keys.push(key);
    void this.set(USER_KEYS, keys);
  }

  /** The strings of a stored list; empty when the entry is missing or damaged. */
  static getTexts(key: string): string[] {
    const stored = this.get(key, []);
    return TypeUtil.isArray(stored) ? stored.filter(TypeUtil.isString) : [];
  }

  private static _loadUserKeys(): string[] {
    return (this._userKeys ??= this.getTexts(USER_KEYS));
  }

  private static _write(key: string, data: string): void {
    const flight: Flight = {};
    this._flights.set(key, flight);
    // Some host scripts call only one of the three, others two.
    const landed = () => {
      if (this._flights.get(key) !== flight) return;
      this._flights.delete(key);
      if (flight.next === null) this.remove(key);
      else if (flight.next !== undefined) this._write(key, flight.next);
    };
    qo.setStorage({ key: this._hostKey(key), data, success: landed, fail: landed, complete: landed });
  }

  private static _checkKey(key: string): boolean {
    if (!key) Logger.error('存储的key不能为空');
    return !!key;
  }

  private static _hostKey(key: string): string {
    return md5(qo.gameConfig.name + key);
  }

  private static _seal(value: unknown): string {
    try {
      return CryptoUtil.aesEncrypt(JSON.stringify({ qoVal: value }), this.key, this.iv);
    } catch {
      return '';
    }
  }

  private static _open(sealed: string | null): string | null {
    try {
      return sealed === null ? null : CryptoUtil.aesDecrypt(sealed, this.key, this.iv);
    } catch {
      return null;
    }
  }
}

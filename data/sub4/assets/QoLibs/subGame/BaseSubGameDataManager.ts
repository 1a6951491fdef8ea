// Not used by any screen yet: for the saved values of games within this game.

import { isFlatFormat } from '../net/archiveFormat';
import { QoHttp } from '../net/QoHttp';
import { underPrefix, withPrefix, type Values } from '../save/dottedKeys';
import { SqlUtil } from '../save/SqlUtil';

/** For games that host sub-games: keeps each sub-game's saved, config and local values under its own prefix. */
export class BaseSubGameDataManager {
  private _data: Values | null = null;
  private _config: Values | null = null;
  private readonly _subGameData = new Map<string, unknown>();

  get data(): Values | null {
    return this._data;
  }

  get config(): Values | null {
    return this._config;
  }

  initData(data: Values): void {
    this._data = data;
  }

  initConfig(config: Values): void {
    this._config = config;
  }

  /** Does not update the record returned by `getGameData`: the sub-game does that itself. */
  setGameData(prefix: string, values: Values, now = false, selector?: string | readonly string[]): Promise<unknown> {
    const prefixed = withPrefix(prefix + (isFlatFormat() ? '_' : '.'), values);
    return QoHttp.instance.setUserData(prefixed, now, selector);
  }

  /** Returns the same object at every call for a prefix. */
  getGameData(prefix: string): unknown {
    if (!this._subGameData.has(prefix))
      this._subGameData.set(prefix, isFlatFormat() ? underPrefix(`${prefix}_`, this._data) : this._data?.[prefix]);
    return this._subGameData.get(prefix);
  }

  getGameConfig(prefix: string): Values {
    return underPrefix(`${prefix}_`, this._config);
  }

  saveLocalData(prefix: string, key: string, value: unknown): void {
    SqlUtil.setUserData(`${prefix}_${key}`, value);
  }

  getLocalData(prefix: string, key: string, fallback?: unknown): unknown {
    return SqlUtil.getUserData(`${prefix}_${key}`, fallback);
  }
}

import { SourceMode } from '../config/PageConfig';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import type { GameHttpInterface, PlayerRecord } from '../net/GameHttpInterface';
import { StringUtil } from '../text/StringUtil';
import { TimeUtil } from '../time/TimeUtil';
import type { PartName, Values } from './dottedKeys';
import { MirrorPart } from './MirrorPart';
import type { ProgressGuard } from './ProgressGuard';
import type { SaveBatcher } from './SaveBatcher';
import { SqlUtil } from './SqlUtil';

const PARTS: readonly PartName[] = ['base', 'game'];
/**
 * The user id whose account the mirror holds. Unset for a mirror that was started offline, from a new player's record.
 */
const OWNER_KEY = 'app_local_owner';

const saveTimeOf = (part: Values) => TypeUtil.toAmount(part._saveTime);

/** Reads and writes the player's record on the server, in the mirror or both, by the current source mode. */
export class RecordKeeper {
  /** The logged-in player. Another player's mirror is never read. */
  userId: string | null = null;
  private readonly _mirror = { base: new MirrorPart('base'), game: new MirrorPart('game') };

  constructor(
    private readonly _backend: GameHttpInterface,
    private readonly _batcher: SaveBatcher,
    private readonly _guard: ProgressGuard,
  ) {}

  async load(allowLocal: boolean, isNew: boolean): Promise<PlayerRecord> {
    const mode = qo.gameConfig.reqNetType;
    this._guard.noteRead();
    if (mode === SourceMode.LOCAL) return this.readMirror();
    if (mode === SourceMode.SERVER) return this._download();

    const startsAfresh = isNew && mode !== SourceMode.LOCAL_FIRST;
    if (startsAfresh) SqlUtil.clear();
    const holdsAccount = this._checkMirror(startsAfresh, isNew);
    if (startsAfresh || (mode === SourceMode.LOCAL_FIRST && holdsAccount)) {
      this._backend.openSaving();
      if (startsAfresh) return { base: {}, game: {} };
      const record = this.readMirror();
      // The server has nothing of a new player yet, so upload the progress made offline.
      if (isNew) for (const name of PARTS) this._upload(name, record[name]);
      return record;
    }

    try {
      const record = this._reconcile(await this._download(), mode === SourceMode.NEWEST && holdsAccount);
      void SqlUtil.set(OWNER_KEY, this.userId);
      return record;
    } catch (error) {
      if (!allowLocal) throw error;
      return this.readMirror();
    }
  }

  /** Writes the mirror at once and queues the upload. Rejects only when `now` is set and that upload fails. */
  save(part: PartName, values: Values, now: boolean): Promise<unknown> {
    if (!this._guard.admits(part)) return Promise.resolve();
    const mode = qo.gameConfig.reqNetType;
    if (mode !== SourceMode.SERVER) this._mirror[part].write(values, TimeUtil.getTime());
    if (mode === SourceMode.LOCAL) return Promise.resolve();
    return this._batcher.add(part, StringUtil.copyObj(values), now);
  }

  readMirror(): PlayerRecord {
    return { base: this._mirror.base.read(), game: this._mirror.game.read() };
  }

  private async _download(): Promise<PlayerRecord> {
    const record = await this._backend.getUserData();
    if (record.report) this._batcher.startReports(record.report);
    return record;
  }

  /** Empties the mirror if it is another player's or `empty` is set. Returns whether the mirror holds this account. */
  private _checkMirror(empty: boolean, isNew: boolean): boolean {
    const owner = SqlUtil.get(OWNER_KEY);
    if (empty || (owner !== null && owner !== this.userId)) for (const name of PARTS) this._mirror[name].replace({});
    const isFilled = PARTS.some((name) => !this._mirror[name].isEmpty);
    // A new player has no server record to lose, so any mirror may become the account.
    const isOwned = isNew || (isFilled && owner === this.userId);
    if (isOwned) void SqlUtil.set(OWNER_KEY, this.userId);
    else SqlUtil.remove(OWNER_KEY);
    return isOwned && isFilled;
  }

  private _upload(part: PartName, values: Values): void {
    void this._batcher.add(part, StringUtil.copyObj(values), false);
  }

  /**
   * Overwrites the losing copy of each part with the winning one. Saves carry only changed keys, so a stale copy would
   * otherwise get a newer `_saveTime` later, and win with its old values.
   */
  private _reconcile(record: PlayerRecord, laterWins: boolean): PlayerRecord {
    for (const name of PARTS) {
      const local = laterWins ? this._mirror[name].read() : {};
      if (saveTimeOf(local) > saveTimeOf(record[name])) {
        record[name] = local;
        this._upload(name, local);
      } else {
        this._mirror[name].replace(record[name]);
      }
    }
    return record;
  }
}

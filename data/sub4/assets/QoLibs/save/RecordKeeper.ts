import { SourceMode } from '../config/PageConfig';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import type { GameHttpInterface, PlayerRecord } from '../net/GameHttpInterface';
import { StringUtil } from '../text/StringUtil';
import { TimerManager } from '../time/TimerManager';
import { SECOND_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { hasKeys, overlay, PARTS, type PartName, type Values } from './dottedKeys';
import type { Mirror } from './MirrorPart';
import type { ProgressGuard } from './ProgressGuard';
import type { SaveBatcher } from './SaveBatcher';
import { SqlUtil } from './SqlUtil';

/**
 * The user id whose account the mirror holds, or `GUEST` and the id of a player who began it while the account was out
 * of reach. Unset for a mirror that was begun before any login.
 */
const OWNER_KEY = 'app_local_owner';
const GUEST = 'guest_';
/** Between two tries for the record in a run that began without it. */
const DOWNLOAD_PAUSE = 20 * SECOND_TIMESTAMPS;

const saveTimeOf = (part: Values) => TypeUtil.toAmount(part._saveTime);
/**
 * Whether nobody has ever played this account: one that was merely opened has the time 0. It has no progress to lose, so
 * a game that was begun without it may become its record.
 */
const isBlank = ({ game }: PlayerRecord) => !hasKeys(game) || game._saveTime === 0;

/**
 * Reads and writes the player's record on the server, in the mirror or both, by the current source mode. Where both hold
 * a copy, the one that was played last wins.
 */
export class RecordKeeper {
  /** The logged-in player. Another player's mirror is never read. */
  userId: string | null = null;
  /** Set while the download is missing: whether the mirror held the account at the start of the run. */
  private _missing: { holdsAccount: boolean } | null = null;
  /**
   * True in a run without a download, as the server may hold another device's game part. Until somebody plays here, ours
   * stays in the mirror; then all of it goes up, so that the two don't mix.
   */
  private _isUnread = false;

  constructor(
    private readonly _backend: GameHttpInterface,
    private readonly _batcher: SaveBatcher,
    private readonly _guard: ProgressGuard,
    private readonly _mirror: Mirror,
  ) {}

  async load(allowLocal: boolean, isNew: boolean): Promise<PlayerRecord> {
    const mode = qo.gameConfig.reqNetType;
    this._guard.noteRead();
    this._resume();
    if (mode === SourceMode.LOCAL) return this.readMirror();
    if (mode === SourceMode.SERVER) return this._download();

    const startsAfresh = isNew && mode !== SourceMode.LOCAL_FIRST && !this._beganWithoutAccount();
    if (startsAfresh) SqlUtil.clear();
    const holdsAccount = this._checkMirror(startsAfresh, isNew);
    if (startsAfresh || (holdsAccount && (isNew || mode === SourceMode.LOCAL_FIRST))) {
      this._backend.openSaving();
      return startsAfresh ? { base: {}, game: {} } : this._playFromMirror();
    }

    try {
      return this._reconcile(await this._download(), holdsAccount);
    } catch (error) {
      if (!allowLocal) throw error;
      return this._playWithoutDownload(holdsAccount);
    }
  }

  /**
   * Writes the mirror at once and queues the upload. `isPlay` is false for what the game saves by itself. Rejects only
   * when `now` is set and that upload fails.
   */
  save(part: PartName, values: Values, now: boolean, isPlay: boolean): Promise<unknown> {
    if (!this._guard.admits(part)) return Promise.resolve();
    const mode = qo.gameConfig.reqNetType;
    if (mode !== SourceMode.SERVER) this._mirror[part].write(values, isPlay ? TimeUtil.getTime() : null);
    if (mode === SourceMode.LOCAL) return Promise.resolve();
    if (part === 'game' && this._isUnread) {
      if (!isPlay) return Promise.resolve();
      this._isUnread = false;
      this._batcher.addWhole(part, this._mirror[part].read());
    }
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

  private get _isFilled(): boolean {
    return PARTS.some((name) => !this._mirror[name].isEmpty);
  }

  /** Whether the mirror holds a game that was begun while the account was out of reach. */
  private _beganWithoutAccount(): boolean {
    const owner = SqlUtil.get(OWNER_KEY);
    return this._isFilled && (owner === null || owner === GUEST + this.userId);
  }

  /** Empties the mirror if it is another player's or `empty` is set. Returns whether the mirror holds this account. */
  private _checkMirror(empty: boolean, isNew: boolean): boolean {
    const owner = SqlUtil.get(OWNER_KEY);
    const guest = GUEST + this.userId;
    const isForeign = owner !== null && owner !== this.userId && owner !== guest;
    if (empty || isForeign) for (const name of PARTS) this._mirror[name].replace({});
    const isFilled = this._isFilled;
    // A new player has no server record to lose, so any mirror may become the account.
    const isOwned = isNew || (isFilled && owner === this.userId);
    void SqlUtil.set(OWNER_KEY, isOwned ? this.userId : guest);
    return isOwned && isFilled;
  }

  /** Begins a run without a download. What the last run could not upload, or a guest has played, goes up now. */
  private _playFromMirror(): PlayerRecord {
    const record = this.readMirror();
    for (const name of PARTS) if (this._mirror[name].isUnsent) this._batcher.addWhole(name, record[name]);
    this._isUnread = !this._mirror.game.isUnsent;
    return record;
  }

  /**
   * Of each part, takes the copy that was played later and overwrites the other with it. Saves carry only changed keys,
   * so a stale copy would otherwise get a newer `_saveTime` later, and win with its old values.
   */
  private _reconcile(record: PlayerRecord, holdsAccount: boolean): PlayerRecord {
    const mayWin = holdsAccount || isBlank(record);
    for (const name of PARTS) {
      const mirror = this._mirror[name];
      const lead = mirror.saveTime - saveTimeOf(record[name]);
      // With `SERVER_FIRST`, the mirror counts only for saves that never reached the server.
      const isLater = lead > 0 && (mirror.isUnsent || qo.gameConfig.reqNetType === SourceMode.NEWEST);
      // After the same last play, only the mirror may hold what the game has saved since, such as a daily task's progress.
      if (mayWin && (isLater || (lead === 0 && mirror.hasIdleUnsent))) {
        // The server's values stand in for damaged entries of the mirror.
        record[name] = overlay(record[name], mirror.read());
        this._batcher.addWhole(name, record[name]);
      } else {
        mirror.replace(record[name]);
      }
    }
    void SqlUtil.set(OWNER_KEY, this.userId);
    return record;
  }

  /** Plays on from the mirror, without uploads, until the download succeeds. */
  private _playWithoutDownload(holdsAccount: boolean): PlayerRecord {
    this._missing = { holdsAccount };
    this._batcher.isPaused = true;
    TimerManager.instance.scheduleOnce(this._catchUp, this, DOWNLOAD_PAUSE);
    return this.readMirror();
  }

  /**
   * Downloads the record of a run that began without it. If another device has played later, the page loads again with
   * that record. Otherwise the whole mirror goes up.
   */
  private readonly _catchUp = async (): Promise<void> => {
    const record = await this._download().catch(() => null);
    const began = this._missing;
    if (!began) return;
    if (!record) return TimerManager.instance.scheduleOnce(this._catchUp, this, DOWNLOAD_PAUSE);
    const mayWin = began.holdsAccount || isBlank(record);
    const lost = PARTS.filter((name) => !mayWin || saveTimeOf(record[name]) > this._mirror[name].saveTime);
    for (const name of lost) this._mirror[name].replace(record[name]);
    void SqlUtil.set(OWNER_KEY, this.userId);
    if (lost.length > 0) return this._guard.giveWay();
    for (const name of PARTS) this._batcher.addWhole(name, this._mirror[name].read());
    this._resume();
    this._batcher.sync();
  };

  private _resume(): void {
    this._missing = null;
    this._isUnread = false;
    this._batcher.isPaused = false;
  }
}

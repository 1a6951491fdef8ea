import { game } from '#engine';
import { SourceMode } from '../config/PageConfig';
import { ErrorCode, toErrorRecord } from '../core/CustomError';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import type { GameHttpInterface } from '../net/GameHttpInterface';
import { StringUtil } from '../text/StringUtil';
import { TimerManager } from '../time/TimerManager';
import { MINUTE_TIMESTAMPS, SECOND_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { TipUtil } from '../ui/TipUtil';
import { basicsProxy } from './basicsProxy';
import { hasKeys, overlay, PARTS, type PartName, type Values } from './dottedKeys';
import type { Mirror } from './MirrorPart';
import type { ProgressGuard } from './ProgressGuard';

const nothingPending = (): Record<PartName | 'report', Values> => ({ base: {}, game: {}, report: {} });

/** The longest that `flush` waits for a server. */
const FLUSH_PATIENCE = SECOND_TIMESTAMPS;
/** Always includes a save: the time online is counted, and saved, every second. */
const HURRY_PERIOD = 1.1 * SECOND_TIMESTAMPS;

/** Collects saves and uploads them in one batch: after a minute, when the page is hidden, or on demand. */
export class SaveBatcher {
  /** Milliseconds from the first unsent save to its upload. */
  saveTimer = MINUTE_TIMESTAMPS;
  /** Holds all uploads back while the server's record is unknown, as they could overwrite a newer one. */
  isPaused = false;
  private _pending = nothingPending();
  private _reportTotals: Values = {};
  /** True after a failed upload: the backend still holds those keys, so a batch is due even with nothing pending. */
  private _isBehind = false;
  private _isHurried = false;
  /** It ends after all others or carries their keys too, so waiting for it waits for all. */
  private _lastUpload: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly _backend: GameHttpInterface,
    private readonly _guard: ProgressGuard,
    private readonly _mirror: Mirror,
  ) {}

  add(part: PartName, values: Values, now: boolean): Promise<unknown> {
    overlay(this._pending[part], values);
    if (now) return this._upload();
    this._schedule();
    return Promise.resolve();
  }

  /** Queues a whole part as it is stored. The saves that wait already are newer than that. */
  addWhole(part: PartName, values: Values): void {
    this._pending[part] = overlay(StringUtil.copyObj(values), this._pending[part]);
    this._schedule();
  }

  /** Sets the downloaded report part as the starting totals for `report` with `add`. */
  startReports(report: Values): void {
    if (this.isPaused) {
      for (const [key, added] of Object.entries(this._reportTotals)) {
        this._pending.report[key] = report[key] = TypeUtil.toAmount(report[key]) + TypeUtil.toAmount(added);
      }
    }
    this._reportTotals = report;
  }

  report(key: string, value: unknown, add: boolean): void {
    if (add) value = this._reportTotals[key] = (Number(value) || 0) + TypeUtil.toAmount(this._reportTotals[key]);
    this._pending.report[key] = value;
    this._schedule();
  }

  readonly sync = (): void => {
    if (qo.gameConfig.reqNetType === SourceMode.LOCAL) return;
    this._upload().catch((failure: unknown) => {
      // A network failure is retried with a later batch. A full storage needs the player, so show that error.
      const error = toErrorRecord(failure, '');
      if (error.errCode === ErrorCode.STORE_FULL) TipUtil.showErrorToast(error);
    });
  };

  /** Uploads the pending saves and waits for all running uploads, at most `FLUSH_PATIENCE`. Never rejects. */
  flush(): Promise<void> {
    this.sync();
    return new Promise((resolve) => {
      const patience = setTimeout(resolve, FLUSH_PATIENCE);
      void Promise.allSettled([this._lastUpload]).then(() => resolve(clearTimeout(patience)));
    });
  }

  /** For `HURRY_PERIOD`, every save is uploaded at once. */
  hurry(): void {
    this._isHurried = true;
    TimerManager.instance.scheduleOnce(this._endHurry, this, HURRY_PERIOD);
  }

  private readonly _endHurry = (): void => {
    this._isHurried = false;
  };

  private _schedule(): void {
    // A hidden page runs no frames, so the timer would never fire, and the page may be killed without notice.
    if (game.hidden || this._isHurried) queueMicrotask(this.sync);
    else if (!TimerManager.instance.hasSchedule(this.sync)) {
      TimerManager.instance.scheduleOnce(this.sync, this, this.saveTimer);
    }
  }

  private async _upload(): Promise<unknown> {
    if (this.isPaused) return undefined;
    const batch = this._pending;
    if (!Object.values(batch).some(hasKeys) && !this._isBehind) return undefined;
    // Another page may have saved while the batch was waiting.
    if (!this._guard.admits(hasKeys(batch.game) ? 'game' : 'base')) return undefined;
    this._pending = nothingPending();
    this._isBehind = false;
    const now = TimeUtil.nowTime;
    const mirror = qo.gameConfig.reqNetType === SourceMode.SERVER ? null : this._mirror;
    const saved = PARTS.filter((name) => hasKeys(batch[name]));
    for (const name of saved) batch[name]._saveTime = mirror?.[name].saveTime ?? now;
    const noteSent = saved.map((name) => mirror?.[name].beginUpload());
    batch.base.today_num ||= { ...basicsProxy.todayNum };
    try {
      const answer = await (this._lastUpload = this._backend.setUserData(batch.base, batch.game, batch.report));
      for (const note of noteSent) note?.();
      return answer;
    } catch (error) {
      this._isBehind = true;
      throw error;
    }
  }
}

import { game, GameLifeEvent } from '#engine';
import { hasKeys, overlay, type Values } from './dottedKeys';

interface Waiter {
  resolve(saved: true): void;
  reject(error: unknown): void;
}

/**
 * Sends changed keys to the server, one upload at a time. Saves made meanwhile are merged into the next upload. Keys of
 * a failed upload are resent with the next one, where newer values win, so an old value never overwrites a new one.
 *
 * A hidden page may not live to see the answer: its saves go out at once, along with all that is still in flight.
 */
export class SaveQueue {
  private _isOpen = false;
  /** The latest upload, until it and all before it are answered. */
  private _inFlight: Values | null = null;
  /** How many uploads have no answer yet. More than one only if the page was hidden meanwhile. */
  private _unanswered = 0;
  private _held: Values = {};
  private _waiters: Waiter[] = [];

  constructor(private readonly _send: (data: Values) => Promise<unknown>) {
    game.on(GameLifeEvent.HIDE, () => this._waiters.length > 0 && this._sendHeld());
  }

  /**
   * Starts the uploads: `first` by itself, then everything saved so far. Nothing is sent before, so that a record that
   * has not been read yet cannot be overwritten.
   */
  open(first?: Values): void {
    const early = this._takeHeld();
    this._isOpen = true;
    if (first) this.save(first).catch(() => {});
    overlay(this._held, early.data);
    this._waiters.push(...early.waiters);
    if (this._waiters.length > 0) this._sendHeld();
  }

  /** Settles with the upload that carries these keys. */
  save(data: Values): Promise<true> {
    overlay(this._held, data);
    return new Promise((resolve, reject) => {
      this._waiters.push({ resolve, reject });
      this._sendHeld();
    });
  }

  private _sendHeld(): void {
    if (!this._isOpen || (this._inFlight && !game.hidden)) return;
    const { data: held, waiters } = this._takeHeld();
    const data = overlay({ ...this._inFlight }, held);
    this._inFlight = data;
    this._unanswered++;
    (hasKeys(data) ? this._send(data) : Promise.resolve()).then(
      () => {
        for (const waiter of waiters) waiter.resolve(true);
        this._landed(data, true);
      },
      (error: unknown) => {
        for (const waiter of waiters) waiter.reject(error);
        this._landed(data, false);
      },
    );
  }

  private _takeHeld(): { data: Values; waiters: Waiter[] } {
    const taken = { data: this._held, waiters: this._waiters };
    this._held = {};
    this._waiters = [];
    return taken;
  }

  private _landed(data: Values, isStored: boolean): void {
    if (--this._unanswered > 0) return;
    const latest = this._inFlight!;
    this._inFlight = null;
    // An older upload that is answered last may have been stored last, over newer values: those go up again.
    const mayBeStale = data !== latest;
    if (mayBeStale || !isStored) this._held = overlay(latest, this._held);
    // Failed keys alone trigger no retry: send again only if a new save is waiting.
    if (mayBeStale || this._waiters.length > 0) this._sendHeld();
  }
}

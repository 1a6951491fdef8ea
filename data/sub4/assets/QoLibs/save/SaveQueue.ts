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
  /** Whether the latest upload went out before all earlier ones were answered. */
  private _overlaps = false;
  private _held: Values = {};
  private _waiters: Waiter[] = [];
  /** The waiters of all saves in flight. */
  private _aboard: Waiter[] = [];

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

  /** Settles with the upload that carries these keys, or with its repetition if others were under way beside it. */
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
    this._overlaps = this._inFlight !== null;
    this._inFlight = data;
    this._aboard.push(...waiters);
    this._unanswered++;
    (hasKeys(data) ? this._send(data) : Promise.resolve()).then(
      () => this._landed(true, (waiter) => waiter.resolve(true)),
      (error: unknown) => this._landed(false, (waiter) => waiter.reject(error)),
    );
  }

  private _takeHeld(): { data: Values; waiters: Waiter[] } {
    const taken = { data: this._held, waiters: this._waiters };
    this._held = {};
    this._waiters = [];
    return taken;
  }

  private _landed(isStored: boolean, tell: (waiter: Waiter) => void): void {
    if (--this._unanswered > 0) return;
    const latest = this._inFlight!;
    const waiters = this._aboard;
    this._inFlight = null;
    this._aboard = [];
    if (this._overlaps || !isStored) this._held = overlay(latest, this._held);
    // Uploads that were under way together may have been stored in any order: the newest values go up again.
    if (this._overlaps) this._waiters.unshift(...waiters);
    else waiters.forEach(tell);
    // Failed keys alone trigger no retry: send again only if a save is waiting.
    if (this._waiters.length > 0) this._sendHeld();
  }
}

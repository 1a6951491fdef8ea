import { hasKeys, overlay, type Values } from './dottedKeys';

interface Waiter {
  resolve(saved: true): void;
  reject(error: unknown): void;
}

/**
 * Sends changed keys to the server, one upload at a time. What arrives meanwhile is merged and follows as one upload.
 * The keys of a failed upload go out with the next, under its values: an older value never lands after a newer one.
 */
export class SaveQueue {
  private _isOpen = false;
  private _inFlight = false;
  private _held: Values = {};
  private _waiters: Waiter[] = [];

  constructor(private readonly _send: (data: Values) => Promise<unknown>) {}

  /** Until then nothing is sent: a record that was not read yet must not be overwritten. */
  open(): void {
    this._isOpen = true;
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
    if (!this._isOpen || this._inFlight) return;
    const data = this._held;
    const waiters = this._waiters;
    this._held = {};
    this._waiters = [];
    this._inFlight = true;
    (hasKeys(data) ? this._send(data) : Promise.resolve()).then(
      () => {
        for (const waiter of waiters) waiter.resolve(true);
        this._landed();
      },
      (error: unknown) => {
        this._held = overlay(data, this._held);
        for (const waiter of waiters) waiter.reject(error);
        this._landed();
      },
    );
  }

  private _landed(): void {
    this._inFlight = false;
    // Failed keys alone are not tried again, but a save that was asked for meanwhile has had no try yet.
    if (this._waiters.length > 0) this._sendHeld();
  }
}

import { reportFault } from '../faults';
import type { Component } from '../tree/Component';

/** Called with its component as `this`. */
export type TimerCallback = () => unknown;

interface Timer {
  readonly owner: Component;
  readonly callback: TimerCallback;
  readonly interval: number;
  remaining: number;
  callsLeft: number;
}

/** Six frames of 1/60 s must make 0.1 s, whatever their sum rounds to. */
const TOLERANCE = 1e-6;

/** The timers of all components, in the order in which they were started. */
class Timers {
  private readonly all: Timer[] = [];
  /** How many timers existed when the frame began: newer ones count from the next frame on. */
  private admitted = 0;

  add(owner: Component, callback: TimerCallback, seconds: number, calls: number): void {
    const interval = seconds > 0 ? seconds : 0;
    this.all.push({ owner, callback, interval, remaining: interval, callsLeft: calls });
  }

  cancel(owner: Component, callback?: TimerCallback): void {
    for (const timer of this.all) {
      if (timer.owner === owner && (!callback || timer.callback === callback)) timer.callsLeft = 0;
    }
  }

  beginFrame(): void {
    const { all } = this;
    let kept = 0;
    for (let i = 0; i < all.length; i++) {
      if (all[i].callsLeft > 0 && all[i].owner.isValid) all[kept++] = all[i];
    }
    if (kept < all.length) all.length = kept;
    this.admitted = kept;
  }

  advance(dt: number): void {
    for (let i = 0; i < this.admitted; i++) {
      const timer = this.all[i];
      if (timer.callsLeft <= 0 || !timer.owner.node.activeInHierarchy) continue;
      timer.remaining -= dt;
      if (timer.remaining > TOLERANCE) continue;
      timer.remaining += timer.interval;
      timer.callsLeft--;
      try {
        timer.callback.call(timer.owner);
      } catch (error) {
        reportFault(`timer of ${timer.owner.constructor.name}`, error);
      }
    }
  }
}

export const timers = new Timers();

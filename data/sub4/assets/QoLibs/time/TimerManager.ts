import { Component, director, DirectorEvent } from '#engine';
import { Logger } from '../core/Logger';

type Callback = () => unknown;

class TimerRecord {
  interval = 0;
  /** Milliseconds until the next run. */
  dt = 0;
  /** Runs left; 0 repeats forever. */
  repeat = 0;
  target: unknown = null;
  pause = false;
  /** The `_advance` pass that last visited or created this timer. */
  walk = 0;

  constructor(readonly callback: Callback) {}
}

/**
 * Timers in milliseconds of frame time. They run after each frame's updates, newest first, at most once per frame. A
 * timer is identified by its callback alone, so a method shared by several instances is a single timer.
 */
export class TimerManager {
  private static _instance: TimerManager | null = null;
  static get instance(): TimerManager {
    return (this._instance ??= new TimerManager());
  }

  private readonly _timer: TimerRecord[] = [];
  private _pause = false;
  private _walk = 0;

  private constructor() {
    director.on(DirectorEvent.AFTER_UPDATE, this._advance, this);
  }

  hasSchedule(callback: Callback): boolean {
    return this._find(callback) !== undefined;
  }

  /** Never runs synchronously. The timer is dropped if `target` is a component whose node was destroyed. */
  scheduleOnce(callback: Callback, target: unknown, delay = 0): void {
    Object.assign(this._obtain(callback), { target, repeat: 1, dt: delay });
  }

  /** First runs after `interval` + `delay`, or synchronously if that sum is negative. `repeat` 0 repeats forever. */
  schedule(callback: Callback, target: unknown, interval = 0, repeat = 0, delay = 0): void {
    const timer = Object.assign(this._obtain(callback), { target, interval, repeat, dt: interval + delay });
    if (timer.dt < 0) this._run(timer);
  }

  // Not used by any screen yet: for timers that pause or end early.
  pause(callback: Callback): void {
    const timer = this._expect(callback);
    if (timer) timer.pause = true;
  }
  resume(callback: Callback): void {
    const timer = this._expect(callback);
    if (timer) timer.pause = false;
  }
  unschedule(callback: Callback): void {
    const timer = this._expect(callback);
    if (timer) this._remove(timer);
  }
  pauseAll(): void {
    this._pause = true;
  }
  resumeAll(): void {
    this._pause = false;
  }
  unscheduleAll(): void {
    this._timer.length = 0;
  }

  private _advance(seconds: number): void {
    if (this._pause) return;
    const walk = ++this._walk;
    for (let i = this._timer.length - 1; i >= 0; i--) {
      // A callback may remove timers, so this index can be empty or hold a timer already visited.
      const timer = this._timer[i] as TimerRecord | undefined;
      if (!timer || timer.pause || timer.walk === walk) continue;
      timer.walk = walk;
      timer.dt -= 1000 * seconds;
      if (timer.dt > 0) continue;
      if (timer.target instanceof Component && !timer.target.node?.isValid) this._remove(timer);
      else this._run(timer);
    }
  }

  private _run(timer: TimerRecord): void {
    const isLast = timer.repeat === 1;
    if (isLast) this._remove(timer);
    try {
      timer.callback.call(timer.target);
    } finally {
      // Rearm even after a throw, or this timer would stay due and starve the older timers.
      timer.dt = timer.interval;
      if (!isLast && timer.repeat !== 0 && timer.repeat !== 1) timer.repeat--;
    }
  }

  private _find(callback: Callback): TimerRecord | undefined {
    for (const timer of this._timer) if (timer.callback === callback) return timer;
    return undefined;
  }

  private _expect(callback: Callback): TimerRecord | undefined {
    const timer = this._find(callback);
    if (!timer) Logger.warn('该定时器不存在或已销毁');
    return timer;
  }

  private _obtain(callback: Callback): TimerRecord {
    const known = this._find(callback);
    if (known) return known;
    const timer = new TimerRecord(callback);
    timer.walk = this._walk;
    this._timer.push(timer);
    return timer;
  }

  private _remove(timer: TimerRecord): void {
    this._timer.splice(this._timer.indexOf(timer), 1);
  }
}

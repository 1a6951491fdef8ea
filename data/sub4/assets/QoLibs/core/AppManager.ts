import { MINUTE_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { AppEvent } from './AppEvent';
import { EventManager } from './EventManager';

/** Watches for the end of the calendar day. */
export class AppManager {
  static readonly instance = new AppManager();
  private _endTime = 0;

  /** Call once. Repeats every minute with `setTimeout`, which also fires while no frames run. */
  checkEndTime(): void {
    const now = TimeUtil.getTime();
    this._endTime ||= TimeUtil.getDayEndTime(now);
    // `unref`: under Node.js the endless check must not keep the process alive.
    setTimeout(() => this.checkEndTime(), MINUTE_TIMESTAMPS).unref?.();
    if (now <= this._endTime) return;
    this._endTime = TimeUtil.getDayEndTime(now);
    EventManager.instance.emit(AppEvent.DAY_UPDATE);
  }
}

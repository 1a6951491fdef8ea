import { game, GameLifeEvent } from '#engine';
import { TimerManager } from '../time/TimerManager';
import { MINUTE_TIMESTAMPS, SECOND_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { AppEvent } from './AppEvent';
import { EventManager } from './EventManager';

/** After a phone's sleep the clock lags until the server has answered the first save. */
const CLOCK_PATIENCE = 3 * SECOND_TIMESTAMPS;

/** Watches for the end of the calendar day. */
export class AppManager {
  static readonly instance = new AppManager();
  private _endTime = 0;

  /** Call once. Repeats every minute with `setTimeout`, which also fires while no frames run. */
  checkEndTime(): void {
    if (this._endTime === 0) {
      this._endTime = TimeUtil.getDayEndTime(TimeUtil.getTime());
      game.on(GameLifeEvent.SHOW, () => TimerManager.instance.scheduleOnce(this._checkDay, this, CLOCK_PATIENCE));
    }
    // `unref`: under Node.js the endless check must not keep the process alive.
    setTimeout(() => this.checkEndTime(), MINUTE_TIMESTAMPS).unref?.();
    this._checkDay();
  }

  private readonly _checkDay = (): void => {
    const endTime = TimeUtil.getDayEndTime(TimeUtil.getTime());
    // An earlier day too: the clock may have been far ahead, and the days until then must not pass unseen.
    if (endTime === this._endTime) return;
    this._endTime = endTime;
    EventManager.instance.emit(AppEvent.DAY_UPDATE);
  };
}

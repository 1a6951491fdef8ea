// Not used by any screen yet: for a countdown in a label.

import type { Label } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { StringBuffer } from '../text/StringBuffer';
import { DAY_TIMESTAMPS, HOUR_TIMESTAMPS, MINUTE_TIMESTAMPS, SECOND_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { ComponentBase } from '../ui/ComponentBase';

export enum TimeType {
  MILLISECOND,
  SECOND,
  MINUTE,
  HOUR,
  DAY,
  WEEK,
  MONTH,
  NONE = 99,
}

const UNITS = [
  { unit: TimeType.DAY, length: DAY_TIMESTAMPS, digits: 1, separator: '天' },
  { unit: TimeType.HOUR, length: HOUR_TIMESTAMPS, digits: 2, separator: ':' },
  { unit: TimeType.MINUTE, length: MINUTE_TIMESTAMPS, digits: 2, separator: ':' },
  { unit: TimeType.SECOND, length: SECOND_TIMESTAMPS, digits: 2, separator: '' },
];

/** Shows a countdown in a label, and emits `AppEvent.TIME_DOWN_END` on its node when the time is up. */
export class TimeDown extends ComponentBase {
  text: Label | null = null;
  prefixText = '';
  suffix = '';
  /** `DAY`, `WEEK` and `MONTH` count down to the end of each such period; any other value counts down to `endTime`. */
  downType = TimeType.DAY;
  /** The largest and smallest units shown. `max` includes all larger units, as in "49:00:00". */
  max = TimeType.HOUR;
  min = TimeType.SECOND;
  private _endTime = 0;
  /** Seconds until the text is written again. */
  private _dt = 0;
  /** Whether `TIME_DOWN_END` has been emitted for this `endTime`. */
  private _lastDiff = false;

  get endTime(): number {
    return this._endTime;
  }
  set endTime(time: number) {
    this._endTime = time;
    this._lastDiff = false;
  }

  override onEnable(): void {
    super.onEnable();
    this._aimAtBoundary(TimeUtil.getTime());
  }

  override update(dt: number): void {
    const now = TimeUtil.getTime();
    if (now < this._endTime) {
      this._dt -= dt;
      if (this._dt >= 0) return;
      this._dt = 1;
      if (this.text) this.text.text = this._format(this._endTime - now);
    } else if (!this._lastDiff) {
      this._lastDiff = true;
      this.node.emit(AppEvent.TIME_DOWN_END);
      // `endTime` is the period's last millisecond, so add 1 to reach the next period.
      this._aimAtBoundary(now + 1);
    }
  }

  private _aimAtBoundary(from: number): void {
    if (this.downType === TimeType.DAY) this.endTime = TimeUtil.getDayEndTime(from);
    else if (this.downType === TimeType.WEEK) this.endTime = TimeUtil.getWeekEndTime(from);
    else if (this.downType === TimeType.MONTH) this.endTime = TimeUtil.getMonthEndTime(from);
  }

  private _format(remaining: number): string {
    const text = new StringBuffer();
    text.append(this.prefixText);
    for (const { unit, length, digits, separator } of UNITS) {
      if (unit > this.max || unit < this.min) continue;
      text.append(String(Math.floor(remaining / length)).padStart(digits, '0'));
      if (unit > this.min) text.append(separator);
      remaining %= length;
    }
    text.append(this.suffix);
    return text.toString();
  }
}

import { Calendar, game } from '#engine';

export const SECOND_TIMESTAMPS = 1000;
export const MINUTE_TIMESTAMPS = 60 * SECOND_TIMESTAMPS;
export const HOUR_TIMESTAMPS = 60 * MINUTE_TIMESTAMPS;
export const DAY_TIMESTAMPS = 24 * HOUR_TIMESTAMPS;

const FIELDS: [letter: string, read: (date: Date) => number][] = [
  ['M', (date) => date.getMonth() + 1],
  ['d', (date) => date.getDate()],
  ['h', (date) => date.getHours()],
  ['m', (date) => date.getMinutes()],
  ['s', (date) => date.getSeconds()],
  ['q', (date) => Math.floor(date.getMonth() / 3) + 1],
  ['S', (date) => date.getMilliseconds()],
];

/**
 * The game's clock, in milliseconds since 1970. After the first server answer it advances with the engine's running
 * time, so changing the device clock has no effect.
 */
export class TimeUtil extends Calendar {
  private static _updateTime = 0;
  private static _diff = 0;
  private static _useLocalDate = false;

  /** Whole milliseconds since the page's start. */
  static get runningTime(): number {
    return Math.ceil(game.runningTime);
  }

  /** Syncs the clock to `time`. 0 switches back to the device's clock; a missing or invalid time changes nothing. */
  static updateServerTime(time?: number): void {
    if (this._useLocalDate) return;
    this._updateTime = time !== undefined && Number.isFinite(time) ? time : this.nowTime;
    this._diff = this.runningTime;
  }

  static get nowTime(): number {
    return this._useLocalDate || !this._updateTime ? Date.now() : this._updateTime + this.runningTime - this._diff;
  }
  static getTime(): number {
    return this.nowTime;
  }

  // Not used by any screen yet: for dates as text, and for a game that trusts the device's clock.
  /** While true, `nowTime` is the device's time. */
  static set useLocalDate(local: boolean) {
    this._useLocalDate = local;
  }
  static getDate(): Date {
    return new Date(this.nowTime);
  }
  /** Fills the first run of each of the letters y, M, d, h, m, s, q (quarter) and S, as in "yyyy-MM-dd hh:mm". */
  static formatTime(time: Date | number, pattern: string): string {
    const date = new Date(time);
    let text = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length));
    for (const [letter, read] of FIELDS) {
      text = text.replace(new RegExp(`${letter}+`), (run) =>
        run.length === 1 ? String(read(date)) : `00${read(date)}`.slice(-Math.min(run.length, 3)),
      );
    }
    return text;
  }
}

const DAY_MS = 86_400_000;

/** The SDK's clock, which follows the server's. Times are milliseconds; days are the device's local days. */
export class TimeUtil {
  /** Server time minus device time. */
  private static _diff = 0;

  static updateServerTime(serverTime: number): void {
    this._diff = serverTime - Date.now();
  }

  static getTime(): number {
    return Date.now() + this._diff;
  }

  static getDayStartTime(time: number): number {
    return new Date(time).setHours(0, 0, 0, 0);
  }

  static getDayEndTime(time: number): number {
    return new Date(time).setHours(23, 59, 59, 999);
  }

  /** Weeks run from Monday to Sunday. */
  static getWeekEndTime(time: number): number {
    const date = new Date(time);
    return this.getDayEndTime(date.setDate(date.getDate() + ((7 - date.getDay()) % 7)));
  }

  static getMonthEndTime(time: number): number {
    const date = new Date(time);
    return this.getDayEndTime(date.setMonth(date.getMonth() + 1, 0));
  }

  /** Rounds to the nearest day, because the day of a clock change has 23 or 25 hours. */
  static getDiffDayNum(first: number, second: number): number {
    return Math.round(Math.abs(this.getDayStartTime(first) - this.getDayStartTime(second)) / DAY_MS);
  }
}

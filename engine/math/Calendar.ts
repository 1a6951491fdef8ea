const DAY = 24 * 60 * 60 * 1000;

/** Days, weeks and months in the device's time zone. Times are milliseconds since 1970. */
export abstract class Calendar {
  static getDayStartTime(time: number): number {
    return new Date(time).setHours(0, 0, 0, 0);
  }
  /** The last millisecond before the next day: where summer time ends at midnight, 23:59 comes twice. */
  static getDayEndTime(time: number): number {
    return new Date(time).setHours(24, 0, 0, 0) - 1;
  }

  /** Weeks end with Sunday. */
  static getWeekEndTime(time: number): number {
    const date = new Date(time);
    return this.getDayEndTime(date.setDate(date.getDate() + ((7 - date.getDay()) % 7)));
  }

  static getMonthEndTime(time: number): number {
    const date = new Date(time);
    return this.getDayEndTime(date.setMonth(date.getMonth() + 1, 0));
  }

  static isSameDay(a: number, b: number): boolean {
    return this.getDayStartTime(a) === this.getDayStartTime(b);
  }

  /**
   * The number of calendar days between `a` and `b`, never negative. Rounded, because of 23- and 25-hour days at
   * daylight saving changes.
   */
  static getDiffDayNum(a: number, b: number): number {
    return Math.round(Math.abs(this.getDayStartTime(a) - this.getDayStartTime(b)) / DAY);
  }
}

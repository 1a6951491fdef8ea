import { Calendar } from '#engine';

/** The SDK's clock, which follows the server's. Times are milliseconds. */
export class TimeUtil extends Calendar {
  /** Server time minus device time. */
  private static _diff = 0;

  static updateServerTime(serverTime: number): void {
    this._diff = serverTime - Date.now();
  }

  static getTime(): number {
    return Date.now() + this._diff;
  }
}

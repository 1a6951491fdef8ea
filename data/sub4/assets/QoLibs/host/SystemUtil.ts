import { game } from '#engine';

export class SystemUtil {
  static get isIOS(): boolean {
    return game.platform.system === 'iOS';
  }
  static get isAndroid(): boolean {
    return game.platform.system === 'Android';
  }
  /** The operating system's code in analytics reports. */
  static get platformCode(): 1 | 2 | 3 {
    if (this.isIOS) return 1;
    return this.isAndroid ? 2 : 3;
  }
}

import { game } from '#engine';
import { toErrorRecord } from '../core/CustomError';
import { qo } from '../host/qo';
import type { Values } from '../save/dottedKeys';

export interface LaunchRecord {
  scene: string;
  launch_from: string;
  dmpChanel: 0;
}

/** The ad campaign through which the player came. */
export interface AdAttribution {
  ad_id?: string;
  advertiser_id?: string;
  etag?: string;
}

/** Host facts for the login: launch options, channel, and the host's own login. */
export class QoUtil {
  private static readonly _marketChannels = ['应用宝', 'miit', '巨量'];
  private static readonly _testChannels = ['测试', 'webDebug', 'webLine', 'miit', 'gmLite', 'gmFull'];
  private static _launchOptions: LaunchRecord | null = null;
  private static _regLaunchOptions: LaunchRecord | AdAttribution | null = null;

  static getLaunchOptions(): LaunchRecord {
    if (!this._launchOptions) {
      const { scene, extra } = qo.getLaunchOptionsSync() ?? {};
      this._launchOptions = { scene: String(scene ?? ''), launch_from: extra?.launch_from ?? '', dmpChanel: 0 };
    }
    return this._launchOptions;
  }

  static set regLaunchOptions(options: LaunchRecord | AdAttribution) {
    this._regLaunchOptions = options;
  }

  static qoLogin(pf?: string): Promise<Values> {
    return new Promise((resolve, reject) => {
      qo.login({
        pf,
        success(result) {
          const { uid, ...others } = result ?? {};
          resolve(others.pf === 'mi' ? { ...others, userid: uid, openid: uid } : { ...result });
        },
        fail: (error) => reject(toErrorRecord(error, '授权失败')),
      });
    });
  }

  /** True on the testers' channel in a browser, where retries are free and testers' hints show. */
  static isGMLite(): boolean {
    return qo.getChannel() === 'gmLite' && game.platform.browser;
  }

  // Not used by any screen yet: for offers that depend on where the player came from.
  static readonly TT_DESKTOP_SCENE = ['021020', '181020', '101020', '141020'];
  static readonly KS_DESKTOP_SCENE = ['retention_apk', 'retention_desk_ios'];
  static getRegLaunchOptions(): LaunchRecord | AdAttribution {
    return this._regLaunchOptions ?? this.getLaunchOptions();
  }
  static isMarketChannel(channel: string): boolean {
    return this._marketChannels.includes(channel);
  }
  static isTestChannel(channel = qo.getChannel()): boolean {
    return this._testChannels.includes(channel);
  }
  static isDesktopEnter(_scene: string): boolean {
    return false;
  }
  static isGuestChannel(_channel: string): boolean {
    return false;
  }
}

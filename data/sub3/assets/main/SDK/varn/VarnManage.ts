import type { GameData } from '../../Core/GameData';
import { AdManage } from '../AdManage';
import { sdkPlatform } from '../platforms';
import { analyticsOn } from './analytics';
import type { Varn } from './Varn';

/** If the cloud save has not answered by then, the game starts without it. */
const CLOUD_PATIENCE_MS = 20_000;

/** The game's configuration on each platform where it uses the maker's SDK. */
const platformRecord = (platform: 'tt' | 'wx') => ({
  名称: 'Brimvale',
  测试版1: '1.0.0',
  tdkey: import.meta.env.VITE_LINK_ANALYTICS_KEY ?? '',
  ...(platform === 'tt'
    ? {
        平台: '今日头条',
        gid: 'tt_wudra2',
        'App ID': import.meta.env.VITE_LINK_TT_APP_ID ?? '',
        rewardAdId: import.meta.env.VITE_LINK_TT_REWARD_AD ?? '',
        insertID: '',
      }
    : {
        平台: '微信',
        gid: 'wx_wudra3',
        'App ID': import.meta.env.VITE_LINK_WX_APP_ID ?? '',
        rewardAdId: import.meta.env.VITE_LINK_WX_REWARD_AD ?? '',
        insertID: import.meta.env.VITE_LINK_WX_INTERSTITIAL_AD ?? '',
      }),
});

/**
 * The game's facade for the maker's SDK: analytics and the cloud save. In the box there is no SDK: events are only
 * logged.
 */
export class VarnManage {
  static readonly version = '3.0.7';
  static data: ReturnType<typeof platformRecord> | null = null;
  /** The global `varn`; null where the game uses no SDK. */
  static sdk: Varn | null = null;

  static init(): void {
    const platform = sdkPlatform();
    this.data = platform && platformRecord(platform);
    this.sdk = (platform && (globalThis as { varn?: Varn }).varn) ?? null;
    if (!this.data || !this.sdk) return;
    console.log(`varn 初始化 ${platform}`);
    this.sdk.init({ gid: this.data.gid, tdAppKey: this.data.tdkey, loggerLevel: 5 });
  }

  static onEvent(name: string, params?: object): void {
    if (AdManage.ADProxy.WX) analyticsOn('wx')?.event(params ? { id: name, params } : { id: name });
    else if (AdManage.ADProxy.TT) this.sdk?.onEvent(name, params);
    console.log(`打点=>${name}:${params ? JSON.stringify(params) : ''}`);
  }

  /** Calls back once. `failed` distinguishes a cloud save that could not be read from an empty one. */
  static getUserData(callback: (record: object | null, failed: boolean) => void): void {
    if (!this.sdk) return callback(null, false);
    let isAnswered = false;
    const answer: Parameters<Varn['getUserData']>[0] = (result) => {
      if (isAnswered) return;
      isAnswered = true;
      clearTimeout(timer);
      console.log('远程数据', result);
      // Pass a copy, because the SDK keeps writing into its own object.
      callback(result.errCode ? null : JSON.parse(JSON.stringify(result.data ?? null)), Boolean(result.errCode));
    };
    const timer = setTimeout(() => answer({ errCode: -1 }), CLOUD_PATIENCE_MS);
    this.sdk.getUserData(answer);
  }

  static setUserData(record: GameData): void {
    this.sdk?.setUserData(record);
  }
}

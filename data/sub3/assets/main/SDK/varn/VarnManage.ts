import type { GameData } from '../../Core/GameData';

/** The platforms that carry the maker's SDK, by the name of their global object, in the order in which they are tried. */
const PLATFORMS = {
  tt: { 名称: 'Brimvale', 平台: '今日头条', gid: 'tt_wudra2', 测试版1: '1.0.0' },
  wx: { 名称: 'Brimvale', 平台: '微信', gid: 'wx_wudra3', 测试版1: '1.0.0' },
};
type Platform = keyof typeof PLATFORMS;

/** The maker's SDK, which is the global `varn` where it runs. */
export interface VarnSdk {
  init(options: { gid: string; tdAppKey: string; loggerLevel: number }): void;
  onEvent(name: string, params?: object): void;
  getUserData(callback: (answer: { errCode?: number; data?: object }) => void): void;
  setUserData(record: GameData): void;
}

function platformRecord(platform: Platform) {
  const setting = (name: string): string => import.meta.env[`VITE_LINK_${name}`] ?? '';
  const own = (name: string) => setting(`${platform.toUpperCase()}_${name}`);
  return {
    ...PLATFORMS[platform],
    'App ID': own('APP_ID'),
    rewardAdId: own('REWARD_AD'),
    insertID: platform === 'wx' ? own('INTERSTITIAL_AD') : '',
    tdkey: setting('ANALYTICS_KEY'),
  };
}

/** The game's one door to the maker's SDK: analytics and the cloud save. In the box there is none, and events are only logged. */
export class VarnManage {
  static readonly version = '3.0.7';
  static data: ReturnType<typeof platformRecord> | null = null;
  /** Set once started: an SDK that was never started never answers. */
  private static sdk: VarnSdk | null = null;

  static init(): void {
    const globals = globalThis as Partial<Record<Platform, unknown>> & { varn?: VarnSdk };
    const platform = (Object.keys(PLATFORMS) as Platform[]).find((name) => globals[name]);
    this.data = platform ? platformRecord(platform) : null;
    this.sdk = (this.data && globals.varn) ?? null;
    if (!this.data || !this.sdk) return;
    console.log(`varn 初始化 ${platform}`);
    this.sdk.init({ gid: this.data.gid, tdAppKey: this.data.tdkey, loggerLevel: 5 });
  }

  static onEvent(name: string, params?: object): void {
    this.sdk?.onEvent(name, params);
    console.log(`打点=>${name}:${params ? JSON.stringify(params) : ''}`);
  }

  static getUserData(callback: (record: object | null) => void): void {
    if (!this.sdk) return callback(null);
    this.sdk.getUserData((answer) => {
      console.log('远程数据', answer);
      callback(answer.errCode ? null : (answer.data ?? null));
    });
  }

  static setUserData(record: GameData): void {
    this.sdk?.setUserData(record);
  }
}

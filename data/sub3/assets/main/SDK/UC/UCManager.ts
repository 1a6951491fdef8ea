import type { AdRequests } from '../AdAdapter';
import { KeptBannerAdapter } from '../miniGame/KeptBannerAdapter';
import type { AdApi, Answering, BannerAd } from '../miniGame/platformApi';
import { platformObject } from '../platforms';

interface ScreenSize {
  screenWidth?: number;
  screenHeight?: number;
}

interface UCApi extends AdApi {
  /** Some versions answer with JSON text. */
  getSystemInfoSync(): ScreenSize | string;
  createBannerAd(options: { style: { width: number; height: number; gravity: number } }): BannerAd;
  shareAppMessage(call: Answering & { query: string; target: string }): void;
  requestScreenOrientation(call: Answering & { orientaiton: number }): void;
}

/** The banner's height-to-width ratio, and the platform's code for its position. */
const BANNER = { aspect: 194 / 345, gravity: 7 };

/** The adapter of UC, whose ads need no ad units. */
export default class UCManager extends KeptBannerAdapter<UCApi> {
  /** Not used by any screen yet: for what a screen does on this platform alone. */
  readonly UC = this;

  constructor(requests: AdRequests) {
    super(requests, platformObject('uc'));
    console.log(this.sdk ? 'UC广告初始化' : '测试UC广告初始化');
    if (!this.sdk) return;
    this.createBannerAd(true);
    console.log('插屏广告初始化');
    this.initInterstitialAd();
    console.log(this.interstitialAd);
    console.log('激励广告初始化');
    this.initVideoAd();
  }

  createBannerAd(show = false): void {
    if (!this.sdk) return console.log('测试banner');
    console.log('bannerAd 广告加载 start ');
    const { screenWidth = 0, screenHeight = 0 } = screenSize(this.sdk);
    const width = Math.min(screenWidth, screenHeight) / 2;
    const style = { width, height: width * BANNER.aspect, gravity: BANNER.gravity };
    this.bannerAd = this.sdk.createBannerAd({ style });
    this.bannerAd.onError((error) => console.log('bannerAd 广告加载出错', error));
    this.bannerAd.onLoad(() => console.log('bannerAd 广告加载成功'));
    if (show) this.showBanner();
  }

  /** Unlike on the other platforms, `callback` also runs for a share that failed. */
  share(callback?: ((isShared: boolean) => void) | null): void {
    if (!this.sdk) {
      console.log('分享测试');
      return callback?.(true);
    }
    const ended = (isShared: boolean) => (answer: unknown) => {
      callback?.(isShared);
      console.log(isShared ? '分享成功' : '分享失败', JSON.stringify(answer));
    };
    this.sdk.shareAppMessage({ query: '', target: '', success: ended(true), fail: ended(false) });
  }

  /** Not used by any screen yet: for a game that is played on its side. */
  setDir(): void {
    const log = (answer: unknown) => console.log(answer);
    // The misspelt key is the platform's.
    this.sdk?.requestScreenOrientation({ orientaiton: 2, success: log, fail: log });
  }

  protected override preVideoAd(): void {
    console.log('预加载激励广告');
    super.preVideoAd();
  }
}

function screenSize(uc: UCApi): ScreenSize {
  const information = uc.getSystemInfoSync();
  try {
    return typeof information === 'string' ? (JSON.parse(information) as ScreenSize) : information;
  } catch {
    return {};
  }
}

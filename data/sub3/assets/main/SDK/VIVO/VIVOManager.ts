import type { AdRequests } from '../AdAdapter';
import { KeptBannerAdapter } from '../miniGame/KeptBannerAdapter';
import type { AdApi, BannerAd } from '../miniGame/platformApi';
import { platformObject } from '../platforms';

interface VivoApi extends AdApi {
  createBannerAd(options: { posId: string }): BannerAd;
  share(): void;
}

export default class VIVOManager extends KeptBannerAdapter<VivoApi> {
  /** Not used by any screen yet: for what a screen does on this platform alone. */
  readonly VIVO = this;
  private readonly videoID: string = import.meta.env.VITE_LINK_VIVO_REWARD_AD ?? '';
  private readonly insertID: string = import.meta.env.VITE_LINK_VIVO_INTERSTITIAL_AD ?? '';
  private readonly bannerID: string = import.meta.env.VITE_LINK_VIVO_BANNER_AD ?? '';

  constructor(requests: AdRequests) {
    super(requests, platformObject('qg'));
    console.log(this.sdk ? 'VIVO广告初始化' : '测试VIVO广告初始化');
    if (!this.sdk) return;
    this.initInterstitialAd({ adUnitId: this.insertID });
    if (this.videoID) this.initVideoAd({ adUnitId: this.videoID });
    this.showBanner();
  }

  createBannerAd(show = false): void {
    if (!this.sdk) return console.log('测试banner');
    if (!this.bannerID) return console.log('banner广告参数没有配置');
    this.bannerAd?.destroy();
    this.bannerAd = this.sdk.createBannerAd({ posId: this.bannerID });
    this.bannerAd.onLoad(() => console.log('[Banner广告] 广告加载成功'));
    this.bannerAd.onError((error) => console.log(`错误监听：${JSON.stringify(error)}`));
    if (show) this.showBanner();
  }

  /** The platform does not say how a share ended, so no callback ever runs. */
  share(): void {
    if (this.sdk) this.sdk.share();
    else console.log('分享测试');
  }
}

import type { AdCallback, AdRequests } from '../AdAdapter';
import { PlatformAdapter } from '../miniGame/PlatformAdapter';
import type { AdApi } from '../miniGame/platformApi';
import { platformObject } from '../platforms';

/** OPPO has rewarded videos and nothing else. */
export default class OPPOManager extends PlatformAdapter<AdApi> {
  /** Not used by any screen yet: for what a screen does on this platform alone. */
  readonly OPPO = this;

  constructor(requests: AdRequests) {
    super(requests, platformObject('qg'));
    console.log(this.sdk ? 'OPPO广告初始化' : '测试OPPO广告初始化');
    if (this.sdk) this.initVideoAd({ adUnitId: import.meta.env.VITE_LINK_OPPO_REWARD_AD ?? '' });
  }

  override showInterstitialAd(onClose: AdCallback): void {
    onClose?.();
    console.log('OPPO无插屏');
  }

  showBanner(): void {}

  HideBanner(): void {}

  share(): void {
    console.log('OPPO无分享');
  }
}

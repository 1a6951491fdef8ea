import { type AdAdapter, type AdCallback, AdCb, type AdRequests } from '../AdAdapter';

/** The adapter of a page without a platform object, such as the box: there are no ads, and every reward is granted. */
export class FacebookIG implements AdAdapter {
  constructor(private readonly requests: AdRequests) {
    console.log('fb广告初始化');
  }

  showInterstitialAd(onClose: AdCallback, onShow: AdCallback): void {
    console.log('插屏');
    this.requests.AdCallBack = new AdCb(onClose, onClose, onShow);
    this.requests.AdCallBack.report('onClose');
  }

  showVideoAd(onReward: AdCallback, onClose: AdCallback, onShow: AdCallback): void {
    console.log('激励');
    this.requests.AdCallBack = new AdCb(onReward, onClose, onShow);
    console.log('测试环境');
    this.requests.AdCallBack.report('onReward');
  }

  showBanner(): void {}

  HideBanner(): void {}

  share(onShared?: AdCallback): void {
    console.log('分享');
    onShared?.();
  }
}

import { type AdAdapter, type AdCallback, AdCb, type AdRequests } from '../AdAdapter';
import { AD_ENDS_WITHIN_MS, AD_OPENS_WITHIN_MS, AdTimeout } from '../adTimeout';
import type { AdApi, AdUnit, InterstitialAd, VideoAd } from './platformApi';

/**
 * The rewarded video and interstitial flow shared by the mini-game adapters; a subclass creates the ads that its
 * platform has. Without the platform object `sdk`, videos are granted and interstitials closed at once.
 */
export abstract class PlatformAdapter<Sdk extends AdApi> implements AdAdapter {
  protected videoAd: VideoAd | null = null;
  protected interstitialAd: InterstitialAd | null = null;
  /** Changed only by a load's result: after a video is closed, the platforms fetch the next one by themselves. */
  protected isVideoOk = false;
  private readonly timeout = new AdTimeout(() => this.markVideo(false));

  constructor(
    protected readonly requests: AdRequests,
    protected readonly sdk: Sdk | undefined,
  ) {}

  abstract showBanner(): void;
  abstract HideBanner(): void;
  abstract share(onShared?: AdCallback): void;

  /** Not used by any screen yet: for code that holds an adapter under another type. */
  getSDK(): this {
    return this;
  }

  showVideoAd(onReward: AdCallback, onClose: AdCallback, onShow: AdCallback): void {
    const request = (this.requests.AdCallBack = new AdCb(onReward, onClose, onShow));
    if (!this.sdk) {
      console.log('激励测试');
      return request.report('onReward');
    }
    if (!this.videoAd || !this.isVideoOk) {
      request.report('onClose');
      this.preVideoAd();
      return console.error('广告创建失败');
    }
    this.markVideo(true);
    this.open(this.videoAd, request).then(
      () => {
        console.log('广告显示成功');
        this.report('onShow');
      },
      (error: unknown) => {
        console.log('广告组件出现问题', error);
        this.markVideo(false);
        this.report('onClose');
        this.preVideoAd();
      },
    );
  }

  showInterstitialAd(onClose: AdCallback, onShow: AdCallback): void {
    if (!this.interstitialAd) return this.skipInterstitial(onClose, onShow);
    const request = (this.requests.AdCallBack = new AdCb(onClose, onClose, onShow));
    this.open(this.interstitialAd, request).then(
      () => this.report('onShow'),
      () => this.report('onClose'),
    );
  }

  protected skipInterstitial(onClose: AdCallback, onShow: AdCallback): void {
    this.requests.AdCallBack = new AdCb(onClose, onClose, onShow);
    console.log('插屏测试');
    this.report('onClose');
  }

  protected initVideoAd(unit?: AdUnit): void {
    this.videoAd = this.sdk!.createRewardedVideoAd(unit);
    this.videoAd.onClose((result) => this.onVideoClosed(result?.isEnded === true));
    this.videoAd.onError((error) => console.log(error));
    this.preVideoAd();
  }

  protected initInterstitialAd(unit?: AdUnit): void {
    this.interstitialAd = this.sdk!.createInterstitialAd(unit);
    this.interstitialAd.onClose(() => this.report('onClose'));
  }

  protected preVideoAd(): void {
    this.videoAd?.load().then(
      () => (this.isVideoOk = true),
      (error: unknown) => {
        console.log(error);
        this.isVideoOk = false;
      },
    );
  }

  protected onVideoClosed(isEnded: boolean): void {
    this.report(isEnded ? 'onReward' : 'onClose');
    this.markVideo(false);
  }

  /** Hook: called with true when a video is requested, and with false when it ends or fails. */
  protected markVideo(_isRunning: boolean): void {}

  private async open(ad: Pick<VideoAd, 'show'>, request: AdCb): Promise<void> {
    this.timeout.start(request, AD_OPENS_WITHIN_MS);
    await ad.show();
    if (!request.hasEnded) this.timeout.start(request, AD_ENDS_WITHIN_MS);
  }

  /** The ad objects outlive a request, so their events go to the latest request. */
  private report(outcome: Parameters<AdCb['report']>[0]): void {
    if (outcome !== 'onShow') this.timeout.stop();
    this.requests.AdCallBack?.report(outcome);
  }
}

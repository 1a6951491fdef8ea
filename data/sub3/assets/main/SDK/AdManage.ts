import { game, guarded } from '#engine';
import { askHostToVibrate, tellHost } from '../../../../../box/bridge';
import { App } from '../Core/App';
import type { AdAdapter, AdapterClass, AdCallback, AdCb } from './AdAdapter';
import { FacebookIG } from './FB/FacebookIG';

/** The facade for rewarded videos, interstitials, sharing and vibration on every platform. */
export class AdManage {
  /** The adapter class for the page's platform, chosen by `loadPlatform`. */
  static Adapter: AdapterClass = FacebookIG;
  static ADProxy: AdAdapter;
  static AdCallBack: AdCb | null = null;
  /** The cool-down between two interstitials, in seconds. */
  static readonly adCd = 60;
  private static lastInterstitial = 0;

  /** The seconds since the last interstitial, or since the start. */
  static get adCdValue(): number {
    return Math.floor((game.runningTime - this.lastInterstitial) / 1000);
  }

  static Init(): void {
    this.ADProxy = new this.Adapter(this);
    this.lastInterstitial = game.runningTime;
  }

  static showFullAd(onClose: AdCallback = null, onShow: AdCallback = null): void {
    if (this.adCdValue > this.adCd) {
      this.lastInterstitial = game.runningTime;
      this.ADProxy.showInterstitialAd(onClose, onShow);
    } else {
      console.log(`插屏cd:${this.adCdValue}`);
      onClose?.();
    }
  }

  /**
   * Shows a rewarded video. The page is blocked until the host answers, and may be killed during or after the video. So
   * the record is saved before the video and again after `onReward`, which must write its reward synchronously.
   */
  static showRewardAd(
    _placement: string,
    onReward: AdCallback,
    onClose: AdCallback = null,
    onShow: AdCallback = null,
  ): void {
    console.log('video');
    App.LocaloManage.savaData();
    tellHost('video');
    const playScreen = App.UIManage.find('UIGame');
    if (playScreen) playScreen.lookAd++;
    const rewardAndSave = () => {
      onReward?.();
      App.LocaloManage.savaData();
    };
    this.ADProxy.showVideoAd(rewardAndSave, onClose, onShow);
  }

  static share(onShared?: AdCallback): void {
    this.ADProxy.share(onShared);
  }

  static vibrateShort(): void {
    if (!App.gameData.isVibart) return;
    // The move that it accompanies goes on if the host fails.
    guarded('vibration', () => {
      this.ADProxy.vibrateShort?.();
      askHostToVibrate();
    });
  }

  // Not used by any screen yet: for banners on every platform. `screenAds.ts` shows those of the chat platform.
  static ShowBanner(): void {
    this.ADProxy.showBanner();
  }
  static HideBanner(): void {
    this.ADProxy.HideBanner();
  }
}

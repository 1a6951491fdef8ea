import type { AdCallback, AdRequests } from '../AdAdapter';
import { MiniProgramAdapter } from '../miniGame/MiniProgramAdapter';
import type { Answering, MiniProgramApi } from '../miniGame/platformApi';
import { platformObject } from '../platforms';

/** The runtime's global `canvas`, on which the game is drawn. */
interface RuntimeCanvas {
  toTempFilePath(call: Answering<{ tempFilePath: string }> & { destWidth: number; destHeight: number }): void;
}

/** Kuaishou. The global `ks` only identifies the platform: its calls go through `wx`, which the runtime also defines. */
export default class KSManager extends MiniProgramAdapter<MiniProgramApi> {
  /** Not used by any screen yet: for what a screen does on this platform alone. */
  readonly KS = this;
  /** Not used by any screen yet: for calls that name the game. */
  readonly APPID: string = import.meta.env.VITE_LINK_KS_APP_ID ?? '';
  /** True from opening the platform's share dialog until the player returns. */
  private isShare = false;

  constructor(requests: AdRequests) {
    super(requests, platformObject('wx'), { units: [], width: 320, height: 80, removal: 'destroy' });
    console.log(this.sdk ? 'ks广告初始化' : '快手测试初始化');
    if (!this.sdk) return;
    this.initInterstitialAd({ adUnitId: import.meta.env.VITE_LINK_KS_INTERSTITIAL_AD ?? '' });
    this.initVideoAd({ adUnitId: import.meta.env.VITE_LINK_KS_REWARD_AD ?? '' });
  }

  /** The interstitial is created, but not shown yet. */
  override showInterstitialAd(onClose: AdCallback, onShow: AdCallback): void {
    this.skipInterstitial(onClose, onShow);
  }

  /** Shares a screenshot. */
  share(onShared?: AdCallback): void {
    const { sdk } = this;
    if (!sdk) return console.log('分享测试');
    (globalThis as { canvas?: RuntimeCanvas }).canvas?.toTempFilePath({
      destWidth: 500,
      destHeight: 400,
      success: ({ tempFilePath }) => {
        sdk.shareAppMessage({ title: '', imageUrl: tempFilePath });
        this.isShare = true;
      },
    });
    this.onReturn(() => {
      console.log('wx.onShow');
      if (!this.isShare) return;
      console.log('分享成功');
      this.isShare = false;
      onShared?.();
    });
  }

  // Not used by any screen yet: for a rank of the platform's own.
  login(): void {
    if (this.sdk) this.forceLogin();
    else console.log('测试登陆');
  }
  setUserCloudStorage(): void {
    this.storeSampleScore();
  }
}

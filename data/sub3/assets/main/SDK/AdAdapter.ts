export type AdCallback = (() => void) | null;

/** The callbacks of one ad request. Each runs at most once. */
export class AdCb {
  constructor(
    public onReward: AdCallback = null,
    public onClose: AdCallback = null,
    public onShow: AdCallback = null,
  ) {}

  report(outcome: 'onReward' | 'onClose' | 'onShow'): void {
    const callback = this[outcome];
    this[outcome] = null;
    callback?.();
  }
}

/** Where adapters keep the latest request: a platform's events always report to that one. */
export interface AdRequests {
  AdCallBack: AdCb | null;
}

/** What every platform's adapter offers. */
export interface AdAdapter {
  /** `onClose` runs however it ends, also when no ad was shown. */
  showInterstitialAd(onClose: AdCallback, onShow: AdCallback): void;
  /** `onReward` runs when the video was watched to its end, else `onClose`. */
  showVideoAd(onReward: AdCallback, onClose: AdCallback, onShow: AdCallback): void;
  showBanner(): void;
  HideBanner(): void;
  share(onShared?: AdCallback): void;
  vibrateShort?(): void;
}

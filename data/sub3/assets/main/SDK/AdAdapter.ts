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

/** What screens ask of the chat platform alone. */
export interface ChatPlatform extends AdAdapter {
  /** The level data that the platform's experiment names for this player. */
  getTest(): string;
  changeWeekRankData(level: number): void;
  setUserCloudStorage(level: number): void;
}

export interface ShortVideoPlatform extends AdAdapter {
  setRankScore(level: string): void;
}

export interface InstantGames extends AdAdapter {
  createShortcutAsync(): void;
  SubscribeBotAsync(): void;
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
  /** The adapter itself, under the name of its platform. In the box none of them is there. */
  WX?: ChatPlatform;
  TT?: ShortVideoPlatform;
  FB?: InstantGames;
}

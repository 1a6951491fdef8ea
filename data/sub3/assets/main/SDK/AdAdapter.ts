export type AdCallback = (() => void) | null;

/** The callbacks of one ad request. Each runs at most once. */
export class AdCb {
  hasEnded = false;

  constructor(
    public onReward: AdCallback = null,
    public onClose: AdCallback = null,
    public onShow: AdCallback = null,
  ) {}

  report(outcome: 'onReward' | 'onClose' | 'onShow'): void {
    // `onShow` pauses the level: if it ran after the ad's end, nothing would resume the level.
    if (outcome === 'onShow' && this.hasEnded) return;
    this.hasEnded ||= outcome !== 'onShow';
    const callback = this[outcome];
    this[outcome] = null;
    callback?.();
  }
}

/** Holds the latest ad request, to which a platform's ad events always report. */
export interface AdRequests {
  AdCallBack: AdCb | null;
}

export type AdapterClass = new (requests: AdRequests) => AdAdapter;

/** One row of the weekly rank. */
export interface RankEntry {
  nickname: string;
  avatar?: string;
  num: number;
}

/** The operations that only the chat platform's adapter has. */
export interface ChatPlatform extends AdAdapter {
  /** The player's group in the platform's experiment. One group is given props; all play the same levels. */
  getTest(): string;
  changeWeekRankData(level: number): void;
  setUserCloudStorage(level: number): void;
  /** The list is empty when the server cannot be reached. */
  getRankList(onList: (list: RankEntry[]) => void): void;
  /**
   * Reads the player's name and picture into the record, then runs `onGiven`. If the player has not allowed that yet, the
   * platform's button for it appears, above every screen; call the returned function to take it away.
   */
  getUserInfo(onGiven: () => void): () => void;
  /** Posts to the open-data context, which draws the friends' rank. */
  sendMessageToSubDomain(message?: string): void;
  /** The canvas on which the open-data context draws. The game may show it, but cannot read its pixels. */
  getSharedCanvas(): HTMLCanvasElement | undefined;
}

export interface ShortVideoPlatform extends AdAdapter {
  setRankScore(level: string): void;
  getImRankList(): void;
  /** `onAvailable` runs only if the platform offers this game its side bar. */
  checkScene(onAvailable: () => void): void;
  navigateToScene(): void;
  isLaunchFromSideBar(): boolean;
}

export interface InstantGames extends AdAdapter {
  createShortcutAsync(): void;
  SubscribeBotAsync(): void;
  onPlayWidthFriend(): void;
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
  /** The adapter itself, set only under the name of its own platform. In the box all three are undefined. */
  WX?: ChatPlatform;
  TT?: ShortVideoPlatform;
  FB?: InstantGames;
}

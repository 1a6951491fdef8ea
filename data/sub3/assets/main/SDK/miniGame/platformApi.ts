// What the mini-game platforms' global objects have in common, as far as the game calls them.

export interface Answering<Answer = unknown> {
  success?(answer: Answer): void;
  fail?(error: unknown): void;
  complete?(): void;
}

export interface InterstitialAd {
  show(): Promise<unknown>;
  onClose(handler: () => void): void;
}

export interface VideoAd {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onClose(handler: (result?: { isEnded?: boolean }) => void): void;
  onError(handler: (error: unknown) => void): void;
}

export interface BannerAd {
  style: { left: number; top: number };
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
  onLoad(handler: () => void): void;
  onError(handler: (error: unknown) => void): void;
  onResize(handler: (size: { width: number; height: number }) => void): void;
}

export interface AdUnit {
  adUnitId: string;
}

export interface AdApi {
  createRewardedVideoAd(unit?: AdUnit): VideoAd;
  createInterstitialAd(unit?: AdUnit): InterstitialAd;
}

export interface LaunchOptions {
  scene?: string | number;
  from?: string;
  query?: Record<string, string>;
  extra?: { mpVersion?: string; appId?: string };
}

/** Without `userInfo` if the player refuses. */
export interface UserInfoAnswer {
  userInfo?: { avatarUrl: string; nickName: string };
}

/** A button that the platform draws above the game. A tap on it asks for the player's permission. */
export interface UserInfoButton {
  onTap(handler: (answer: UserInfoAnswer) => void): void;
  destroy(): void;
}

export interface ShareContent {
  title: string;
  imageUrl: string;
}

/** The API that `wx`, `tt` and `qq` share. */
export interface MiniProgramApi extends AdApi {
  createBannerAd(options: AdUnit & { style: object; adIntervals: number }): BannerAd;
  getSystemInfoSync(): { windowWidth: number; windowHeight: number };
  getLaunchOptionsSync(): LaunchOptions;
  login(call: Answering<{ code?: string; errMsg?: string }> & { force: boolean }): void;
  getSetting(call: Answering<{ authSetting: Record<string, boolean | undefined> }>): void;
  getUserInfo(call: Answering<UserInfoAnswer>): void;
  createUserInfoButton(options: object): UserInfoButton;
  setUserCloudStorage(call: Answering & { KVDataList: { key: string; value: string }[] }): void;
  shareAppMessage(call: Answering & Partial<ShareContent>): void;
  showShareMenu(options: object): void;
  onShow(handler: (options: LaunchOptions) => void): void;
  offShow(handler: (options: LaunchOptions) => void): void;
  vibrateShort(call: Answering): void;
  vibrateLong(call: Answering): void;
}

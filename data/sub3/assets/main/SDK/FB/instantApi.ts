// The global `FBInstant`, as far as the game calls it.

export interface InstantPlayer {
  getID(): string;
  getName(): string;
  getPhoto(): string;
}

export interface InstantAd {
  loadAsync(): Promise<unknown>;
  showAsync(): Promise<unknown>;
}

export interface LeaderboardEntry {
  getRank(): number;
  getScore(): number;
  getPlayer(): InstantPlayer;
}

interface Leaderboard {
  getName(): string;
  getEntriesAsync(count: number, offset: number): Promise<LeaderboardEntry[]>;
  setScoreAsync(score: number, extra?: string): Promise<unknown>;
}

export interface InstantApi {
  player: InstantPlayer & {
    getConnectedPlayersAsync(): Promise<InstantPlayer[]>;
    canSubscribeBotAsync(): Promise<boolean>;
    subscribeBotAsync(): Promise<unknown>;
    getDataAsync(keys: string[]): Promise<unknown>;
    setDataAsync(data: object): Promise<unknown>;
  };
  /** A context is the chat or group in which a game is played. */
  context: {
    getID(): string | null;
    getPlayersAsync(): Promise<InstantPlayer[]>;
    chooseAsync(options?: object): Promise<unknown>;
    createAsync(playerId: string): Promise<unknown>;
  };
  graphApi: { requestAsync(path: string, method: 'POST', parameters?: object): Promise<unknown> };
  getInterstitialAdAsync(unit: string): Promise<InstantAd>;
  getRewardedVideoAsync(unit: string): Promise<InstantAd>;
  loadBannerAdAsync(unit: string): Promise<unknown>;
  hideBannerAdAsync(): Promise<unknown>;
  getLeaderboardAsync(name: string): Promise<Leaderboard>;
  postSessionScoreAsync(score: number): Promise<unknown>;
  shareAsync(payload: object): Promise<unknown>;
  updateAsync(payload: object): Promise<unknown>;
  canCreateShortcutAsync(): Promise<boolean>;
  createShortcutAsync(): Promise<unknown>;
  checkCanPlayerMatchAsync(): Promise<boolean>;
  matchPlayerAsync(tag: null, switchContextWhenMatched: boolean, offlineMatch: boolean): Promise<unknown>;
  performHapticFeedbackAsync(): Promise<unknown>;
  logEvent(name: string, value: number, parameters: object | null): void;
  getPlatform(): string;
}

export const messageOf = (error: unknown): string => (error as { message?: string } | null)?.message ?? String(error);

/** A rejection handler that logs the error and runs the caller's failure callback. */
export const logAnd =
  (onFail?: (() => void) | null) =>
  (error: unknown): undefined => {
    console.log(error);
    onFail?.();
  };

export const MAX_LIFE = 5;

interface FriendRecord {
  name: string;
  head: string;
  score: number;
  rankIdx: number;
}

/** It grows by `push` or is replaced whole: `trackChanges` ignores writes to its length. */
export type SavedList = readonly number[] & Pick<number[], 'push'>;

declare module './App' {
  interface App {
    /** Any module changes the record in place. Set before the loading screen ends. */
    gameData: GameData;
  }
}

/**
 * The saved record: all that the game remembers between runs. The field names are the stored keys: never rename one.
 * `isRemoveAd`, `resultCount`, `rewardLevel`, `star` and `todayGameShare` are not used by any screen yet.
 */
export class GameData {
  /** When the last change of day was seen, in ms. */
  storedDate = 0;
  playerRankData: Record<string, number> = {};
  mapFriend: Record<string, FriendRecord> = {};
  life = MAX_LIFE;
  /** When the next life is due, in unix seconds (every other moment is in ms). */
  life_time: number | null = null;
  isMusicOn = true;
  isSoundOn = true;
  isRemoveAd = true;
  isVibart = true;
  /** Skips the menu and opens the play screen at once. */
  isFirstPlay = false;
  coin = 0;
  /** The player's level. It keeps rising beyond the last level of the level data. */
  curLevel = 1;
  resultCount = 0;
  rewardLevel = 0;
  star = 0;
  heart = 20;
  heartNotFullTime = 0;
  refreshCount = 0;
  hintCount = 0;
  addAiXinCount = 0;
  addCheHuiCount = 0;
  tileIndex = 1;
  bgIndex = 1;
  arrHasBgIndex: SavedList = [1];
  arrHasTileIndex: SavedList = [1];
  /** Local midnight of the first visit to the menu: day 0 of the sign-in cycle. */
  firstSignTime = 0;
  signWeek = 0;
  arrSignDayInWeek: SavedList = [];
  /** The completed daily challenges: year → month → days of the month. */
  dailyChallengeMap: Record<string, Record<string, SavedList>> = {};
  /** The level drawn for each challenge date, keyed by YYYYMMDD. */
  dailyLevelMap: Record<string, number> = {};
  /** Counts the starts from the menu and the calendar, and the replays. Never reset. */
  levelRetry = 0;
  hasClaimSideBar = false;
  userInfo: { nickName: string; avatarUrl: string } | null = null;
  todayGameShare = false;
  firstTipFree = false;
}

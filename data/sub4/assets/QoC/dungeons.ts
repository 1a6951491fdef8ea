// The rules of the two dungeons that both the home and the battles need.
import { EBattlerType, GameConfig } from './GameConfig';
import type { BossLevelInfo } from './rows/dungeonRows';
import { userData } from './UserData';

/** The ids of the rows of `GameConfig.bossLevel`. */
export const DungeonId = { BOSS: 1, TITAN: 2, SIDE: 4 } as const;

const BOSS_REWARD_TIERS = 6;

/** The diamonds for the next boss dungeon win. The amount depends on the number of wins, not on the level. */
export function bossDungeonReward(): number {
  return GameConfig.basic[`modeReward${Math.min(userData.bossDungeonWinTimes + 1, BOSS_REWARD_TIERS)}`];
}

/** Whether the player has reached the universe and era at which the dungeon opens. */
export function isDungeonUnlocked({ timeline, era }: BossLevelInfo): boolean {
  return userData.hasReached(timeline, era);
}

/** Today's remaining entries: the free ones while any is left, then those that cost a video. */
export function entriesLeft({ id, num, videoNum }: BossLevelInfo): { byVideo: boolean; left: number; of: number } {
  const free = num - userData.getDungeonChallengeNum(id);
  if (free > 0) return { byVideo: false, left: free, of: num };
  return { byVideo: true, left: Math.max(0, videoNum - userData.getDungeonVideoNum(id)), of: videoNum };
}

export interface Dungeon {
  readonly id: number;
  readonly kind: typeof EBattlerType.BOSS | typeof EBattlerType.TITAN;
  readonly title: string;
  /** The name under which an entry's video is reported. */
  readonly videoName: string;
  /** The levels that the player may choose from. */
  levels(): { first: number; last: number };
  reward(level: number): number;
}

export const BOSS_DUNGEON: Dungeon = {
  id: DungeonId.BOSS,
  kind: EBattlerType.BOSS,
  title: 'boss战',
  videoName: 'boss副本视频次数获得',
  levels() {
    const level = Math.min(userData.bossDungeonLv, GameConfig.gameMode.length);
    return { first: level, last: level };
  },
  reward: bossDungeonReward,
};

export const TITAN_DUNGEON: Dungeon = {
  id: DungeonId.TITAN,
  kind: EBattlerType.TITAN,
  title: '巨物战',
  videoName: '巨物副本视频次数获得',
  levels: () => ({ first: 1, last: Math.min(userData.getDungeonLevel(DungeonId.TITAN), GameConfig.gameMode2.length) }),
  reward: (level) => GameConfig.getDungeonInfo(EBattlerType.TITAN, level)?.rewardNum ?? 0,
};

/** The dungeon with that `DungeonId`; undefined for the side mode's card. */
export const dungeonOf = (id: number): Dungeon | undefined => [BOSS_DUNGEON, TITAN_DUNGEON].find((it) => it.id === id);

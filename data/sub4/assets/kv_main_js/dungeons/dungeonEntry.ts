import type { Dungeon } from '../../QoC/dungeons';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import type { BattleEntry } from '../enterBattle';

/** Dungeons whose entry video was watched for a battle that failed to start. Their next entry needs no video. */
const watchedVideos = new Set<Dungeon>();

export const hasWatchedVideo = (dungeon: Dungeon): boolean => watchedVideos.has(dungeon);

function copyCounters({ challengeNum, videoNum }: Awaited<ReturnType<ServerManager['dungeonStart']>>): void {
  userData.dungeonChallengeNum = challengeNum;
  userData.dungeonVideoNum = videoNum;
}

export function dungeonEntry(dungeon: Dungeon, level: number, isVideo: boolean): BattleEntry {
  return {
    scene: 'DungeonBattle',
    async start() {
      userData.selectBattleType = dungeon.kind;
      userData.selectDungeonID = dungeon.id;
      userData.selectDungeonLv = level;
      if (isVideo) watchedVideos.add(dungeon);
      copyCounters(await ServerManager.instance.dungeonStart(dungeon.id, level, isVideo));
      if (isVideo) watchedVideos.delete(dungeon);
    },
    async refund() {
      if (isVideo) watchedVideos.add(dungeon);
      copyCounters(await ServerManager.instance.dungeonRefund(dungeon.id, isVideo));
    },
  };
}

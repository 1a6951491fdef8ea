import type { Dungeon } from '../../QoC/dungeons';
import { paidEntries } from '../../QoC/paidEntries';
import { ServerManager } from '../../QoC/ServerManager';
import { unbegunEntry } from '../../QoC/unbegunEntry';
import { userData } from '../../QoC/UserData';
import type { BattleEntry } from '../enterBattle';

const nameOf = ({ id }: Dungeon) => `dungeon${id}`;

export const hasWatchedVideo = (dungeon: Dungeon): boolean => paidEntries.has(nameOf(dungeon));
export const noteWatchedVideo = (dungeon: Dungeon): void => paidEntries.add(nameOf(dungeon));

export function dungeonEntry(dungeon: Dungeon, level: number, isVideo: boolean): BattleEntry {
  return {
    scene: 'DungeonBattle',
    async start() {
      userData.selectBattleType = dungeon.kind;
      userData.selectDungeonID = dungeon.id;
      userData.selectDungeonLv = level;
      const used = isVideo ? userData.getDungeonVideoNum(dungeon.id) : userData.getDungeonChallengeNum(dungeon.id);
      unbegunEntry.note(dungeon.id, isVideo, used + 1);
      userData.takeOver(await ServerManager.instance.dungeonStart(dungeon.id, level, isVideo));
    },
    async refund() {
      userData.takeOver(await ServerManager.instance.dungeonRefund(dungeon.id, isVideo));
      unbegunEntry.forget();
    },
    begun() {
      unbegunEntry.forget();
      if (isVideo) paidEntries.delete(nameOf(dungeon));
    },
  };
}

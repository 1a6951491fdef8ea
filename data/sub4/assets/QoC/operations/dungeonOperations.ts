import { GameConfig } from '../GameConfig';
import { changeOf, type GameRecord } from '../record/GameRecord';
import { type Ledger, soundAmount } from './Ledger';
import { countedUp } from './mainBattleOperations';

/** Each dungeon's reward currency, and the factor by which its video multiplies the reward. */
const BOSS = { currency: 'diamond', videoFactor: 3 } as const;
const TITAN = { currency: 'silver', videoFactor: 2 } as const;

type DungeonResult = [
  dungeonId: number,
  level: number,
  isWin: boolean,
  income: number,
  killEnemyNum?: number,
  gameTime?: number,
  wpCountArr?: readonly number[],
];

const counterOf = (byVideo: boolean) => (byVideo ? 'dungeonVideoNum' : 'dungeonChallengeNum');

/** The boss and the titan dungeon. */
export function dungeonOperations(ledger: Ledger) {
  const usedEntries = (changed: Partial<GameRecord>) => ({
    changed,
    challengeNum: { ...ledger.data.dungeonChallengeNum },
    videoNum: { ...ledger.data.dungeonVideoNum },
  });

  function settle(
    { currency }: typeof BOSS | typeof TITAN,
    levels: number,
    [id, level, isWin, income]: DungeonResult,
    more: Partial<GameRecord> = {},
  ) {
    const { data } = ledger;
    const reached = Math.max(data.dungeonLevels[id] ?? 1, isWin ? Math.min(level + 1, levels) : 1);
    const paid = isWin ? soundAmount(income) : 0;
    const changed = ledger.commit({
      ...more,
      ...ledger.grant(currency, paid),
      dungeonLevels: { ...data.dungeonLevels, [id]: reached },
      dungeonCount: countedUp(data.dungeonCount, id),
    });
    ledger.noteIncome(currency, paid);
    return { changed, dungeonLevels: changed.dungeonLevels, diamond: data.diamond, silver: data.silver };
  }

  return {
    async dungeonStart(dungeonId: number, _level: number, byVideo: boolean) {
      ledger.forgetIncome();
      const used = counterOf(byVideo);
      return usedEntries(ledger.commit(changeOf(used, countedUp(ledger.data[used], dungeonId))));
    },

    /** Gives back the entry of a `dungeonStart` whose battle could not be set up. */
    async dungeonRefund(dungeonId: number, byVideo: boolean) {
      const used = counterOf(byVideo);
      const counts = ledger.data[used];
      const left = Math.max(0, (counts[dungeonId] ?? 0) - 1);
      return usedEntries(ledger.commit(changeOf(used, { ...counts, [dungeonId]: left })));
    },

    async dungeonEnd(...result: DungeonResult) {
      const [, level, isWin] = result;
      const levels = GameConfig.gameMode.length;
      const { bossDungeonLv, bossDungeonWinTimes } = ledger.data;
      const next = isWin
        ? { bossDungeonLv: Math.min(level + 1, levels), bossDungeonWinTimes: bossDungeonWinTimes + 1 }
        : { bossDungeonLv, bossDungeonWinTimes };
      return { ...settle(BOSS, levels, result, next), ...next };
    },

    async dungeonTitanEnd(...result: DungeonResult) {
      return settle(TITAN, GameConfig.gameMode2.length, result);
    },

    async dungeonEndDouble(isBoss: boolean, _isTitan: boolean) {
      const { currency, videoFactor } = isBoss ? BOSS : TITAN;
      const changed = ledger.commit(ledger.grant(currency, ledger.incomeToDouble(currency) * (videoFactor - 1)));
      return { changed, diamond: ledger.data.diamond, silver: ledger.data.silver };
    },
  };
}

import { SECOND_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';
import { GameConfig } from '../GameConfig';
import { changeOf, type GameRecord, type KeyHolding, type LevelWinsKey, type ModeLevelKey } from '../record/GameRecord';
import { type Currency, type Ledger, soundAmount } from './Ledger';
import { countedUp } from './mainBattleOperations';

type CountKey = KeyHolding<number>;

/** A small mode's record keys and rules; not every mode has every key. */
interface Mode {
  readonly next: ModeLevelKey;
  readonly lastLevel: () => number;
  readonly freeTime?: CountKey;
  readonly wins?: CountKey;
  readonly levelWins?: LevelWinsKey;
  /** Only the mode's first win pays, whatever reward is passed. */
  readonly paysOnce?: boolean;
  readonly currency?: Currency;
  /** Seconds until the next free entry if the caller passes none, as when the player quits. */
  readonly cooldown?: number;
}

/** Seconds. */
export const USUAL_COOLDOWN = 300;

/** The starts and ends of the seven mini modes. */
export function miniGameOperations(ledger: Ledger) {
  const starter = (plays: CountKey) => async () => {
    ledger.forgetIncome();
    const changed = ledger.commit(changeOf(plays, ledger.data[plays] + 1));
    return { changed, ...changed };
  };

  /** Builds a mode's end operation. Quitting passes only `false`. A win of the last level leads to level 1. */
  function ender(mode: Mode) {
    return async (isWin: boolean, cooldown = mode.cooldown ?? USUAL_COOLDOWN, reward = 0, level = 1) => {
      const { data } = ledger;
      const freeTime = TimeUtil.getTime() + cooldown * SECOND_TIMESTAMPS;
      const changed: Partial<GameRecord> = { miniGameFreeTime: freeTime };
      if (mode.freeTime) changed[mode.freeTime] = freeTime;
      if (isWin) {
        const { currency = 'diamond' } = mode;
        const paid = mode.paysOnce && mode.wins && data[mode.wins] > 0 ? 0 : soundAmount(reward);
        Object.assign(changed, ledger.grant(currency, paid));
        ledger.noteIncome(currency, paid, false);
        // A mode without per-level wins always reports level 1, so use its saved level instead.
        const played = mode.levelWins ? level : data[mode.next];
        changed[mode.next] = played < mode.lastLevel() ? played + 1 : 1;
        if (mode.wins) changed[mode.wins] = data[mode.wins] + 1;
        if (mode.levelWins) changed[mode.levelWins] = countedUp(data[mode.levelWins], level);
      }
      ledger.commit(changed);
      return {
        changed,
        ...changeOf(mode.next, data[mode.next]),
        ...(mode.freeTime && changeOf(mode.freeTime, freeTime)),
        miniGameFreeTime: freeTime,
        coin: data.coin,
        diamond: data.diamond,
        winCount: mode.levelWins ? (data[mode.levelWins][level] ?? 0) : 0,
      };
    };
  }

  const endBombard = ender({
    next: 'curBombardGameLevel',
    lastLevel: GameConfig.getBombardGameMaxLevel,
    wins: 'bombardGameWinCount',
    paysOnce: true,
  });

  return {
    startSideGame: starter('sideGamePlayCount'),
    startDfGame: starter('dfGamePlayCount'),
    startDropGame: starter('dropGamePlayCount'),
    startPullerGame: starter('pullerGamePlayCount'),
    startGunerGame: starter('gunerGamePlayCount'),
    startWaterGame: starter('waterGamePlayCount'),
    startBombardGame: starter('bombardGamePlayCount'),

    endSideGame: ender({
      next: 'curSideGameLevel',
      lastLevel: GameConfig.getSideGameMaxLevel,
      freeTime: 'sideGameFreeTime',
      wins: 'sideGameWinCount',
      levelWins: 'sideGameLevelCount',
    }),
    endDfGame: ender({
      next: 'curDfGameLevel',
      lastLevel: GameConfig.getDfGameMaxLevel,
      freeTime: 'dfGameFreeTime',
      levelWins: 'dfGameLevelCount',
    }),
    endDropGame: ender({
      next: 'curDropGameLevel',
      lastLevel: GameConfig.getDropGameMaxLevel,
      freeTime: 'dropGameFreeTime',
      wins: 'dropGameWinCount',
      levelWins: 'dropGameLevelCount',
      currency: 'coin',
      cooldown: 600,
    }),
    endPullerGame: ender({
      next: 'curPullerGameLevel',
      lastLevel: GameConfig.getPullerGameMaxLevel,
      freeTime: 'pullerGameFreeTime',
      wins: 'pullerGameWinCount',
      levelWins: 'pullerGameLevelCount',
    }),
    endGunerGame: ender({
      next: 'curGunerGameLevel',
      lastLevel: GameConfig.getGunerGameMaxLevel,
      wins: 'gunerGameWinCount',
      levelWins: 'gunerGameLevelCount',
    }),
    endWaterGame: ender({
      next: 'curWaterGameLevel',
      lastLevel: GameConfig.getWaterGameMaxLevel,
      wins: 'waterGameWinCount',
      levelWins: 'waterGameLevelCount',
    }),

    async endBombardGame(...result: Parameters<typeof endBombard>) {
      const ended = endBombard(...result);
      const { bombardGameWinCount } = ledger.data;
      return { ...(await ended), bombardGameWinCount };
    },

    async endDropVideoReward(isWin: boolean, coins: number) {
      if (!isWin) return undefined;
      const changed = ledger.commit(ledger.grant('coin', coins));
      return { changed, coin: ledger.data.coin };
    },
  };
}

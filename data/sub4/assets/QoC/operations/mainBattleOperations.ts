import { GameConfig } from '../GameConfig';
import { type Counts, LevelBoxState, lockedBoxes } from '../record/GameRecord';
import { tableTimeline } from '../record/universes';
import { openedFunctions } from '../record/unlockRules';
import { ERAS } from '../rows/ids';
import { type Income, type Ledger, refuse, soundAmount } from './Ledger';

/** A player who watches a video before earning this many coins is not shown the tip about videos. */
const EARLY_VIDEO_COINS = 4000;

export const countedUp = (counts: Counts, key: number | string): Counts => ({
  ...counts,
  [key]: (counts[key] ?? 0) + 1,
});

/** The record change for a watched video: sets `doDoubleVideo` for an early one. */
export function saveVideoRecord({ data }: Ledger): { doDoubleVideo: number } {
  return { doDoubleVideo: data.coinSum < EARLY_VIDEO_COINS ? 1 : data.doDoubleVideo };
}

/** The start of a main battle, its videos and supplies, its result and its boxes. */
export function mainBattleOperations(ledger: Ledger) {
  const supplyKey = (level: number) => `${ledger.data.timeline}_${ledger.data.era}_${level}`;

  /** Levels below the player's era are easy enough: they offer no extra energy video. */
  function _hasExtraFoodAd(level: number): boolean {
    return ledger.data.gameStartCount >= GameConfig.foodAd.startCount && level >= ledger.data.era;
  }

  /**
   * The id of the weapon supply for a player who keeps losing the highest open level and has not taken it yet; 0 for
   * none.
   */
  function supplyFor(level: number): number {
    const { data } = ledger;
    if (level !== data.level || data.useWeaponSupply[supplyKey(level)]) return 0;
    const offer = GameConfig.supply.find(
      (row) =>
        'count' in row &&
        row.timeline === data.timeline &&
        row.era === data.era &&
        row.level === level &&
        row.count <= data.levelBattleCount + 1,
    );
    return offer?.id ?? 0;
  }

  function boxesAfter(level: number, kills: number): LevelBoxState[] {
    const goals = GameConfig.getBattleInfo(level, tableTimeline(ledger.data.timeline))?.conditionNum;
    return (ledger.data.levelBoxStates[level] ?? lockedBoxes()).map((state, index) =>
      state === LevelBoxState.LOCKED && goals && kills >= goals[index + 1] ? LevelBoxState.CLAIMABLE : state,
    );
  }

  /**
   * Pays a battle's coins `times` times more, by default the last one's. The result popup and the upgrade page both offer
   * this; only the first call pays.
   */
  async function payAgain(times: number, income?: Income) {
    const coin = ledger.incomeToDouble('coin', income) * times;
    const changed = ledger.commit({ ...ledger.grant('coin', coin), ...saveVideoRecord(ledger) });
    return { changed, coin: ledger.data.coin, doDoubleVideo: ledger.data.doDoubleVideo };
  }

  return {
    async gameStart(selectLevel: number) {
      ledger.selectLevel = selectLevel;
      ledger.forgetIncome();
      const { startCount, sumTimes } = GameConfig.foodAd;
      const gameStartCount = ledger.data.gameStartCount + 1;
      const foodAdSum = gameStartCount === startCount ? sumTimes : ledger.data.foodAdSum;
      const changed = ledger.commit({ gameStartCount, foodAdSum, weaponSupplyId: supplyFor(selectLevel) });
      return { changed, ...changed, extraFoodAd: _hasExtraFoodAd(selectLevel) };
    },

    async foodAd(selectLevel: number) {
      const { foodAdSum } = ledger.data;
      if (foodAdSum <= 0 && !_hasExtraFoodAd(selectLevel)) refuse('当前不可使用能量增长功能');
      const costs = foodAdSum > 0 && GameConfig.basic.food_abtrest !== 0;
      return { changed: ledger.commit({ foodAdSum: costs ? foodAdSum - 1 : foodAdSum }) };
    },

    async useWeaponSupply(selectLevel: number, byVideo: boolean) {
      const taken = ledger.data.useWeaponSupply;
      const useWeaponSupply = byVideo ? countedUp(taken, supplyKey(selectLevel)) : taken;
      return { changed: ledger.commit({ useWeaponSupply, weaponSupplyId: 0 }, false) };
    },

    /** Does nothing: weapon pieces last for one battle and are not saved. */
    async clickAddWeapon(_weaponId: number): Promise<void> {},

    async gameEnd(
      selectLevel: number,
      isWin: boolean,
      income: number,
      killEnemyNum: number,
      _gameTime?: number,
      _wpCountArr?: readonly number[],
    ) {
      const { data } = ledger;
      const statesArr = boxesAfter(selectLevel, killEnemyNum);
      const progress = {
        gameCount: data.gameCount + 1,
        level: isWin ? Math.max(data.level, Math.min(selectLevel + 1, ERAS)) : data.level,
        passLevel: isWin ? Math.max(data.passLevel, selectLevel) : data.passLevel,
      };
      const funcOpen = openedFunctions({ ...data, ...progress });
      const triesAtTop = data.levelBattleCount + (selectLevel === data.level ? 1 : 0);
      const changed = ledger.commit({
        ...progress,
        ...ledger.grant('coin', income),
        funcOpen,
        funcGuide: data.funcGuide | (funcOpen - data.funcOpen),
        levelBoxStates: { ...data.levelBoxStates, [selectLevel]: statesArr },
        levelBattleCount: progress.level > data.level ? 0 : triesAtTop,
        eraBattleCount: data.eraBattleCount + 1,
        dayBattleCount: data.dayBattleCount + 1,
      });
      ledger.noteIncome('coin', soundAmount(income));
      return { changed, ...progress, statesArr, funcOpen, coin: data.coin };
    },

    gameEndDouble: () => payAgain(GameConfig.basic.doubleCoinNum - 1),
    /** Pays once more whatever the result's factor: the upgrade page names the amount. */
    addMainCoin: (income?: Income) => payAgain(1, income),

    /**
     * What the last battle paid, for the home to show; 0 once another battle has started. Pass it to `addMainCoin` to
     * double this battle's coins even then.
     */
    getGameResultIncome: async (): Promise<Income> => ledger.lastIncome,

    /** Pays a claimable box. For a locked or claimed box it changes nothing and returns the current diamonds. */
    async getLevelBoxReward(level: number, boxIndex: number, diamonds: number) {
      const { levelBoxStates } = ledger.data;
      const states = levelBoxStates[level] ?? [];
      const changed =
        states[boxIndex] === LevelBoxState.CLAIMABLE
          ? ledger.commit({
              ...ledger.grant('diamond', diamonds),
              levelBoxStates: { ...levelBoxStates, [level]: states.with(boxIndex, LevelBoxState.CLAIMED) },
            })
          : {};
      return { changed, level, diamond: ledger.data.diamond };
    },
  };
}

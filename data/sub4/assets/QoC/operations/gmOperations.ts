import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { newGameRecord } from '../record/GameRecord';
import { clampStage } from '../record/readGameRecord';
import { firstConvoy } from '../record/universes';
import { openedFunctions } from '../record/unlockRules';
import { type Ledger, soundAmount } from './Ledger';
import { startDay } from './rewardOperations';

const GM_GIFT = 1_000_000;
/**
 * The cap on typed values: well below the largest number that `readGameRecord` accepts, so that play can still add to
 * them.
 */
const GM_LIMIT = 1e15;

type GmForm = [
  coin: number,
  diamond: number,
  era: number,
  level: number,
  gameCount: number,
  foodSpeedLv: number,
  foodAdSum: number,
  timeline: number,
  silver: number,
  sideGameGMMode: number,
  pullerGameGMMode: number,
];

/** The operations of the testers' GM panel. */
export function gmOperations(ledger: Ledger) {
  return {
    async gmReset() {
      ledger.open(newGameRecord(TimeUtil.getTime()));
      ledger.commit({ ...ledger.data });
      return {};
    },

    async gmResetDailyData() {
      return { changed: startDay(ledger) };
    },

    /** Clamps era, level and universe to the tables, or the account could never start a battle again. */
    async gmChange(...form: GmForm) {
      const [
        coin,
        diamond,
        typedEra,
        typedLevel,
        gameCount,
        foodSpeedLv,
        foodAdSum,
        typedTimeline,
        silver,
        sideGameGMMode,
        pullerGameGMMode,
      ] = form.map((typed) => Math.min(soundAmount(typed), GM_LIMIT));
      const level = clampStage(typedLevel);
      const progress = {
        timeline: Math.max(1, typedTimeline),
        era: clampStage(typedEra),
        level,
        passLevel: level,
        gameCount,
      };
      const { heroList, unlockHeroList } = ledger.commit({
        ...progress,
        ...firstConvoy(progress.timeline, progress.era),
        funcOpen: openedFunctions({ ...ledger.data, ...progress }),
        coin,
        diamond,
        silver,
        foodSpeedLv,
        foodAdSum,
        sideGameGMMode,
        pullerGameGMMode,
      });
      return { heroList, unlockHeroList };
    },

    async addGMCoin() {
      const changed = ledger.commit(ledger.grant('coin', GM_GIFT));
      return { changed, coin: ledger.data.coin, coinSum: ledger.data.coinSum };
    },

    async addGMDiamond() {
      const changed = ledger.commit(ledger.grant('diamond', GM_GIFT));
      return { changed, diamond: ledger.data.diamond, diamondSum: ledger.data.diamondSum };
    },
  };
}

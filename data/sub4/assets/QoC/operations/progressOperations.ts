import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import { FuncType } from '../enums/FuncType';
import { RewardType } from '../enums/RewardType';
import { GameConfig } from '../GameConfig';
import { changeOf, type GameRecord, type RecordChange } from '../record/GameRecord';
import { unclaimedDiamonds } from '../record/levelBoxes';
import { drawChaosEras, eraSources, firstConvoy, isChaos, priceIn, tableTimeline } from '../record/universes';
import { openedFunctions } from '../record/unlockRules';
import { ReportName } from '../ReportName';
import { ERAS, SLOTS } from '../rows/ids';
import { type Ledger, refuse } from './Ledger';

export type EraResult = RecordChange &
  Pick<
    GameRecord,
    'heroList' | 'unlockHeroList' | 'coin' | 'era' | 'timeline' | 'level' | 'foodSpeedLv' | 'roleHpLv' | 'silver'
  > & {
    /** Present only if the evolution or jump unlocked a function. */
    funcOpen?: number;
  };
export type TimelineResult = EraResult & Pick<GameRecord, 'passLevel' | 'diamond'>;

/** What coins buy: upgrades, weapons, the next era, and after the last era the next universe. */
export function progressOperations(ledger: Ledger) {
  /**
   * Builds an upgrade operation. With `pressed` false (a held button's release) it buys nothing and returns the current
   * values, also as `changed`: the guide to the held button waits for that news.
   */
  const upgrader =
    (key: 'foodSpeedLv' | 'roleHpLv', levelInfo: 'getFoodInfo' | 'getRoleLevelInfo') =>
    async (pressed: boolean, _unused?: false) => {
      const { data } = ledger;
      if (pressed) {
        const { price } = GameConfig[levelInfo](data[key] + 1, data.era, tableTimeline(data.timeline));
        ledger.commit({ coin: ledger.afterPaying('coin', price), ...changeOf(key, data[key] + 1) });
      }
      const values = { coin: data.coin, ...changeOf(key, data[key]) };
      return { changed: values, ...values };
    };

  /** Starts an era with no upgrades and no coins: leftover coins would buy the new era's upgrades all at once. */
  function startEra(timeline: number, era: number, silver: number, more: Partial<GameRecord> = {}): EraResult {
    const started = { ...firstConvoy(timeline, era), timeline, era, coin: 0, level: 1, foodSpeedLv: 0, roleHpLv: 0 };
    const funcOpen = openedFunctions({ ...ledger.data, ...started });
    const opened = funcOpen === ledger.data.funcOpen ? {} : { funcOpen };
    // The last battle's coins belong to the old era: no new video may double them.
    ledger.forgetIncome();
    const changed = ledger.commit({
      ...started,
      ...opened,
      ...more,
      ...ledger.grant('silver', silver),
      eraBattleCount: 0,
      levelBattleCount: 0,
    });
    return { changed, ...started, ...opened, silver: ledger.data.silver };
  }

  function silverFor(timeline: number, era: number): number {
    const award = GameConfig.checkEvolveAward(timeline, era);
    return award?.rewardType === RewardType.SILVER ? (award.rewardNum ?? 0) : 0;
  }

  return {
    upgradeFoodSpeed: upgrader('foodSpeedLv', 'getFoodInfo'),
    upgradeRoleHp: upgrader('roleHpLv', 'getRoleLevelInfo'),

    async updateHeroList(heroIds: readonly number[]) {
      const before = ledger.data.heroList;
      const changed = ledger.commit({ heroList: [...heroIds] }, false);
      ReportUtil.reportEvent(ReportName.weapon_sort, { value_list_old: before, value_list_new: [...heroIds] });
      return { changed, ...changed };
    },

    async unlockHero(weaponId: number, _index: number) {
      const { data } = ledger;
      const weapon = GameConfig.getHeroInfo(weaponId);
      if (!weapon || !data.heroList.includes(weaponId)) refuse('当前时代没有该武器');
      if (data.unlockHeroList.includes(weaponId)) refuse('该武器已解锁');
      const unlockHeroList = [...data.unlockHeroList, weaponId];
      // The move guide drags the third car to the bottom, so it opens only when that car is unlocked.
      const moveGuide = unlockHeroList.length === SLOTS.length ? FuncType.MOVE_CAR | FuncType.MOVE_CAR_POP : 0;
      const changed = ledger.commit({
        coin: ledger.afterPaying('coin', priceIn(data.timeline, weapon.unlockCoin)),
        unlockHeroList,
        funcOpen: data.funcOpen | moveGuide,
      });
      return { changed, coin: changed.coin, funcOpen: changed.funcOpen };
    },

    /**
     * Buys the next era, which resets levels and upgrades. The boxes and `passLevel` are kept until the next universe.
     */
    async addEvolve(): Promise<EraResult> {
      const { timeline, era } = ledger.data;
      const next = GameConfig.getEvolveInfo(era + 1, eraSources(timeline, era + 1).evolve) ?? refuse('已是最高等级');
      // Only checks the price: `startEra` sets the coins to 0 anyway.
      ledger.afterPaying('coin', priceIn(timeline, next.coin));
      return startEra(timeline, era + 1, silverFor(tableTimeline(timeline), era + 1));
    },

    /** The boxes of the universe left behind are emptied, so those that nobody has claimed are paid. */
    async addTimeline(): Promise<TimelineResult> {
      const { timeline, era, passLevel } = ledger.data;
      if (passLevel < ERAS) refuse('需通关关卡6');
      if (era < ERAS) refuse('请先进化至最后一个时代');
      if (isChaos(timeline + 1)) drawChaosEras();
      const silver = silverFor(tableTimeline(timeline) + 1, 1);
      const boxes = ledger.grant('diamond', unclaimedDiamonds(ledger.data));
      const arrived = startEra(timeline + 1, 1, silver, { passLevel: 0, levelBoxStates: {}, ...boxes });
      return { ...arrived, passLevel: 0, diamond: ledger.data.diamond };
    },
  };
}

import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import { FuncType } from '../enums/FuncType';
import { RewardType } from '../enums/RewardType';
import { GameConfig } from '../GameConfig';
import type { GameRecord } from '../record/GameRecord';
import { drawChaosEras, eraSources, firstConvoy, isChaos, priceIn, tableTimeline } from '../record/universes';
import { openedFunctions } from '../record/unlockRules';
import { ReportName } from '../ReportName';
import { ERAS, SLOTS } from '../rows/ids';
import { type Ledger, refuse } from './Ledger';

export type EraResult = Pick<
  GameRecord,
  'heroList' | 'unlockHeroList' | 'coin' | 'era' | 'timeline' | 'level' | 'foodSpeedLv' | 'roleHpLv' | 'silver'
> & {
  /** Present when the step opened a function. */
  funcOpen?: number;
};
export type TimelineResult = EraResult & Pick<GameRecord, 'passLevel'>;

/** What coins buy: upgrades, weapons, the next era, and after the last era the next universe. */
export function progressOperations(ledger: Ledger) {
  /** The call that closes a held button (`pressed` false) buys nothing and only tells how things stand. */
  const upgrader =
    <Key extends 'foodSpeedLv' | 'roleHpLv'>(key: Key, levelInfo: 'getFoodInfo' | 'getRoleLevelInfo') =>
    async (pressed: boolean, _unused?: false) => {
      const { data } = ledger;
      if (pressed) {
        const { price } = GameConfig[levelInfo](data[key] + 1, data.era, tableTimeline(data.timeline));
        ledger.commit({ coin: ledger.afterPaying('coin', price), [key]: data[key] + 1 });
      }
      return { coin: data.coin, [key]: data[key] } as Record<Key | 'coin', number>;
    };

  /** Coins stay behind like the upgrades: spare ones would buy in one go what the era's levels are to pay for. */
  function startEra(timeline: number, era: number, silver: number, more: Partial<GameRecord> = {}): EraResult {
    const started = { ...firstConvoy(timeline, era), timeline, era, coin: 0, level: 1, foodSpeedLv: 0, roleHpLv: 0 };
    const funcOpen = openedFunctions({ ...ledger.data, ...started });
    const opened = funcOpen === ledger.data.funcOpen ? {} : { funcOpen };
    // The last battle's coins belong to the era that ends here.
    ledger.forgetIncome();
    ledger.commit({
      ...started,
      ...opened,
      ...more,
      ...ledger.grant('silver', silver),
      eraBattleCount: 0,
      levelBattleCount: 0,
    });
    return { ...started, ...opened, silver: ledger.data.silver };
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
      const ordered = ledger.commit({ heroList: [...heroIds] }, false);
      ReportUtil.reportEvent(ReportName.weapon_sort, { value_list_old: before, value_list_new: [...heroIds] });
      return ordered;
    },

    async unlockHero(weaponId: number, _index: number) {
      const { data } = ledger;
      const weapon = GameConfig.getHeroInfo(weaponId);
      if (!weapon || !data.heroList.includes(weaponId)) refuse('当前时代没有该武器');
      if (data.unlockHeroList.includes(weaponId)) refuse('该武器已解锁');
      const unlockHeroList = [...data.unlockHeroList, weaponId];
      // The move guide shows the third car going to the bottom, so it waits for that car.
      const moveGuide = unlockHeroList.length === SLOTS.length ? FuncType.MOVE_CAR | FuncType.MOVE_CAR_POP : 0;
      const { coin, funcOpen } = ledger.commit({
        coin: ledger.afterPaying('coin', priceIn(data.timeline, weapon.unlockCoin)),
        unlockHeroList,
        funcOpen: data.funcOpen | moveGuide,
      });
      return { coin, funcOpen };
    },

    /** Pays for the next era, where levels and upgrades start again. Boxes and `passLevel` last for the universe. */
    async addEvolve(): Promise<EraResult> {
      const { timeline, era } = ledger.data;
      const next = GameConfig.getEvolveInfo(era + 1, eraSources(timeline, era + 1).evolve) ?? refuse('已是最高等级');
      // Refuses a player who cannot pay.
      ledger.afterPaying('coin', priceIn(timeline, next.coin));
      return startEra(timeline, era + 1, silverFor(tableTimeline(timeline), era + 1));
    },

    async addTimeline(): Promise<TimelineResult> {
      const { timeline, era, passLevel } = ledger.data;
      if (passLevel < ERAS) refuse('需通关关卡6');
      if (era < ERAS) refuse('请先进化至最后一个时代');
      if (isChaos(timeline + 1)) drawChaosEras();
      const silver = silverFor(tableTimeline(timeline) + 1, 1);
      return { ...startEra(timeline + 1, 1, silver, { passLevel: 0, levelBoxStates: {} }), passLevel: 0 };
    },
  };
}

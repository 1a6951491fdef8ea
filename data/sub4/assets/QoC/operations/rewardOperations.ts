import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { RewardType } from '../enums/RewardType';
import { GameConfig } from '../GameConfig';
import {
  type DailyRecord,
  DailyTaskState,
  type DailyTaskVo,
  type GameRecord,
  newDay,
  type SignStates,
  type TimeShopGift,
} from '../record/GameRecord';
import { isFarAhead } from '../record/isFarAhead';
import { withCards, withSkills } from './itemOperations';
import { type Ledger, soundAmount } from './Ledger';
import { saveVideoRecord } from './mainBattleOperations';

const VIDEO_DIAMONDS = 100;
const SHORTCUT_DIAMONDS = 200;
const CURRENCY_OF = {
  [RewardType.COIN]: 'coin',
  [RewardType.DIAMOND]: 'diamond',
  [RewardType.SILVER]: 'silver',
} as const;

/** Resets the daily counters. */
export function startDay(ledger: Ledger): DailyRecord {
  const { startCount, sumTimes } = GameConfig.foodAd;
  return ledger.commit({
    ...newDay(TimeUtil.getTime()),
    foodAdSum: ledger.data.gameStartCount >= startCount ? sumTimes : 0,
  });
}

/** Videos, the store, daily tasks, the sign-in and the platform's gifts. The callers enforce the limits and timers. */
export function rewardOperations(ledger: Ledger) {
  /** Saves daily counters together with `todayTime`, the day that they belong to. */
  const commitDaily = <Changes extends Partial<GameRecord>>(changes: Changes) =>
    ledger.commit({ ...changes, todayTime: ledger.data.todayTime });
  const withTask = (task: DailyTaskVo) => ({ dailyTasks: { ...ledger.data.dailyTasks, [task.id]: task } });

  function signReward(type: RewardType, itemId: number, amount: number): Partial<GameRecord> {
    if (type === RewardType.CARD) return withCards(ledger.data, [itemId]);
    if (type === RewardType.SKILL) return withSkills(ledger.data, [itemId]);
    return ledger.grant(CURRENCY_OF[type], amount);
  }

  return {
    /** Resets the daily counters and returns them if a later day has begun. A clock set back begins no new day. */
    renewDay(): DailyRecord | undefined {
      const now = TimeUtil.getTime();
      const { todayTime } = ledger.data;
      if (isFarAhead(todayTime)) ledger.commit({ todayTime: now });
      return now > todayTime && !TimeUtil.isSameDay(todayTime, now) ? startDay(ledger) : undefined;
    },

    async diamondAd() {
      const { diamondAd } = commitDaily({
        ...ledger.grant('diamond', VIDEO_DIAMONDS),
        diamondAd: ledger.data.diamondAd + 1,
      });
      return { diamond: ledger.data.diamond, diamondAd };
    },

    async storeDiamondAd(diamonds: number, isDailyVideo: boolean) {
      const { storeDiamondAd, doDoubleVideo } = commitDaily({
        ...ledger.grant('diamond', diamonds),
        ...saveVideoRecord(ledger),
        storeDiamondAd: ledger.data.storeDiamondAd + (isDailyVideo ? 1 : 0),
      });
      return { diamond: ledger.data.diamond, storeDiamondAd, doDoubleVideo };
    },

    async receiveStoreFreeTimeDiamond(diamonds: number, cooldownMs: number) {
      const time = TimeUtil.getTime() + cooldownMs;
      ledger.commit({ ...ledger.grant('diamond', diamonds), storeFreeDiamondTime: time });
      return { diamond: ledger.data.diamond, time };
    },

    refTimeShop(now: number, gifts: TimeShopGift[]) {
      ledger.commit({ storeRefTime: now, storeTimeGifts: gifts });
      return { time: now, gifts };
    },

    async updateDailyTask(task: DailyTaskVo) {
      commitDaily(withTask(task));
      return task;
    },

    /** Pays a task once. Task diamonds do not count towards `diamondSum`. */
    async receiveDailyTask(task: DailyTaskVo, diamonds: number) {
      const { dailyTasks, diamond } = ledger.data;
      if (dailyTasks[task.id]?.state !== DailyTaskState.RECEIVED)
        commitDaily({ ...withTask(task), diamond: diamond + soundAmount(diamonds) });
      return { diamond: ledger.data.diamond };
    },

    async updateSevenSignState(startTime: number, states: SignStates) {
      return ledger.commit({ sevenSignTime: startTime, sevenSignState: states });
    },

    /** Pays only if a day's state advances, so that the same claim sent twice pays once. */
    async updateSevenSignResult(rewardType: RewardType, itemIdOrOne: number, amount: number, states: SignStates) {
      const { data } = ledger;
      if (Object.entries(states).some(([day, state]) => state > data.sevenSignState[day])) {
        ledger.commit({ ...signReward(rewardType, itemIdOrOne, amount), sevenSignState: states });
      }
      const { sevenSignTime, coin, diamond, silver } = data;
      return { sevenSignTime, sevenSignState: { ...data.sevenSignState }, coin, diamond, silver };
    },

    async sliderReward() {
      ledger.commit(ledger.grant('coin', GameConfig.basic.sliderReward));
      return { coin: ledger.data.coin, coinSum: ledger.data.coinSum };
    },

    async shortcutReward() {
      const reward = GameConfig.basic.desktopReward || SHORTCUT_DIAMONDS;
      const { diamondAd } = ledger.commit({ ...ledger.grant('diamond', reward), diamondAd: ledger.data.diamondAd + 1 });
      return { diamondAd, diamond: ledger.data.diamond, diamondSum: ledger.data.diamondSum };
    },
  };
}

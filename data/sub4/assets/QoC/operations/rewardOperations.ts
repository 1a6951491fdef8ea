import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { RewardType } from '../enums/RewardType';
import { GameConfig } from '../GameConfig';
import {
  DailyTaskState,
  type DailyTaskVo,
  type GameRecord,
  newDay,
  type RecordChange,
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

/** Resets the daily counters, and pays yesterday's finished task if nobody has claimed it. */
export function startDay(ledger: Ledger): Partial<GameRecord> {
  const { startCount, sumTimes } = GameConfig.foodAd;
  const { dailyTasks, diamond, gameStartCount } = ledger.data;
  const unclaimed = Object.values(dailyTasks).find(({ state }) => state === DailyTaskState.FINISHED);
  return ledger.commit({
    ...newDay(TimeUtil.getTime()),
    foodAdSum: gameStartCount >= startCount ? sumTimes : 0,
    ...(unclaimed && { diamond: diamond + GameConfig.dailyTask[unclaimed.id].rewardNum }),
  });
}

/** Videos, the store, daily tasks, the sign-in and the platform's gifts. The callers enforce the limits and timers. */
export function rewardOperations(ledger: Ledger) {
  /** The day that the daily counters belong to: it is saved whenever one of them is. */
  const today = () => ({ todayTime: ledger.data.todayTime });
  const withTask = (task: DailyTaskVo) => ({ dailyTasks: { ...ledger.data.dailyTasks, [task.id]: task } });

  function signReward(type: RewardType, itemId: number, amount: number): Partial<GameRecord> {
    if (type === RewardType.CARD) return withCards(ledger.data, [itemId]);
    if (type === RewardType.SKILL) return withSkills(ledger.data, [itemId]);
    return ledger.grant(CURRENCY_OF[type], amount);
  }

  return {
    /** Resets the daily counters if a later day has begun. A clock set back begins no new day. */
    renewDay(): RecordChange & { hasBegun: boolean } {
      const now = TimeUtil.getTime();
      const { todayTime } = ledger.data;
      const hasBegun = now > todayTime && !TimeUtil.isSameDay(todayTime, now);
      if (hasBegun) return { changed: startDay(ledger), hasBegun };
      return { changed: isFarAhead(todayTime) ? ledger.commit({ todayTime: now }) : {}, hasBegun };
    },

    async diamondAd() {
      const changed = ledger.commit({
        ...today(),
        ...ledger.grant('diamond', VIDEO_DIAMONDS),
        diamondAd: ledger.data.diamondAd + 1,
      });
      return { changed, diamond: ledger.data.diamond, diamondAd: changed.diamondAd };
    },

    async storeDiamondAd(diamonds: number, isDailyVideo: boolean) {
      const changed = ledger.commit({
        ...today(),
        ...ledger.grant('diamond', diamonds),
        ...saveVideoRecord(ledger),
        storeDiamondAd: ledger.data.storeDiamondAd + (isDailyVideo ? 1 : 0),
      });
      const { storeDiamondAd, doDoubleVideo } = changed;
      return { changed, diamond: ledger.data.diamond, storeDiamondAd, doDoubleVideo };
    },

    async receiveStoreFreeTimeDiamond(diamonds: number, cooldownMs: number) {
      const time = TimeUtil.getTime() + cooldownMs;
      const changed = ledger.commit({ ...ledger.grant('diamond', diamonds), storeFreeDiamondTime: time });
      return { changed, diamond: ledger.data.diamond, time };
    },

    refTimeShop(now: number, gifts: TimeShopGift[]) {
      const changed = ledger.commit({ storeRefTime: now, storeTimeGifts: gifts });
      return { changed, time: now, gifts };
    },

    /** Returns the task itself: the caller keeps it in `userData.dailyTasks` and goes on counting there. */
    async updateDailyTask(task: DailyTaskVo) {
      ledger.commit({ ...today(), ...withTask(task) });
      return task;
    },

    /** Pays a task once. Task diamonds do not count towards `diamondSum`. */
    async receiveDailyTask(task: DailyTaskVo, diamonds: number) {
      const { dailyTasks, diamond } = ledger.data;
      const changed =
        dailyTasks[task.id]?.state === DailyTaskState.RECEIVED
          ? {}
          : ledger.commit({ ...today(), ...withTask(task), diamond: diamond + soundAmount(diamonds) });
      return { changed, diamond: ledger.data.diamond };
    },

    async updateSevenSignState(startTime: number, states: SignStates) {
      const changed = ledger.commit({ sevenSignTime: startTime, sevenSignState: states });
      return { changed, ...changed };
    },

    /** Pays only if a day's state advances, so that the same claim sent twice pays once. */
    async updateSevenSignResult(rewardType: RewardType, itemIdOrOne: number, amount: number, states: SignStates) {
      const { data } = ledger;
      const advances = Object.entries(states).some(([day, state]) => state > data.sevenSignState[day]);
      const changed = advances
        ? ledger.commit({ ...signReward(rewardType, itemIdOrOne, amount), sevenSignState: states })
        : {};
      const { sevenSignTime, coin, diamond, silver } = data;
      return { changed, sevenSignTime, sevenSignState: { ...data.sevenSignState }, coin, diamond, silver };
    },

    async sliderReward() {
      const changed = ledger.commit(ledger.grant('coin', GameConfig.basic.sliderReward));
      return { changed, coin: ledger.data.coin, coinSum: ledger.data.coinSum };
    },

    async shortcutReward() {
      const reward = GameConfig.basic.desktopReward || SHORTCUT_DIAMONDS;
      const changed = ledger.commit({ ...ledger.grant('diamond', reward), diamondAd: ledger.data.diamondAd + 1 });
      return {
        changed,
        diamondAd: changed.diamondAd,
        diamond: ledger.data.diamond,
        diamondSum: ledger.data.diamondSum,
      };
    },
  };
}

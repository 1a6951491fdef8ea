import { DailyTaskType } from '../enums/DailyTaskType';
import type { FuncOpenType } from '../enums/FuncType';
import { RewardType } from '../enums/RewardType';
import type { GameTables } from '../rows/GameTables';
import { type BasicInfo, FuncCondition, type FuncOpenInfo } from '../rows/homeRows';
import { upTo } from './curves';

const basic: BasicInfo = {
  wheelSpeed: 100,
  hindSpeed: 5,
  gameEndCoin: 9,
  doubleCoinCount: 3,
  doubleCoinNum: 2,
  sliderReward: 100,
  drawCardDiamond: 100,
  drawCardTenDiamond: 950,
  diamondReward: 0,
  drawSkillSilver: 8,
  drawSkillTenSilver: 76,
  weaponCost1: 0.08,
  weaponCost2: 0.1,
  evolveCost: 0.11,
  circulate1: 0.223,
  circulate2: 0.005,
  desktopReward: 200,
  modeReward1: 45,
  modeReward2: 48,
  modeReward3: 51,
  modeReward4: 54,
  modeReward5: 57,
  modeReward6: 60,
  goldTimeline: 5,
  fusionTimeline: 6,
  lightenTimeline: 999,
  food_coefficient: 0.91,
  food_abtrest: 0,
  password: 424242,
};

const { BATTLES, ERA, LEVEL } = FuncCondition;
const UNLOCKS: [
  FuncOpenType,
  FuncOpenInfo['conditionType'],
  timeline: number,
  conditionNum: number,
  clickTip?: string,
][] = [
  ['upgrade', BATTLES, 1, 1, '请先进行1局游戏'],
  ['evolve', BATTLES, 1, 3, '请先进行3局游戏'],
  ['drawCard', BATTLES, 1, 4, '请先进行4局游戏'],
  ['store', BATTLES, 1, 4, '请先进行4局游戏'],
  ['dailyTask', BATTLES, 1, 4],
  ['drawSkill', ERA, 2, 1, '请先跃迁至混沌宇宙'],
  ['boss', ERA, 1, 2, '请先进化至热兵器时代'],
  ['sign', BATTLES, 1, 6],
  ['gamePlay', LEVEL, 3, 3, '通关第2关解锁'],
];

/**
 * Tasks come one at a time, so an unfinished one blocks the rest of the day. The first row is drawn only when no other is
 * left: with just `DAILY_TASK_MAX` rows to draw, the videos come last and block nobody. Every player must be able to
 * finish the others: no row asks for a weapon that an evolution locks, and the coin targets suit level 1. The rows
 * whose range is 0 are retired.
 */
const TASKS: [DailyTaskType, unitType: number, range1: number, range2: number, rewardNum: number, desc: string][] = [
  [DailyTaskType.VIDEO, -1, 2, 4, 60, '观看视频'],
  [DailyTaskType.KILL, -1, 150, 250, 20, '击杀敌人'],
  [DailyTaskType.VIDEO, -1, 0, 0, 60, '观看视频'],
  [DailyTaskType.FOOD, -1, 100, 180, 20, '生产能量'],
  [DailyTaskType.CREATE, -1, 25, 40, 25, '放置任意武器'],
  [DailyTaskType.CREATE, 1, 0, 0, 20, '放置近战武器'],
  [DailyTaskType.GET_COIN, -1, 500, 1000, 20, '收集金币'],
];

/** The tables that follow no curve: single values, unlocks, store, tasks and sign-in. */
export const HOME_TABLES = {
  basic,
  foodAd: { sumTimes: 4, startCount: 3, baseFood: 22 },
  timeline: [
    { timeline: 1, name: '42号宇宙' },
    { timeline: 2, name: '混沌宇宙' },
    { timeline: 3, name: '武侠宇宙' },
    { timeline: 4 },
    { timeline: 5 },
    { timeline: 6 },
  ],
  goldTimeline: upTo(5).map((era) => ({ era, moreGold: 500 * 10 ** era, moreFood: 8 * era })),
  funcOpen: Object.fromEntries(
    UNLOCKS.map(([id, conditionType, timeline, conditionNum, clickTip]) => [
      id,
      { id, conditionType, timeline, conditionNum, ...(clickTip && { clickTip }) },
    ]),
  ),
  // At most one offer may have a daily limit: the record counts the videos of all such offers together.
  store: [
    { type: 2, conditionNum: 0, rewardNum: 30, icon: 2, time: 4 * 3600 },
    { type: 1, conditionNum: 0, rewardNum: 50, icon: 3, time: 0 },
    { type: 1, conditionNum: 5, rewardNum: 100, icon: 4, time: 0 },
  ],
  dailyTask: Object.fromEntries(
    TASKS.map(([conditionType, unitType, range1, range2, rewardNum, desc], index) => [
      index + 1,
      { conditionType, unitType, conditionNum: 0, formulaNum: 0, range1, range2, rewardNum, desc },
    ]),
  ),
  clock: [
    { rewardType: RewardType.DIAMOND, rewardNum: 100 },
    { rewardType: RewardType.CARD, rewardNum: 6, qualiity: 3 },
    { rewardType: RewardType.DIAMOND, rewardNum: 150 },
    { rewardType: RewardType.SILVER, rewardNum: 16 },
    { rewardType: RewardType.DIAMOND, rewardNum: 200 },
    { rewardType: RewardType.SKILL, rewardNum: 3, qualiity: 3 },
    { rewardType: RewardType.CARD, rewardNum: 25, qualiity: 4 },
  ],
} satisfies Partial<GameTables>;

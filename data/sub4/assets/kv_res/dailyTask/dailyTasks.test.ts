import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { bootWar, isAtHome } from '../../../testing/bootWar';
import { DUNGEONS_OPEN } from '../../../testing/dungeonRecord';
import { onDay, setClock } from '../../../testing/gameClock';
import { type HomeVisit, saved, visitHome } from '../../../testing/homeVisit';
import { MODES_OPEN } from '../../../testing/modeRecord';
import { buysInTurn, enterLevel, veteran } from '../../../testing/playBattle';
import { enterDungeon } from '../../../testing/playDungeon';
import { find, shown, texts } from '../../../testing/screen';
import { BOSS_DUNGEON } from '../../QoC/dungeons';
import { DailyTaskType, GameConfig } from '../../QoC/GameConfig';
import { DailyTaskState, type DailyTaskVo, type GameRecord } from '../../QoC/record/GameRecord';
import type { DailyTaskInfo } from '../../QoC/rows/homeRows';
import { AdPos, FuncType, userData, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { DailyTaskMng } from './DailyTaskMng';

const { VIDEO, KILL, FOOD, CREATE } = DailyTaskType;
const { RUNNING, FINISHED, RECEIVED } = DailyTaskState;

const row = (id: number, conditionType: DailyTaskType, unitType?: number): [number, DailyTaskInfo] => [
  id,
  {
    conditionType,
    unitType,
    conditionNum: 0,
    formulaNum: 0,
    range1: 3,
    range2: 4,
    rewardNum: 10,
    desc: `任务${id}`,
  },
];
const TABLE = Object.fromEntries([
  row(1, KILL),
  row(2, VIDEO),
  row(3, FOOD),
  row(4, CREATE, 2),
  row(5, CREATE),
  row(6, KILL, -1),
]);

let visit: HomeVisit;
let shippedTable: typeof GameConfig.dailyTask;

beforeAll(async () => {
  await bootWar();
  shippedTable = GameConfig.dailyTask;
});
afterEach(() => void Object.assign(GameConfig, { dailyTask: shippedTable }));

const task = (id: number, more: Partial<DailyTaskVo> = {}) => ({
  [id]: { id, progress: 0, total: 30, state: RUNNING, ...more },
});
const report = (type: DailyTaskType, value?: number) => EventManager.instance.emit(UserEvent.DAILY_TASK, type, value);

async function home(record: Partial<GameRecord>, dailyTask = TABLE, time = onDay(1)): Promise<void> {
  Object.assign(GameConfig, { dailyTask });
  visit = await visitHome({ funcOpen: FuncType.DAILY_TASK, ...record }, time);
}

async function finishAndClaim(): Promise<void> {
  const { conditionType } = GameConfig.dailyTask[DailyTaskMng.instance.curTask!.id];
  for (let i = 0; i < 3; i++) report(conditionType, 2);
  await visit.doubleTap('btnReceive');
}

test.each([
  ['stay shut one battle before their rule', -1, 0, false],
  ['open with their rule', 0, 0, true],
  ['are open once their bit is saved', -1, FuncType.DAILY_TASK, true],
])('the tasks %s', async (_, battles, funcOpen, open) => {
  await home({ gameCount: GameConfig.funcOpen.dailyTask!.conditionNum + battles, funcOpen });
  expect([Boolean(shown('DailyTaskUI')), Object.keys(saved().dailyTasks).length]).toEqual([open, Number(open)]);
});

test('a strip that failed to load comes when the battle tab is shown again, and comes once', async () => {
  const load = ResUtil.loadAsset.bind(ResUtil);
  const offline = vi
    .spyOn(ResUtil, 'loadAsset')
    .mockImplementation((asked) => (asked.path === 'ui/DailyTaskUI' ? Promise.reject(new Error()) : load(asked)));
  await home({ funcOpen: FuncType.DAILY_TASK | FuncType.UPGRADE });
  expect(shown('DailyTaskUI')).toBeUndefined();
  offline.mockRestore();
  for (let visits = 0; visits < 2; visits++) await visit.tap('upgrade', 'battle');
  expect(find('dailyTask').children).toHaveLength(1);
});

test.each<[string, number, [DailyTaskType, number?][], string]>([
  ['kills count one each', 6, [[KILL], [KILL, 5], [VIDEO]], '任务6 2/30'],
  ['energy counts by its amount and reads rounded down', 3, [[FOOD, 12.6]], '任务3 12/30'],
  [
    'progress stops at the goal',
    3,
    [
      [FOOD, 28],
      [FOOD, 7],
    ],
    '任务3 30',
  ],
  [
    'a task for one kind of weapon ignores the others',
    4,
    [
      [CREATE, 2],
      [CREATE, 3],
    ],
    '任务4 1/30',
  ],
  [
    'a task for any weapon takes them all',
    5,
    [
      [CREATE, 2],
      [CREATE, 3],
    ],
    '任务5 2/30',
  ],
])('%s', async (_, id, events, text) => {
  await home({ dailyTasks: task(id) });
  await visit.tap('btnOpen');
  for (const [type, value] of events) report(type, value);
  await visit.tap('btnHide');
  await visit.tap('btnOpen');
  expect(texts('taskInfo')).toEqual(['日常 1/5', text, '10']);
  expect(saved().dailyTasks).toEqual(userData.dailyTasks);
});

test('a day pays five different tasks once each, and midnight brings new ones', async () => {
  await home({});
  await visit.tap('btnOpen');
  await visit.tap('btnReceive');
  expect(userData.diamond).toBe(0);
  for (let done = 0; done < 5; done++) {
    expect(texts('taskInfo')).toContain(`日常 ${done + 1}/5`);
    await finishAndClaim();
  }
  expect(shown('DailyTaskUI')).toBeUndefined();
  expect([userData.diamond, saved().diamond]).toEqual([50, 50]);
  expect(Object.keys(saved().dailyTasks)).toEqual(['2', '3', '4', '5', '6']);

  await home(saved());
  expect(shown('DailyTaskUI')).toBeUndefined();

  setClock(onDay(2, 0));
  await visit.war.stage.run(0.1);
  await visit.tap('btnOpen');
  await finishAndClaim();
  expect([saved().diamond, texts('taskInfo')[0]]).toEqual([60, '日常 2/5']);
});

test.each([
  ['while the game runs', async () => setClock(onDay(2, 0))],
  ['while the game is closed', () => home({ ...saved(), todayTime: onDay(1) }, TABLE, onDay(2))],
])('midnight pays a finished task %s', async (_, midnight) => {
  await home({ dailyTasks: task(6, { total: 1 }) });
  report(KILL);
  // The answer to the upload sets the clock: let it come before midnight.
  await visit.war.stage.run(0.1);
  await midnight();
  await visit.war.stage.run(0.1);
  await visit.tap('btnOpen', 'btnReceive');
  expect([userData.diamond, saved().diamond, texts('dmLayout')]).toEqual([10, 10, ['10']]);
  expect([texts('taskInfo')[0], DailyTaskMng.instance.curTask?.state]).toEqual(['日常 1/5', RUNNING]);
});

test("yesterday's unfinished task is not saved into the new day", async () => {
  await home({ dailyTasks: task(1, { progress: 29 }) });
  setClock(onDay(2, 0));
  EventManager.instance.emit(UserEvent.DAILY_TASK_SAVE);
  expect(Object.values(saved().dailyTasks)).toMatchObject([{ progress: 0, total: 3 }]);
});

test('a short table gives its first row last and then ends the day', async () => {
  await home({}, Object.fromEntries([row(1, KILL), row(4, FOOD)]));
  await visit.tap('btnOpen');
  for (const id of [4, 1]) {
    expect(DailyTaskMng.instance.curTask?.id).toBe(id);
    await finishAndClaim();
  }
  expect(shown('DailyTaskUI')).toBeUndefined();
});

test('a task with equal bounds has that target', async () => {
  await home({}, { 1: { ...TABLE[1], range2: 3 } });
  expect(DailyTaskMng.instance.curTask?.total).toBe(3);
});

test('the shipped tasks can all be done without videos but the last of the day', async () => {
  await home({}, shippedTable);
  const kinds: DailyTaskType[] = [];
  for (let task = DailyTaskMng.instance.curTask; task; task = DailyTaskMng.instance.curTask) {
    const { conditionType } = shippedTable[task.id];
    kinds.push(conditionType);
    while (task.state === RUNNING) report(conditionType, 99);
    EventManager.instance.emit(UserEvent.DAILY_TASK_RECEIVE, task.id);
    await visit.war.stage.run(0.1);
  }
  expect([kinds.length, kinds.indexOf(VIDEO)]).toEqual([5, 4]);
});

test('a video task from before the videos came last blocks nobody, and a finished one still pays', async () => {
  await home({ dailyTasks: task(3, { total: 2 }) }, shippedTable);
  expect(shippedTable[DailyTaskMng.instance.curTask!.id].conditionType).not.toBe(VIDEO);
  await home({ dailyTasks: task(3, { state: FINISHED }) }, shippedTable);
  await visit.tap('btnOpen', 'btnReceive');
  expect(saved().diamond).toBe(60);
});

test('in battle a task is saved when it is finished, and can be claimed there', async () => {
  await home(veteran(1, 1, { dailyTasks: task(5, { total: 4 }) }));
  const battle = await enterLevel(visit.war, 1);
  expect(battle.buy(0)).toBe(true);
  expect([texts('taskInfo')[1], saved().dailyTasks[5].progress]).toEqual(['任务5 1/4', 0]);

  await battle.play(buysInTurn(0), 20);
  expect(saved().dailyTasks[5].state).toBe(FINISHED);
  await visit.tap('btnReceive');
  expect([saved().dailyTasks[5].state, texts('dmLayout'), texts('taskInfo')[0]]).toEqual([
    RECEIVED,
    ['10'],
    '日常 2/5',
  ]);
});

test.each([
  ['kills are saved with the result', 6, 'btnBack'],
  ['the video that doubles the result is saved too', 2, 'btnDouble'],
])('%s', async (_, id, wayOut) => {
  await home(veteran(1, 1, { gameStartCount: 9, dailyTasks: task(id, { total: 9999 }) }));
  const battle = await enterLevel(visit.war, 1);
  await battle.play(buysInTurn(0, 1), 20);
  await visit.tap('btnPause');
  await visit.tap('btnConfirm');
  await visit.war.stage.run(1.5);
  await visit.tap(wayOut);
  await visit.war.stage.until(isAtHome);
  expect(saved().dailyTasks[id].progress).toBeGreaterThan(0);
});

test('every rewarded video counts once: for a box, the sign-in, the store and the entry to a small mode', async () => {
  const record = {
    ...MODES_OPEN,
    gameCount: 9,
    funcOpen: 0xff,
    sideGamePlayCount: 1,
    miniGameFreeTime: onDay(1) + 60_000,
  };
  await home({ ...record, dailyTasks: task(2), levelBoxStates: { 3: [0, 0, 1] } });
  const watched = async (...taps: string[]) => {
    await visit.tap(...taps);
    return [visit.war.hostWords.filter((word) => word === 'video').length, saved().dailyTasks[2].progress];
  };
  const videoOffer = GameConfig.store.findIndex(({ type }) => type === 1);
  expect(await watched('box2', 'btnDouble')).toEqual([1, 1]);
  expect(await watched('btnSign', 'SevenSignPopup/btnSign', 'SevenSignPopup/btnSign')).toEqual([2, 2]);
  expect(await watched('SevenSignPopup/btnClose', 'store', `offer${videoOffer}/btnBuy`)).toEqual([3, 3]);
  EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: 1 });
  await visit.war.stage.run(0.1);
  expect(await watched()).toEqual([4, 4]);
});

test.each([
  ['nothing', 5, 0],
  ['but a video', 2, 1],
])('a dungeon shows no strip and counts nothing: %s', async (_, id, progress) => {
  await home({ ...DUNGEONS_OPEN, gameCount: 9, dailyTasks: task(id) });
  const battle = await enterDungeon(visit.war, BOSS_DUNGEON, 1);
  await battle.play(buysInTurn(0), 10);
  expect(battle.layer.fireButtons.wpCountArr[0]).toBeGreaterThan(0);
  await AdManager.instance.showRewardedVideoAd({ name: '副本获取英雄', pos: AdPos.TITAN_CREATE_HERO });
  expect([shown('DailyTaskUI'), saved().dailyTasks[id].progress]).toEqual([undefined, progress]);
});

import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Sprite } from '#engine';
import { onDay, setClock } from '../../../testing/gameClock';
import { holdNextVideo, type HomeVisit, saved, toastText, visitHome } from '../../../testing/homeVisit';
import { find, shown, texts } from '../../../testing/screen';
import { RewardType } from '../../QoC/enums/RewardType';
import { GameConfig } from '../../QoC/GameConfig';
import type { GameRecord, SignDayState } from '../../QoC/record/GameRecord';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';

const { COIN, DIAMOND, SILVER, CARD, SKILL } = RewardType;
const WEEK = [
  [DIAMOND, 10],
  [COIN, 500],
  [SILVER, 16],
  [CARD, 6],
  [SKILL, 3],
  [DIAMOND, 51],
  [DIAMOND, 101],
];

let visit: HomeVisit;

beforeAll(async () => {
  await visitHome({});
  Object.assign(GameConfig, { clock: WEEK.map(([rewardType, rewardNum]) => ({ rewardType, rewardNum })) });
});
afterEach(() => void vi.restoreAllMocks());

/** A cycle that began late on day 10, with these states from its first day on. */
const cycle = (...states: SignDayState[]): Partial<GameRecord> => ({
  sevenSignTime: onDay(10, 23, 59),
  sevenSignState: Object.fromEntries(WEEK.map((_, index) => [index + 1, states[index] ?? 0])),
});

async function openSignIn(record: Partial<GameRecord>, time: number): Promise<void> {
  visit = await visitHome({ gameCount: 6, ...record }, time);
  await visit.tap('btnSign');
}

const today = () => 1 + WEEK.findIndex((_, index) => texts(`Day${index + 1}`).includes('今天'));
const states = () => Object.values(saved().sevenSignState).join('');
const BUTTON = 'SevenSignPopup/btnSign';

test.each<[string, Partial<GameRecord>, number, boolean[]]>([
  ['is hidden before the sixth battle', { gameCount: 5 }, 13, [false, false]],
  ['has a dot until the first sign-in', {}, 13, [true, true]],
  ['has none when every day so far is done', cycle(2, 2, 2, 2), 13, [true, false]],
  ['has one while a day can still be doubled', cycle(2, 2, 2, 1), 13, [true, true]],
  ['has one when a finished cycle has run out', cycle(2, 2, 2, 2, 2, 2, 2), 17, [true, true]],
])('the sign-in button %s', async (_, record, day, look) => {
  await visitHome({ gameCount: 6, ...record }, onDay(day));
  expect([Boolean(shown('btnSign')), Boolean(shown('btnSign/hond'))]).toEqual(look);
});

test.each<[string, Partial<GameRecord>, number, number, string]>([
  ['the first opening begins a cycle', {}, onDay(10), 1, '0000000'],
  ['two minutes across midnight are a day', cycle(2), onDay(11, 0, 1), 2, '2000000'],
  ['the seventh day is the last', cycle(2, 1), onDay(16, 23, 58), 7, '2100000'],
  ['the eighth begins anew', cycle(2, 1), onDay(17, 0, 1), 1, '0000000'],
  ['a clock set back opens no day', cycle(2), onDay(9), 1, '2000000'],
  ['nor does it begin a new cycle', cycle(2), onDay(1), 1, '2000000'],
])('%s', async (_, record, time, day, dayStates) => {
  await openSignIn(record, time);
  expect([today(), states()]).toEqual([day, dayStates]);
  expect(userData.getSevenSignTime()).toBe(saved().sevenSignTime);
});

test('a cycle that began on a clock far ahead goes on with the next midnight', async () => {
  await openSignIn(cycle(2), onDay(-300));
  await visit.tap('btnClose');
  expect(shown('btnSign/hond')).toBeUndefined();
  setClock(onDay(-299));
  expect(shown('btnSign/hond')).toBeDefined();
  await visit.tap('btnSign');
  expect([today(), states()]).toEqual([2, '2000000']);
});

test.each<[string, number, Partial<GameRecord>, string?]>([
  ['diamonds', 1, { diamond: 20 }],
  ['coins', 2, { coin: 1000 }],
  ['silver', 3, { silver: 32 }],
  ['a card', 4, { cards: { 6: 1 } }, 'DrawCardPopup'],
  ['a skill', 5, { skills: { 3: 1 } }, 'DrawSkillPopup'],
])('a missed day pays %s once for free, once for a video and no more', async (_, day, has, reveal) => {
  await openSignIn(cycle(), onDay(15));
  const announced = vi.fn();
  EventManager.instance.on(UserEvent.SIGN_REWARD_UPDATE, announced);
  await visit.tap(`Day${day}`);
  for (const look of ['签到领取', '再领一次', '已 签 到']) {
    expect(texts(BUTTON)).toContain(look);
    await visit.tap(BUTTON);
    if (reveal && look !== '已 签 到') await visit.tap(reveal);
  }
  expect(saved()).toMatchObject(has);
  expect(userData).toMatchObject(has);
  expect([visit.war.hostWords, announced.mock.calls.length]).toEqual([['video'], reveal ? 2 : 0]);
  expect(shown(`Day${day}/spFinish`)).toBeDefined();
});

test('a day ahead cannot be claimed, and the heaps of diamonds grow with the amount', async () => {
  await openSignIn(cycle(), onDay(13));
  await visit.tap('Day5', BUTTON);
  expect([toastText(), texts(BUTTON), states()]).toEqual(['还没到签到日期', ['等待签到'], '0000000']);
  const heaps = [1, 6, 7].map((day) => find(`Day${day}/spItem`).requireComponent(Sprite).frame);
  expect(heaps).toEqual(['store/1', 'store/3', 'store/4']);
});

test('impatient taps claim the free reward, and start no video', async () => {
  await openSignIn({}, onDay(10));
  for (const pause of [0, 0.3, 1]) {
    visit.war.stage.tap(find(BUTTON));
    await visit.war.stage.run(pause);
  }
  expect([saved().diamond, states(), visit.war.hostWords]).toEqual([10, '1000000', []]);
});

test('a video closed early pays nothing, and one that outlasts the popup pays in full', async () => {
  await openSignIn({}, onDay(10));
  await visit.tap(BUTTON);
  const first = holdNextVideo();
  await visit.tap(BUTTON);
  first.closedEarly();
  await visit.war.stage.run(0.2);
  expect([saved().diamond, states(), toastText()]).toEqual([10, '1000000', '看完视频，才能获取奖励']);

  const second = holdNextVideo();
  await visit.tap(BUTTON, 'btnClose');
  second.watched();
  await visit.war.stage.run(0.2);
  expect([saved().diamond, texts('dmLayout'), shown('btnSign/hond')]).toEqual([20, ['20'], undefined]);
});

test('a card whose video outlasts the popup is given without a reveal, which could cover a battle', async () => {
  await openSignIn(cycle(0, 0, 0, 1), onDay(13));
  const video = holdNextVideo();
  await visit.tap('Day4', BUTTON, 'btnClose');
  video.watched();
  await visit.war.stage.run(1);
  expect([saved().cards, shown('DrawCardPopup')]).toEqual([{ 6: 0 }, undefined]);
});

import { describe, expect, test, vi } from 'vitest';
import { QoHttp } from '../../QoLibs/net/QoHttp';
import { type GameRecord, newGameRecord, type RecordChange } from '../record/GameRecord';
import { NOON, server, watchedServer } from '../testing/watchedServer';
import { userData } from '../UserData';

const world = watchedServer();

describe('rewards', () => {
  const task = { id: 2, progress: 5, total: 5, state: 2 } as const;
  const signed = { ...newGameRecord(0).sevenSignState, 1: 1 } as const;
  const twice = (claim: () => unknown) => () => Promise.all([claim(), claim()]);

  test.each<[string, () => unknown, Partial<GameRecord>]>([
    ['diamondAd', () => server.diamondAd(), { diamond: 100, diamondSum: 100, diamondAd: 1, todayTime: NOON }],
    [
      'storeDiamondAd, unlimited',
      () => server.storeDiamondAd(50, false),
      { diamond: 50, diamondSum: 50, storeDiamondAd: 0, doDoubleVideo: 1, todayTime: NOON },
    ],
    [
      'the free gift',
      () => server.receiveStoreFreeTimeDiamond(30, 5000),
      { diamond: 30, diamondSum: 30, storeFreeDiamondTime: NOON + 5000 },
    ],
    [
      'a task, claimed twice',
      twice(() => server.receiveDailyTask(task, 20)),
      { diamond: 20, dailyTasks: { 2: task }, todayTime: NOON },
    ],
    [
      'a day of silver, claimed twice',
      twice(() => server.updateSevenSignResult(3, 1, 16, signed)),
      { silver: 16, silverSum: 16, sevenSignState: signed },
    ],
    [
      'a day with a card',
      () => server.updateSevenSignResult(4, 25, 1, signed),
      { cards: { 25: 0 }, cardLevel: { 25: 1 }, sevenSignState: signed },
    ],
    [
      'the shortcut, without a table value',
      () => server.shortcutReward(),
      { diamond: 200, diamondSum: 200, diamondAd: 1 },
    ],
    ['the sidebar, without a table value', () => server.sliderReward(), { coin: 0, coinSum: 0 }],
    ['the drop video after a win', () => server.endDropVideoReward(true, 70), { coin: 70, coinSum: 70 }],
  ])('%s saves exactly its keys, once, and the screens take over all of them', async (_, operation, values) => {
    world.start({}, { desktopReward: undefined, sliderReward: undefined });
    const replies = [await operation()].flat() as RecordChange[];
    expect(world.saves).toEqual([{ values, immediate: true }]);
    for (const reply of replies) userData.takeOver(reply);
    expect(userData['_mirror']).toEqual(server.snapshot());
  });

  test('a guide shown twice in a row is reported once; finishing it sets its bit', async () => {
    world.start({ weakGuide: 2 });
    for (const id of [1, 1, 5, 1]) await server.showWeakGuide(id);
    expect(world.reports).toHaveLength(3);
    expect(await server.addWeakGuide(3, false)).toMatchObject({ weakGuide: 10 });
    expect(world.saves).toEqual([{ values: { weakGuide: 10 }, immediate: false }]);
  });

  test('a failed upload does not fail the operation', async () => {
    vi.spyOn(QoHttp.instance, 'setUserData').mockRejectedValue({ errCode: -1, errMsg: 'offline' });
    expect((await server.addGMCoin()).coin).toBe(1_000_000);
    world.archive = server.snapshot();
  });
});

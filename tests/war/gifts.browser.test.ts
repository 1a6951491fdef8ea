import { expect, test } from 'vitest';
import type { GamePage } from '#tools/seeing/GamePage';
import { DailyTaskType } from '../../data/sub4/assets/QoC/enums/DailyTaskType';
import { buildGameTables } from '../../data/sub4/assets/QoC/tables/gameTables';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { ALL_GUIDES } from '../../data/sub4/testing/presetRecord';
import { openPage } from '../support/openPage';
import { press, reopen, textOf } from './steps';

const tables = buildGameTables();
const [videoTask, { rewardNum }] = Object.entries(tables.dailyTask).find(
  ([, row]) => row.conditionType === DailyTaskType.VIDEO,
)!;
const freeGift = `offer${tables.store.findIndex(({ type }) => type === 2)}/btnBuy`;

async function diamonds(game: GamePage): Promise<number> {
  await game.run(0.2);
  return Number(await textOf(game, 'dmLayout'));
}

test('sign-in, store gift, time shop and a task are claimed by touch, and stay claimed when the page is closed at once', async () => {
  const fetched: string[] = [];
  const game = await openWarPage(openPage, {
    width: 390,
    height: 844,
    pixelRatio: 1,
    before: async (page) => page.on('request', (request) => fetched.push(request.url())),
    record: {
      gameCount: 6,
      era: 3,
      funcOpen: 0xff,
      weakGuide: ALL_GUIDES,
      dailyTasks: { [videoTask]: { id: Number(videoTask), progress: 0, total: 1, state: 0 } },
    },
  });
  expect(await game.shows('GM')).toBe(false);
  expect(fetched.filter((url) => /SevenSignPopup|gmPopups/.test(url))).toEqual([]);

  await press(game, 'btnSign');
  await press(game, '签到领取');
  await game.until('再领一次');
  let has = await diamonds(game);
  await reopen(game);
  await press(game, 'btnSign');
  await game.until('再领一次');
  expect([await diamonds(game), await game.shows('gmNode')]).toEqual([has, false]);
  await press(game, 'btnClose');

  await press(game, 'store');
  await press(game, freeGift);
  expect(await diamonds(game)).toBeGreaterThan(has);
  has = await diamonds(game);
  // The page is closed between the video and the reveal of its card.
  await press(game, 'gift1');
  await game.run(1 / 60);
  expect(game.alerts).toEqual(['video']);
  await reopen(game);
  await press(game, 'store');
  await press(game, freeGift);
  await game.until('未到领取时间');
  expect([await diamonds(game), await textOf(game, 'gift1')]).toEqual([has, '已领取']);

  await press(game, 'battle');
  await press(game, 'btnOpen');
  await press(game, 'btnReceive');
  expect(await diamonds(game)).toBe(has + rewardNum);
  await reopen(game);
  await press(game, 'btnOpen');
  await press(game, 'btnReceive');
  expect([await diamonds(game), await game.shows('日常 2/5')]).toEqual([has + rewardNum, true]);
});

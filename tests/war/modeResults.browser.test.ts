// The results of the small modes, and the ways on from them, by touch.
import { expect, test } from 'vitest';
import { MODES_OPEN } from '../../data/sub4/testing/modeRecord';
import { enterModeByCard, openModePage, untilLevelOpens } from '../../data/sub4/testing/openModePage';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { openPage } from '../support/openPage';
import { goHome, press, reopen, textOf, videos, winAtOnce } from './steps';

const [SIDE, DEFENSE, DROP, PULLER, WATER, GUNNER] = [1, 2, 3, 4, 6, 7];
const SMALL = { pixelRatio: 1 };

test('two pins win the first puller level, whose reward and successor are there after a restart', async () => {
  const game = await openModePage(openPage, PULLER, SMALL);
  await game.tap('pin1/pullLong/pullHeader');
  await game.run(6);
  await game.tap('pin2/pullLong/pullHeader');
  await game.until('挑战成功', 90);
  await game.until('奖励: +20');
  await press(game, 'btnContinue');
  await untilLevelOpens(game);
  expect([await game.shows('puller2'), videos(game)]).toEqual([true, 0]);

  await reopen(game);
  await game.run(1);
  expect(await textOf(game, 'Top')).toContain('20');
  expect(await textOf(game, 'btnPullerGame')).toMatch(/\d+s/);
  await enterModeByCard(game, PULLER);
  expect([await game.shows('puller2'), videos(game)]).toEqual([true, 1]);
});

test('the cannon follows the finger; a loss costs a video, and the first level comes after the last', async () => {
  const game = await openModePage(openPage, GUNNER, {
    ...SMALL,
    width: 390,
    height: 844,
    record: { curGunerGameLevel: 4 },
  });
  const cannonX = () => game.page.evaluate(() => probe.find('cup')!.x);
  const before = await cannonX();
  await game.drag({ x: 200, y: 1200 }, { x: 260, y: 1200 }, 3);
  expect(await cannonX()).toBeCloseTo(before + 60, 0);

  await game.until('重新挑战', 120);
  await press(game, 'btnContinue');
  await untilLevelOpens(game);
  expect([await game.shows('gunner4'), videos(game)]).toEqual([true, 1]);
  await winAtOnce(game);
  await press(game, '下一关');
  await untilLevelOpens(game);
  expect(await game.shows('gunner1')).toBe(true);
  await goHome(game);
});

test('a player who only looks on, or wastes his shots, loses; after another try he may go on', async () => {
  const game = await openWarPage(openPage, { ...SMALL, record: { ...MODES_OPEN, curWaterGameLevel: 5 } });
  await enterModeByCard(game, WATER);
  for (let round = 0; !(await game.shows('重新挑战')); round++) {
    await game.drag({ x: 375, y: 700 }, { x: 40, y: 900 }, 2);
    await game.run(4);
  }
  await goHome(game);
  for (const mode of [DEFENSE, DROP, SIDE]) {
    await enterModeByCard(game, mode);
    await game.until('重新挑战', 120);
    if (mode !== SIDE) await goHome(game);
  }
  await press(game, '重新挑战');
  await untilLevelOpens(game);
  await winAtOnce(game);
  await game.until('奖励: +20');
  await press(game, '下一关');
  await untilLevelOpens(game);
  expect(await game.shows('side2')).toBe(true);
});

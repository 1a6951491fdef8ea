import { expect, test } from 'vitest';
import type { GamePage } from '#tools/seeing/GamePage';
import { buildGameTables } from '../../data/sub4/assets/QoC/tables/gameTables';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { openPage } from '../support/openPage';
import { fightOn, goHome, leaveBattle, press, reopen, textOf } from './steps';

const tables = buildGameTables();
const secondEra = tables.evolve.find(({ timeline, era }) => timeline === 1 && era === 2)!;

async function giveUp(game: GamePage): Promise<void> {
  await press(game, 'btnGame');
  await leaveBattle(game);
}

const whatThePlayerHas = async (game: GamePage) => {
  await press(game, 'battle');
  const home = [await textOf(game, 'Top'), await textOf(game, 'LevelBoxUI'), await game.shows('convoy/car2')];
  await press(game, 'upgrade');
  await press(game, 'menu/升级');
  await game.run(1);
  return [...home, await textOf(game, 'foodRow')];
};

test('a new player is led from battle to upgrade, unlock and evolution, and finds it all again', async () => {
  // Preset the coins for the evolution, so that the test does not depend on the balance.
  const game = await openWarPage(openPage, {
    width: 390,
    height: 844,
    pixelRatio: 1,
    record: { coin: 2 * secondEra.coin },
  });
  expect(await game.shows('startHint')).toBe(true);

  await press(game, 'btnGame');
  await game.until('点击添加武器！');
  await fightOn(game, 'Fire0');
  expect(await textOf(game, 'ResultPopup')).toMatch(/\+[1-9]/);
  await goHome(game);
  expect(game.alerts).toContain('over');

  await game.until('用金币让战车变强！');
  await press(game, 'upgrade');
  await game.until('升级后能量涨得更快！');
  const slowEnergy = await textOf(game, 'foodRow');
  await press(game, 'foodRow/btnUpgrade');
  await game.until('解锁新的武器！');
  expect(await textOf(game, 'foodRow')).not.toBe(slowEnergy);
  await press(game, 'car2/unlockBtn');
  await game.run(1);

  const upgraded = await whatThePlayerHas(game);
  expect(upgraded).toContain(true);
  await reopen(game);
  expect(await whatThePlayerHas(game)).toEqual(upgraded);

  await press(game, 'battle');
  for (let played = 1; played < tables.funcOpen.evolve!.conditionNum; played++) await giveUp(game);
  await press(game, 'upgrade');
  await press(game, 'menu/进化');
  await press(game, 'btnEvolve');
  await press(game, 'btnClose');
  await game.run(4);

  const evolved = await whatThePlayerHas(game);
  expect(evolved[0]).toContain(secondEra.name);
  await reopen(game);
  expect(await whatThePlayerHas(game)).toEqual(evolved);
});

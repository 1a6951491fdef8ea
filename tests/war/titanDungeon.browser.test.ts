import { expect, test } from 'vitest';
import { enterDungeonByCard, openDungeonPage } from '../../data/sub4/testing/openDungeonPage';
import { openPage } from '../support/openPage';
import { leaveBattle, press, reopen, textOf } from './steps';

const TITAN = 2;
const MIX = [2, 1, 0, 1];

test('the titan dungeon is played from its card to the doubled reward, and its entries are counted', async () => {
  const cards = { 6: 1, 8: 1, 25: 1 };
  const game = await openDungeonPage(openPage, TITAN, { width: 390, height: 844, pixelRatio: 1, record: { cards } });
  expect(await game.texts()).toEqual(expect.arrayContaining(['巨物战', '关卡 1']));

  await game.tap('btnSuperSolder');
  await game.until('superSolder1');
  for (let turn = 0; turn < 150 && !(await game.shows('BossResultPopup')); turn++) {
    await game.tap(`Fire${MIX[turn % MIX.length]}`);
    await game.run(1.1);
  }
  expect(await textOf(game, 'BossResultPopup')).toMatch(/\+8.*氪银X2.*挑战成功/);
  await press(game, 'btnDoubleReward');
  await game.until('BattleFragment');
  await game.run(2);
  expect(game.alerts).toEqual(['video']);

  await enterDungeonByCard(game, TITAN);
  expect(await game.texts()).toContain('关卡 2');
  await leaveBattle(game);
  await reopen(game);
  await press(game, 'cards');
  await press(game, 'skillToggle');
  await game.until('DrawSkillUI');
  await game.run(1);
  expect(await textOf(game, 'DrawSkillUI')).toContain('氪银 16');
  await press(game, 'dungeons');
  await game.until('dungeon2/btnStart');
  expect(await textOf(game, 'dungeon2/btnStart')).toBe('2/2');

  await enterDungeonByCard(game, TITAN);
  expect(game.alerts).toEqual(['video', 'video']);
});

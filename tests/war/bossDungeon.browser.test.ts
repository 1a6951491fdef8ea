import { expect, test } from 'vitest';
import { enterDungeonByCard, openDungeonPage } from '../../data/sub4/testing/openDungeonPage';
import { openPage } from '../support/openPage';
import { leaveBattle, press, reopen, textOf } from './steps';

const BOSS = 1;

test('the boss dungeon is played from its card to the tripled reward, and its entries are counted', async () => {
  // Give the player a few cards, so that tapping only every two seconds still wins.
  const cards = { 6: 1, 8: 1, 25: 1 };
  const game = await openDungeonPage(openPage, BOSS, { width: 390, height: 844, pixelRatio: 1, record: { cards } });
  expect(await game.texts()).toEqual(expect.arrayContaining(['BOSS战', '关卡 1']));

  let bossSeen = false;
  for (let turn = 0; turn < 100 && !(await game.shows('BossResultPopup')); turn++) {
    await game.tap(`Fire${turn % 3}`);
    await game.run(2);
    bossSeen ||= await game.shows('EnemyBoss2');
  }
  expect(bossSeen).toBe(true);
  expect(await textOf(game, 'BossResultPopup')).toMatch(/\+45.*100%.*钻石X3.*挑战成功/);
  await press(game, 'btnDoubleReward');
  await game.until('BattleFragment');
  await game.run(2);
  expect([game.alerts, await textOf(game, 'dmLayout')]).toEqual([['video'], '135']);

  await enterDungeonByCard(game, BOSS);
  expect(await game.texts()).toContain('关卡 2');
  await leaveBattle(game);
  await reopen(game);
  await press(game, 'dungeons');
  await game.until('dungeon1/btnStart');
  expect([await textOf(game, 'dmLayout'), await textOf(game, 'dungeon1/btnStart')]).toEqual(['135', '2/2']);

  await enterDungeonByCard(game, BOSS);
  expect(game.alerts).toEqual(['video', 'video']);
});

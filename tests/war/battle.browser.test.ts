import { expect, test } from 'vitest';
import { openWarPage } from '../../data/sub4/testing/openWarPage';
import { ALL_GUIDES } from '../../data/sub4/testing/presetRecord';
import { openPage } from '../support/openPage';
import { fightOn, goHome, press, textOf } from './steps';

test('a crate helps a player who has lost before; he wins and may go on to the next level', async () => {
  const game = await openWarPage(openPage, {
    pixelRatio: 1,
    record: { gameCount: 5, levelBattleCount: 1, foodSpeedLv: 30, roleHpLv: 30, weakGuide: ALL_GUIDES },
  });
  for (const button of ['btnGame', 'btnSetup', 'btnClose', 'crate', 'btnAd']) await press(game, button);
  expect(await game.shows('Fire1')).toBe(true);
  await fightOn(game, 'Fire0', 'Fire1');
  await game.until('挑战成功');
  await goHome(game);
  expect([game.alerts, await textOf(game, 'Top')]).toEqual([['video', 'over'], expect.stringContaining('关卡 2')]);
});

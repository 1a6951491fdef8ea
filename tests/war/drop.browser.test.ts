import { expect, test } from 'vitest';
import { openModePage } from '../../data/sub4/testing/openModePage';
import { steerThroughFall } from '../../data/sub4/testing/steerThroughFall';
import { openPage } from '../support/openPage';
import { press, reopen, textOf } from './steps';

const DROP = 3;

test('the crowd is dragged through its gates and wins the fight; the doubled coins are there after a restart', async () => {
  const game = await openModePage(openPage, DROP, { pixelRatio: 1 });
  await steerThroughFall(game);
  await game.until('挑战成功', 60);
  await game.run(1);
  expect(await textOf(game, 'rewardNode')).toMatch(/奖励: \+[1-9]/);
  await press(game, 'btnContinue');
  await game.until('MainLayer');
  await game.run(3);
  const totals = await textOf(game, 'Top');
  expect(totals).toMatch(/[1-9]/);
  await reopen(game);
  await game.run(3);
  expect(await textOf(game, 'Top')).toBe(totals);
  expect(game.alerts).toEqual(['video']);
});

import { expect, test } from 'vitest';
import type { GameManager } from '../../data/sub4/assets/kv_battle/core/GameManager';
import { shootCannon } from '../../data/sub4/testing/cannonInPage';
import { openModePage, untilLevelOpens } from '../../data/sub4/testing/openModePage';
import { openPage } from '../support/openPage';
import { goHome, press, textOf } from './steps';

const DEFENSE = 2;

test('lobs through the gate hold the first wall, and the next level follows', async () => {
  const game = await openModePage(openPage, DEFENSE, { pixelRatio: 1 });
  const isOver = () => game.page.evaluate(() => (probe.component('GameManager') as GameManager).isEnd);
  await game.run(4);
  await shootCannon(game, 'DefenseShooter', 40, 28);
  await game.until(
    () => probe.find('roleBullet')!.children.filter(({ name }) => name === 'BaseBltPhy').length === 6,
    2,
  );
  expect(await textOf(game, 'shellCount')).toBe('炮弹数量:39');

  for (await game.run(1.5); !(await isOver()); await game.run(1.5)) await shootCannon(game, 'DefenseShooter', 40, 28);
  await game.until('奖励: +20');
  expect(await textOf(game, 'DfResultPopup')).toMatch(/最高击杀：[1-9]\d.*挑战成功/);
  await press(game, '下一关');
  await untilLevelOpens(game);
  expect(await game.texts()).toEqual(expect.arrayContaining(['X2', 'X3', '炮弹数量:30', '防守进度: 0.00%']));
  await goHome(game);
});

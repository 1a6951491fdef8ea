import { expect, test } from 'vitest';
import type { GameManager } from '../../data/sub4/assets/kv_battle/core/GameManager';
import type { WaterShooter } from '../../data/sub4/assets/modes/water/WaterShooter';
import { openModePage, untilLevelOpens } from '../../data/sub4/testing/openModePage';
import { openPage } from '../support/openPage';
import { goHome, press, textOf } from './steps';

const WATER = 6;

test('bank shots clear the first basin, and the next level follows', async () => {
  const game = await openModePage(openPage, WATER, { pixelRatio: 1 });
  const isOver = () => game.page.evaluate(() => (probe.component('GameManager') as GameManager).isEnd);
  expect(await game.shows('拖动瞄准，松手发射')).toBe(true);

  for (let round = 0; !(await isOver()); round++) {
    await game.run(0.8);
    await game.drag({ x: 375, y: 700 }, { x: round % 2 ? 40 : 710, y: 600 }, 2);
    await game.run(0.4);
    await game.until(() => !(probe.component('WaterShooter') as WaterShooter)._Rounding);
  }
  await game.until('奖励: +20');
  expect(await textOf(game, 'WaterResultPopup')).toMatch(/最高击杀：[1-9].*挑战成功/);
  await press(game, '下一关');
  await untilLevelOpens(game);
  expect(await game.texts()).toEqual(expect.arrayContaining(['连发数量:6', '防守进度: 0.00%']));
  expect(await game.shows('wWeaponSensor')).toBe(true);
  await goHome(game);
});

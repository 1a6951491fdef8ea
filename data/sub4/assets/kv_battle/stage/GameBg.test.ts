import { expect, it } from 'vitest';
import { neverTaps, startBattle, veteran } from '../../../testing/playBattle';
import { find, shown } from '../../../testing/screen';
import { gameMgr } from '../core/GameManager';
import type { LaneEnemy } from '../enemies/LaneEnemy';
import { GameBg } from './GameBg';

it('the land scrolls with the house until that rests, the bar follows the horde, and carriers bear their energy', async () => {
  const battle = await startBattle({ record: veteran(1, 1) });
  const land = find('bg').requireComponent(GameBg);
  const parts = ['bg', 'enemyHouse', 'farBg'].map(find);
  const start = parts.map((node) => node.x);
  const moved = () => parts.map((node, index) => start[index] - node.x);
  const hordeMarks: number[] = [];
  let banners = 0;
  let carriers = 0;
  battle.layer.enemyHouse.attacked = () => false;

  await battle.play(() => {
    for (const enemy of gameMgr.checkEnemies.toReversed()) {
      if (enemy.node.x > 375) continue;
      if ((enemy as LaneEnemy).isEnegyEnemy()) carriers++;
      enemy.attacked(1e9);
    }
    if (land.warnNode.active) hordeMarks.push(land.warnNode.x);
    if (shown('EnemyHordes')) banners++;
  }, 100);
  const [road, house, far] = moved();
  expect(road).toBeCloseTo(2000, -2);
  expect(house).toBeCloseTo(road, 0);
  expect(far).toBeCloseTo(road / 5, 0);
  expect(land.progress.progress).toBeCloseTo(road / gameMgr.battleInfo!.distance, 2);
  expect(banners).toBeGreaterThan(0);
  expect(carriers).toBe(gameMgr.battleInfo!.seniorNum.filter((number) => number <= gameMgr.killEnemyNum).length);
  expect(hordeMarks[0]).toBeCloseTo(land.progress.node.width / 2, -2);
  expect(hordeMarks.at(-1)).toBeLessThan(hordeMarks[0] - 20);
  expect([gameMgr.enemyHordesSum, land.warnNode.active]).toEqual([0, false]);

  gameMgr.invincible = Infinity;
  gameMgr.blockNum = -1000;
  await battle.play(neverTaps, 10);
  expect([gameMgr.lastRun, parts[1].x + parts[1].width / 2]).toEqual([true, 375]);
  expect(moved()[0]).toBeCloseTo(moved()[1], -2);
});

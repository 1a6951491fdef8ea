import { expect, test, vi } from 'vitest';
import { bundles, instantiate } from '#engine';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { shootingRange } from '../testing/shootingRange';
import { BaseBoom } from './BaseBoom';

async function bombAtOrigin() {
  const { stage } = await shootingRange();
  const prefab = await bundles.get('kv_battle')!.loadPrefab('entity/baseBoom');
  const node = gameMgr.getLayer(EBattleLayer.LayerBullet).addChild(instantiate(prefab));
  return { stage, node, bomb: node.requireComponent(BaseBoom), landed: vi.fn() };
}

test.each([
  { y: 0, ballistic: true, frames: 37, peak: 184 },
  { y: -200, ballistic: true, frames: 45, peak: 184 },
  { y: 0, ballistic: false, frames: 37, peak: 150 },
])(
  'a lob to the height $y lands after $frames frames, having risen to $peak',
  async ({ y, ballistic, frames, peak }) => {
    const { stage, node, bomb, landed } = await bombAtOrigin();
    bomb.setBulletAttWay(1);
    bomb.fire({ x: 400, y }, 0, false, 5, 180, landed, ballistic);
    const heights = [];
    for (; node.parent && heights.length < 100; stage.step()) heights.push(node.y);
    expect([heights.length, Math.round(Math.max(...heights)), node.isValid]).toEqual([frames, peak, false]);
    expect(landed.mock.calls).toEqual([[{ x: 400, y: expect.closeTo(y) as number }]]);
  },
);

test.each([
  { reused: false, life: 20 },
  { reused: true, life: 5 },
])('a straight bomb flies once it is turned, and goes after $life s without a report', async ({ reused, life }) => {
  const { stage, node, bomb, landed } = await bombAtOrigin();
  if (reused) bomb.reuse();
  bomb.fire({ x: 0, y: 9 }, 0, false, 60, 0, landed);
  stage.step(60);
  bomb.changeRotation({ x: 0, y: 9 });
  stage.step(life * 60 - 61);
  expect([node.x, node.y, node.angle]).toEqual([0, expect.closeTo(life * 60 - 61), 90]);
  stage.step(2);
  expect([node.isValid, landed.mock.calls]).toEqual([false, []]);
});

import { expect, test, vi } from 'vitest';
import { EventManager } from '../../QoLibs/core/EventManager';
import { EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import type { PooledName } from '../core/poolContents';
import { PoolKey } from '../core/poolKeys';
import { arm, heard, shootingRange, target, withoutPool } from '../testing/shootingRange';
import { takeBullet } from './takeBullet';

const GUN = 2;
const LOBBER = 3;
const bullets = () => gameMgr.getLayer(EBattleLayer.LayerBullet).children;

/** Takes a weapon's bullet from the pool and puts it at a point in the lanes' space. */
const bulletAt = (x: number, y: number, weaponId = GUN) =>
  takeBullet(PoolKey.bullet(weaponId), EBattleLayer.LayerBullet, layerMgr.node.toWorld({ x, y }))!;

test('a new bullet first looks for a hit on its sixth step, and tells where it has struck', async () => {
  const { stage } = await shootingRange();
  const { enemy, hits } = target(300);
  const { x, y } = enemy.getBeShotPos();
  const struck = vi.fn();
  bulletAt(x, y).fire({ x: x + 100, y }, 7, false, 60, 0, struck);
  stage.step(5);
  expect(hits).toEqual([]);
  stage.step(1);
  expect([hits, bullets()]).toEqual([[7], []]);
  expect(struck.mock.calls).toMatchObject([[{ x: expect.closeTo(enemy.node.worldX + 6) as number }]]);
});

test.each([
  [10, 500],
  [10, 700],
  [20, 700],
  [20, 500],
])('no shot skips an enemy, even at double speed and %i frames a second (shot speed %i)', async (rate, speed) => {
  const { stage } = await shootingRange();
  const { enemy, hits } = target(300);
  const { x, y } = enemy.getBeShotPos();
  gameMgr.gameSpeedTime = 100;
  for (let before = 50; before < 200; before += 10) bulletAt(x - before, y).fire({ x, y }, 1, false, speed);
  stage.step(rate, 1 / rate);
  expect(hits).toHaveLength(15);
});

test('a shot that has ended on the road does not also hit in that step', async () => {
  const { stage } = await shootingRange();
  const { enemy, hits } = target(300);
  const { x, y } = enemy.getBeShotPos();
  const misses = heard(GameEvent.BATTLE_COM_SHOT_DOWN);
  const bullet = bulletAt(x, y);
  bullet.fire({ x: x + 100, y }, 7, false, 60);
  stage.step(5);
  bullet.node.y = enemy.node.y = -600;
  stage.step(1);
  expect([misses.length, hits]).toEqual([1, []]);
});

test('a shot that meets nobody lives five seconds of battle time, which stand still in a pause', async () => {
  const { stage } = await shootingRange();
  const bullet = bulletAt(0, 400);
  bullet.fire({ x: 100, y: 400 }, 1, false, 10);
  gameMgr.pauseGame();
  stage.step(400);
  expect(bullet.node.x).toBe(0);
  gameMgr.resumeGame();
  gameMgr.gameSpeedTime = 100;
  stage.step(148);
  expect(bullets()).toHaveLength(1);
  stage.step(4);
  expect(bullets()).toHaveLength(0);
});

test('a shot stands still when the battle is over, and fades', async () => {
  const { stage } = await shootingRange();
  const bullet = bulletAt(0, 400);
  bullet.fire({ x: 100, y: 400 }, 1);
  gameMgr.gameWin();
  stage.step(20);
  expect([bullet.node.x, bullet.node.opacity]).toEqual([0, 0]);
});

test.each([
  ['at its own height', { x: 200, y: 0 }, 200, 25],
  ['100 lower', { x: 200, y: -100 }, 200, 31],
  ['behind its launcher', { x: -30, y: 0 }, 0, 25],
  ['higher than it can rise', { x: 200, y: 300 }, 200, 13],
])('a bomb aimed %s bursts once', async (_, aim, x, frames) => {
  const { stage } = await shootingRange();
  const blasts = heard(GameEvent.BATTLE_COM_BLT_BOOM);
  const bomb = bulletAt(0, 0, LOBBER);
  bomb.setDispatchParams({ dmg: 0.5, width: 50, height: 50 });
  bomb.setBelongId(LOBBER);
  bomb.setBulletAttWay(1);
  bomb.fireFallBlt(aim, 10, false, 0, -110, null, true);
  stage.step(frames - 1);
  expect(blasts).toEqual([]);
  stage.step(1);
  const wPos = { x: layerMgr.node.worldX + x };
  expect(blasts).toMatchObject([[{ wPos, damageValue: 10, damageDispatch: 5, mainEnemyUuid: '' }]]);
  expect(bullets()).toEqual([]);
});

test('a blast hurts even if its picture is missing', async () => {
  const { stage } = await shootingRange();
  const { hits } = target(400);
  withoutPool(PoolKey.boom(LOBBER));
  arm(2);
  stage.step(60);
  expect(hits).toEqual([gameMgr.heroList[2].damage]);
});

test('a gun that is drawing when the battle is lost leaves no bullet behind', async () => {
  const { stage } = await shootingRange();
  target(300);
  arm(1);
  stage.step(5);
  gameMgr.gameFail();
  stage.step(30);
  expect(bullets()).toEqual([]);
});

test("the hero's bullets go back to their pool when they are cleared", async () => {
  const { stage } = await shootingRange({ era: 3, hero: true });
  const layer = gameMgr.getLayer(EBattleLayer.LayerRoleBullet);
  const { hits } = target(380);
  await stage.until(() => layer.children.length > 0);
  const [bullet] = layer.children;
  EventManager.instance.emit(GameEvent.BATTLE_HERO_DIE);
  expect([layer.children, hits]).toEqual([[], []]);
  expect(gameNodePool.getNode(bullet.name as PooledName)).toBe(bullet);
});

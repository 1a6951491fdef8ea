import { expect, onTestFinished, test, vi } from 'vitest';
import { content } from '#engine';
import { find } from '../../../testing/screen';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { AnimNode, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { FoodMeter } from '../hud/FoodMeter';
import { part, shootingRange } from '../testing/shootingRange';
import { DropsLayer } from './DropsLayer';

const PLACE = { x: 100, y: -110 };
const drops = (name: string) => part(DropsLayer).node.children.filter((node) => node.name === name);
const dropEnergy = (value: number) => EventManager.instance.emit(GameEvent.DROP_ENERGY, { position: PLACE, value });

test("a boss's coins land each in its own place, and all fly to the counter", async () => {
  const { stage } = await shootingRange();
  EventManager.instance.emit(GameEvent.DROP_COIN, PLACE, 452, 30);
  const coins = drops(AnimNode.INCOME_COIN);
  stage.step(33);
  for (const coin of coins) {
    expect(Math.abs(coin.x - PLACE.x)).toBeGreaterThanOrEqual(60);
    expect(coin.y).toBeLessThan(PLACE.y - 40);
  }
  expect(new Set(coins.map((coin) => coin.x)).size).toBeGreaterThan(20);

  const counter = part(DropsLayer).moveTargetNode.worldPosition;
  let lastDistance = Infinity;
  while (coins[0].parent) {
    lastDistance = counter.distanceTo(coins[0].worldPosition);
    stage.step();
  }
  expect(lastDistance).toBeLessThan(40);
  stage.step(30);
  expect(drops(AnimNode.INCOME_COIN)).toEqual([]);
});

test("the beans' sound is loaded before the first can be tapped", async () => {
  const load = vi.spyOn(content, 'loadSound');
  onTestFinished(() => load.mockRestore());
  await shootingRange();
  expect(load).toHaveBeenCalledWith(SoundsName.ENERGY);
});

test('a bean that nobody taps is gone after ten seconds of play, and has given nothing', async () => {
  const { stage } = await shootingRange();
  part(FoodMeter).enabled = false;
  const food = gameMgr.foodNum;
  dropEnergy(6);
  stage.step(300);
  gameMgr.pauseGame();
  stage.step(600);
  gameMgr.resumeGame();
  stage.step(295);
  expect(drops(AnimNode.DROP_ENERGY)).toHaveLength(1);
  stage.step(10);
  expect([drops(AnimNode.DROP_ENERGY), gameMgr.foodNum]).toEqual([[], food]);
});

test('a bean pays once, and nothing of its blinking is left when it is used again', async () => {
  const { stage } = await shootingRange();
  part(FoodMeter).enabled = false;
  const food = gameMgr.foodNum;
  dropEnergy(6);
  stage.step(8.4 * 60);
  const bean = find(AnimNode.DROP_ENERGY);
  const place = bean.worldPosition;
  stage.tap(place);
  stage.tap(place);
  expect(gameMgr.foodNum).toBe(food + 6);
  expect(drops(AnimNode.ENERGY_ITEM).length).toBeGreaterThanOrEqual(10);

  dropEnergy(3);
  expect([drops(AnimNode.DROP_ENERGY), bean.scale]).toEqual([[bean], 1]);
  stage.step(4 * 60);
  expect([bean.activeInHierarchy, bean.opacity, drops(AnimNode.ENERGY_ITEM)]).toEqual([true, 255, []]);
});

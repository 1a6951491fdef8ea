import { afterEach, expect, test, vi } from 'vitest';
import { RigidBody } from '#engine';
import { startDungeon } from '../../../testing/playDungeon';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { LANES } from '../../kv_battle/core/lanes';
import type { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { effectsNamed, heard, heardSounds, part } from '../../kv_battle/testing/shootingRange';
import { WaveSpawner } from '../../kv_battle/waves/WaveSpawner';
import { TITAN_DUNGEON } from '../../QoC/dungeons';
import { dungeonRow, titanRow } from './rules';
import { TitanCar } from './TitanCar';
import { TITAN_IMPACT } from './TitanImpacts';
import { TitanWeapon } from './TitanWeapon';

/** On level 1 the effect layer shows the lightning; on level 2 the titan's own animation does. */
async function titanWith(damageWeight: number[], level = 1) {
  const { war, layer } = await startDungeon(TITAN_DUNGEON, level);
  gameMgr.titanInfo = { ...titanRow(), damageWeight };
  // Step past the first check, which finds no target.
  war.stage.step(10);
  return { stage: war.stage, layer, weapon: part(TitanWeapon) };
}

/** A soldier that neither moves nor strikes, `ahead` pixels to the right of the titan's node. */
function post(ahead: number, slot = 2): LaneEnemy {
  const soldier = part(WaveSpawner)._createEnemy(gameMgr.getTitanSolders()[slot].id, 0, true, true)!;
  soldier.enabled = soldier.getRigidBody().enabled = false;
  soldier.node.x += part(TitanWeapon).node.worldX + ahead - soldier.node.worldX;
  return soldier;
}

afterEach(() => void vi.restoreAllMocks());

// oxfmt-ignore
test.each([
  ['stones', 1, [1, 0, 0], 1, 'crouch', 'tiao', 150, 100, 'damage', 0.5],
  ['trample', 1, [0, 1, 0], 3, 'rear', 'cai', 120, 120, 'damage3', 1],
  ['lightning', 1, [0, 0, 1], 2, 'reachUp', 'gongji', 220, 400, 'damage2', 0],
  ['own lightning', 2, [0, 0, 1], 2, 'reachUp', 'gongji', 220, 400, 'damage2', 0.8],
] as const)('%s: wind-up, reach, damage and its moment', async (name, level, weights, number, windUp, animation, point, range, field, delay) => {
  const { stage, weapon } = await titanWith([...weights], level);
  const [near, beyond] = [range - 1, range + 1].map((way) => vi.spyOn(post(point + way), 'attacked'));
  // The lightning reaches further than the titan looks for a target.
  post(point);
  const framesUntil = (condition: () => boolean) => {
    let frames = 0;
    for (; !condition() && frames < 600; frames++) stage.step();
    return frames;
  };
  const [attacks, shakes, sounds] = [heard(`BATTLE_TITAN_ATK_${number}`), heard(GameEvent.SHAKE), heardSounds()];

  framesUntil(() => weapon.getCurSpineActName() === windUp);
  expect(framesUntil(() => attacks.length > 0) / 60).toBeCloseTo(0.5, 1);
  expect(weapon.getCurSpineActName()).toBe(animation);
  weapon.setTitanDie(true);
  expect(framesUntil(() => near.mock.calls.length > 0) / 60).toBeCloseTo(delay, 1);
  stage.step(90);
  expect([near.mock.calls, beyond.mock.calls]).toEqual([[[titanRow()[field] * dungeonRow().bossCorrectionsAtk, false, 0]], []]);
  expect([shakes.length, effectsNamed(`titanSkill${number}`), weapon.getCurSpineActName()]).toEqual([1, [], 'zou']);
  expect(sounds.filter(([sound]) => sound === `voice_titanskill${number}`)).toHaveLength(name === 'own lightning' ? 0 : 1);
});

test('the titan attacks only a target within 350 of the point, and once in a period', async () => {
  const { stage } = await titanWith([1, 0, 0]);
  const attacks = heard(GameEvent.BATTLE_TITAN_ATK_1);
  const soldier = post(150 + 351);
  stage.step(8 * 60);
  expect(attacks).toEqual([]);
  soldier.node.x -= 2;
  await stage.until(() => attacks.length > 0, 2);
  stage.step(3 * 60 * titanRow().attackInterval + 10);
  expect(attacks).toHaveLength(4);
});

test('the stone hits whom it was aimed at, and spares who walks in meanwhile', async () => {
  const { stage } = await titanWith([1, 0, 0]);
  const attacks = heard(GameEvent.BATTLE_TITAN_ATK_1);
  const [leaves, comes] = [post(150, 0), post(400, 0)];
  await stage.until(() => attacks.length > 0);
  [leaves.node.x, comes.node.x] = [comes.node.x, leaves.node.x];
  stage.step(40);
  expect([leaves.isAlive(), comes.isAlive()]).toEqual([false, true]);
});

test('a killed soldier flies, lands on his lane, and walks again in his next life', async () => {
  const { stage } = await titanWith([0, 1, 0]);
  const soldier = post(150, 0);
  await stage.until(() => !soldier.isAlive());
  soldier.enabled = true;
  stage.step(27);
  expect(soldier.node.y).toBeGreaterThan(LANES[1].y + 150);
  await stage.until(() => !soldier.node.parent, 2);
  expect([Math.abs(soldier.node.y - LANES[1].y) < 10, soldier.node.requireComponent(RigidBody).enabled]).toEqual([
    true,
    true,
  ]);
});

test('every step jolts the stage, which comes back to rest', async () => {
  const { stage, layer } = await titanWith([1, 0, 0]);
  const impacts = heard(TITAN_IMPACT);
  await stage.until(() => impacts.length === 2);
  stage.step(2);
  expect([impacts.flat(), layer.camera.y > 3]).toEqual([['farStep', 'nearStep'], true]);
  stage.step(30);
  expect(layer.camera.y).toBe(0);
});

test('the titan takes no damage right after a video, and a dead one attacks no more', async () => {
  const { stage } = await titanWith([0, 1, 0]);
  const titan = part(TitanCar);
  const attacks = heard(GameEvent.BATTLE_TITAN_ATK_3);
  post(150);
  gameMgr.invincible = 0.5;
  titan.attacked(1e9);
  expect(titan.isAlive).toBe(true);
  gameMgr.invincible = 0;
  titan.attacked(1e9);
  stage.step(8 * 60);
  expect([titan.isAlive, attacks]).toEqual([false, []]);
});

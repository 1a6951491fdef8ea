import { describe, expect, test, vi } from 'vitest';
import { GameConfig } from '../../QoC/GameConfig';
import type { HeroInfo } from '../../QoC/rows/battleRows';
import { ERAS, UNIVERSES } from '../../QoC/rows/ids';
import { EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { PoolKey } from '../core/poolKeys';
import { EnemyHouse } from '../enemies/EnemyHouse';
import { arm, car, effectsNamed, heard, part, shootingRange, target } from '../testing/shootingRange';
import { RoleWeapon } from './RoleWeapon';

const firstPiece = (slot: number) => arm(slot).equipContainer[0].children[0];
const bullets = () => gameMgr.getLayer(EBattleLayer.LayerBullet).children;
const sum = (hits: number[]) => hits.reduce((total, hit) => total + hit, 0);

/** For `before`: gives all weapons these values, as a server's table may. The range sets the usual rows again. */
const served = (values: Partial<HeroInfo>) => () =>
  void Object.assign(GameConfig, { hero: GameConfig.hero.map((row) => ({ ...row, ...values })) });

const STAGES = Array.from({ length: UNIVERSES * ERAS }, (_, i) => [Math.floor(i / ERAS) + 1, (i % ERAS) + 1]);

test.each(STAGES)('in universe %i, era %i, the hero and all three weapons hit', async (timeline, era) => {
  const { stage } = await shootingRange({ timeline, era, hero: true });
  const { hits } = target(170, { row: 2 });
  stage.step(2 * 60);
  expect(hits).toContain(gameMgr.roleInfo!.damage);
  part(RoleWeapon).enabled = false;
  for (const slot of [0, 1, 2]) {
    hits.length = 0;
    const weaponCar = arm(slot);
    stage.step(4 * 60);
    // A bomb that comes down on the far lane misses.
    while (slot === 2 && hits.length === 0 && gameMgr.gameTime < 60) stage.step(60);
    expect(hits).toContain(gameMgr.heroList[slot].damage);
    weaponCar.attacked(1e12);
    stage.step(60);
  }
});

test.each([
  ['spear', 1, 0],
  ['gun', 1, 1],
  ['bomb', 1, 2],
  ['beam', 6, 2],
])('at the last stop every %s hurts the house', async (_, era, slot) => {
  const { stage } = await shootingRange({ era });
  gameMgr.blockNum = 0;
  const house = part(EnemyHouse);
  house.node.x = 0;
  stage.step(12 * 60);
  const hits = vi.spyOn(house, 'attacked').mockReturnValue(false);
  arm(slot, 9);
  stage.step(40);
  expect(hits.mock.calls.slice(0, 9).map(([damage]) => damage)).toEqual(Array(9).fill(gameMgr.heroList[slot].damage));
});

test.each([
  ['spear', 1, 1, 0],
  ['blade', 3, 1, 0],
  ['gun', 1, 1, 1],
  ['bomb', 1, 1, 2],
  ['beam', 1, 6, 2],
])('whoever a %s hits learns which weapon it was', async (_, timeline, era, slot) => {
  const { stage } = await shootingRange({ timeline, era });
  const { enemy } = target(170);
  const attacked = vi.spyOn(enemy, 'attacked');
  arm(slot);
  await stage.until(() => attacked.mock.calls.length > 0);
  expect(attacked.mock.calls[0][2]).toBe(gameMgr.heroList[slot].id);
});

describe('a piece', () => {
  test('attacks at once, then at its rate, twice as often at double speed and never in a pause', async () => {
    const { stage } = await shootingRange();
    const { hits } = target(170);
    const period = Math.ceil(gameMgr.heroList[0].attackSpeed * 60) + 1;
    arm(0);
    stage.step(1);
    expect(hits).toHaveLength(1);
    stage.step(3 * period);
    expect(hits).toHaveLength(4);
    gameMgr.pauseGame();
    stage.step(3 * period);
    gameMgr.resumeGame();
    gameMgr.gameSpeedTime = 100;
    stage.step(3 * period + 3);
    expect(hits).toHaveLength(10);
  });

  test('hits twice as hard on a car that counts 90', async () => {
    const { stage } = await shootingRange();
    const { hits } = target(170);
    arm(0, 90);
    stage.step(1);
    expect(hits).toEqual(Array(45).fill(2 * gameMgr.heroList[0].damage));
  });

  test('takes its own place on the body, three in a step', async () => {
    const { stage } = await shootingRange();
    const [spears, guns] = [arm(0, 2), arm(1, 5)].map((car) => car.equipContainer[0].children);
    stage.step(1);
    expect([...spears, ...guns].map(({ x, y }) => `${x},${y}`).join(' ')).toBe(
      '126,-2 116,-22 101,-2 91,-22 81,-42 101,28 91,8',
    );
  });

  test('holds its fire after the end', async () => {
    const { stage } = await shootingRange();
    target(170);
    [0, 1, 2].forEach((slot) => arm(slot));
    gameMgr.gameWin();
    stage.step(20);
    expect(bullets()).toEqual([]);
  });
});

describe('melee', () => {
  test('strikes the first to have come within reach of the first car, from any floor', async () => {
    const { stage } = await shootingRange({ heroList: [2, 3, 1] });
    const reach = gameMgr.heroList[2].attackRange + 135;
    const targets = [target(reach + 1), target(reach), target(150)];
    arm(2);
    stage.step(1);
    expect(targets.map(({ hits }) => hits.length)).toEqual([0, 1, 0]);
  });

  test('a blade shares its blow among three', async () => {
    const { stage } = await shootingRange({ timeline: 3 });
    const targets = [150, 160, 170, 180].map((ahead) => target(ahead));
    arm(0);
    stage.step(1);
    const third = gameMgr.heroList[0].damage / 3;
    expect(targets.map(({ hits }) => hits)).toEqual([[third], [third], [third], []]);
  });

  test('blades that swing together have all chosen before the first blow falls', async () => {
    const { stage } = await shootingRange({ timeline: 3 });
    const weak = [150, 160, 170].map((ahead) => target(ahead, { hp: 0.01 }));
    const behind = target(180);
    arm(0, 2);
    stage.step(5);
    expect([weak.map(({ enemy }) => enemy.isAlive()), behind.hits]).toEqual([[false, false, false], []]);
  });

  test('a blade that is lost while it swings, and bought again at once, goes on striking', async () => {
    const { stage } = await shootingRange({ timeline: 3 });
    const { hits } = target(150);
    arm(0).attacked(1e9);
    arm(0);
    stage.step(3 * 60);
    expect(hits.length).toBeGreaterThan(1);
  });
});

describe('a gun', () => {
  test('turns to its target, shoots at the speed of its row, and turns back when he is gone', async () => {
    const { stage } = await shootingRange({ era: 3 });
    const gun = firstPiece(1);
    stage.step(30);
    const { enemy } = target(400, { row: 0 });
    stage.step(2);
    const [bullet] = bullets();
    const from = bullet.position;
    stage.step(1);
    expect(from.distanceTo(bullet) * 60).toBeCloseTo(gameMgr.heroList[1].flightSpeed);
    expect(gun.angle).toBeCloseTo(enemy.getBeShotPos(true).subtract(gun.worldPosition).angle, 0);
    enemy.attackedByPercent(1);
    stage.step(60);
    expect(gun.angle).toBeCloseTo(0);
  });

  test('that draws first lets go after 0.2 s; a shot at a dead man ends on the road', async () => {
    const { stage } = await shootingRange();
    const { enemy } = target(300, { row: 0 });
    const misses = heard(GameEvent.BATTLE_COM_SHOT_DOWN);
    arm(1);
    stage.step(11);
    expect(bullets()).toHaveLength(0);
    enemy.attackedByPercent(1);
    stage.step(3);
    expect(bullets()).toHaveLength(1);
    stage.step(60);
    expect(misses).toMatchObject([[{ isTop: true }]]);
    expect(bullets()).toHaveLength(0);
  });

  test('hits the first of two who overlap, and sets him on fire once in a burning era', async () => {
    const { stage } = await shootingRange({ era: 2 });
    const [first, second] = [target(300), target(300)];
    second.enemy.node.y = first.enemy.node.y;
    const fires = heard(GameEvent.BATTLE_EFF_FIRE);
    arm(1, 3);
    stage.step(50);
    expect([first.hits.length, second.hits.length, fires.length]).toEqual([3, 0, 1]);
    expect(effectsNamed(PoolKey.burning(2))).toHaveLength(1);
    first.enemy.attackedByPercent(1);
    stage.step(1);
    expect(effectsNamed(PoolKey.burning(2))).toEqual([]);
  });
});

test("a gun to which a server's table gives a splash shows its blasts", async () => {
  const { stage } = await shootingRange({ before: served({ damageDispatch: 0.5 }) });
  target(170);
  arm(1);
  await stage.until(() => effectsNamed(PoolKey.boom(2)).length > 0, 5);
});

describe('a lobber', () => {
  test.each([
    [100, 72],
    [250, 45],
    [520, 0],
  ])('at a distance of %i stands at %i degrees', async (distance, angle) => {
    const { stage } = await shootingRange();
    const lobber = firstPiece(2);
    stage.step(30);
    target(lobber.worldX - lobber.parent!.parent!.worldX + distance);
    stage.step(1);
    expect(lobber.angle).toBeCloseTo(angle);
  });

  test('gives the first in the blast its whole attack and the others their share, even in a pause', async () => {
    const { stage } = await shootingRange();
    const [first, second, far] = [target(400), target(420), target(800)];
    arm(2);
    stage.step(2);
    gameMgr.pauseGame();
    stage.step(60);
    const { damage, damageDispatch } = gameMgr.heroList[2];
    expect([first.hits, second.hits, far.hits]).toEqual([[damage], [damage * damageDispatch], []]);
  });

  test('loses no bomb, from the lowest floor or the highest', async () => {
    const { stage } = await shootingRange();
    const blasts = heard(GameEvent.BATTLE_COM_BLT_BOOM);
    target(400);
    arm(2, 9);
    stage.step(60);
    expect(blasts).toHaveLength(9);
    arm(0);
    arm(1);
    stage.step(Math.ceil(gameMgr.heroList[2].attackSpeed * 60));
    expect(blasts).toHaveLength(18);
  });

  test("hurts one enemy with each bomb if a server's table gives it no splash", async () => {
    const noSplash = { damageDispatch: 0, dispatchWidth: 0, dispatchHeight: 0 };
    const { stage } = await shootingRange({ before: served(noSplash) });
    const targets = [target(400), target(420)];
    arm(2);
    stage.step(60);
    expect(targets.flatMap(({ hits }) => hits)).toEqual([gameMgr.heroList[2].damage]);
  });
});

test('a beam gives its whole attack to all along its line, and its picture goes back to the pool', async () => {
  const { stage } = await shootingRange({ era: 6 });
  const inLine = [target(300, { row: 2 }), target(330, { row: 2 })];
  const aside = target(700, { row: 0 });
  arm(2);
  stage.step(1);
  expect([...inLine, aside].map(({ hits }) => sum(hits) / gameMgr.heroList[2].damage)).toEqual([1, 1, 0]);
  expect(bullets()).toHaveLength(1);
  stage.step(30);
  expect(bullets()).toHaveLength(0);
});

test('a beam from the top floor reaches the front lane at the end of its range', async () => {
  const { stage } = await shootingRange({ era: 6 });
  arm(0);
  arm(1);
  arm(2);
  stage.step(30);
  const { hits } = target(gameMgr.heroList[2].attackRange, { row: 0 });
  stage.step(1);
  expect(hits).toEqual([gameMgr.heroList[2].damage]);
});

test.each([1, 2])(
  'each of %i beams strikes everybody once, also when a victim breaks a piece in return',
  async (pieces) => {
    const { stage } = await shootingRange({ era: 6 });
    const weak = target(300, { row: 2, hp: 0.01 });
    const [avenger, ...others] = [310, 320, 330].map((ahead) => target(ahead, { row: 2 }));
    const { enemy, hits } = avenger;
    const { attacked } = enemy;
    enemy.attacked = (...hit) => {
      const isHurt = attacked(...hit);
      if (hits.length === 1) car(2).attacked(1e9);
      return isHurt;
    };
    arm(2, pieces);
    stage.step(1);
    expect([weak, avenger, ...others].map((it) => it.hits.length)).toEqual([1, pieces, pieces, pieces]);
  },
);

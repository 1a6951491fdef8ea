import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { instantiate, PIXELS_PER_UNIT, type Point, RigidBody, view } from '#engine';
import { shown } from '../../../testing/screen';
import { GameConfig } from '../../QoC/GameConfig';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { UserEvent } from '../../QoC/UserData';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { BATTLE_BUNDLE, EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { LANES, laneSelector } from '../core/lanes';
import { layerMgr } from '../core/LayerHelper';
import { PoolKey } from '../core/poolKeys';
import { arm, heard, part, shootingRange, target } from '../testing/shootingRange';
import { WaveSpawner } from '../waves/WaveSpawner';
import { BaseEnemyBullet } from './BaseEnemyBullet';
import { EnemyHouse } from './EnemyHouse';
import { enemyPrefabs } from './enemyPrefabs';
import { EnmeyBoss } from './EnmeyBoss';
import { EnmeyBox } from './EnmeyBox';
import { JumperCtl } from './JumperCtl';
import { fitPowerToCrowd, jumpChance } from './jumpRules';
import { LaneEnemy } from './LaneEnemy';

const [FIGHTER, SHOOTER] = [1, 2];
const FRONT = 25;

/** Puts a real enemy on the road; x is measured from the centre of the screen. */
function send(id: number, x: number, row = 1, changes: Partial<EnemyInfo> = {}): LaneEnemy {
  const enemy = gameNodePool.take(PoolKey.enemy(id), LaneEnemy)!;
  enemy.node.parent = part(WaveSpawner).lanes[row];
  enemy.init({ ...GameConfig.getEnemyInfo(id)!, hp: 100, ...changes }, x, 0, FRONT, laneSelector(row));
  gameMgr.addEnemy(enemy);
  return enemy;
}

const speedOf = (enemy: LaneEnemy) => enemy.node.requireComponent(RigidBody).linearVelocity.x * PIXELS_PER_UNIT;
/** Spies on the hits on the three weapon cars and the hero car, which then take no damage. */
const watchCars = () => [...layerMgr.cars, layerMgr.heroCar].map((car) => vi.spyOn(car, 'attacked').mockReturnValue());
const wereHit = (cars: ReturnType<typeof watchCars>) => cars.map((car) => car.mock.calls.length > 0);

afterEach(() => vi.restoreAllMocks());

describe('fighters', () => {
  it.each([0, 1, 2])('in lane %i are held at the convoy, slow it down, and let it go when they die', async (row) => {
    const { stage } = await shootingRange();
    gameMgr.blockNum = 0;
    const cars = watchCars();
    const enemy = send(FIGHTER, 200, row);
    stage.step(240);
    expect(enemy.node.x).toBeGreaterThan(-40);
    expect([gameMgr.blockNum, gameMgr.runSpeed]).toEqual([1, 15]);
    expect(cars[3]).toHaveBeenCalledWith(GameConfig.getEnemyInfo(FIGHTER)!.damage);
    enemy.attacked(100);
    stage.step(10);
    expect([gameMgr.blockNum, gameMgr.runSpeed]).toEqual([0, 20]);
  });

  it('walk as fast on a phone that shows 15 frames a second', async () => {
    const { stage } = await shootingRange();
    const { node } = send(FIGHTER, 900);
    const walk = (frames: number, dt: number) => {
      const { x } = node;
      stage.step(frames, dt);
      return x - node.x;
    };
    const way = walk(60, 1 / 60);
    expect(way).toBeGreaterThan(100);
    expect(walk(15, 1 / 15)).toBeCloseTo(way, 0);
  });

  it('get on as fast at 10 frames a second as at 60 when the crowd holds them up', async () => {
    const { stage } = await shootingRange();
    const ways = [60, 10].map((rate) => {
      const enemy = send(FIGHTER, 600, 1, { runSpeed: [100, 100] });
      enemy.getRigidBody().linearDamping = 30;
      stage.step(2 * rate, 1 / rate);
      const way = 600 - enemy.node.x;
      gameMgr.removeEnemy(enemy);
      enemy.enemyClear();
      return way;
    });
    expect(ways[1] / ways[0], ways.join()).toBeCloseTo(1, 1);
  });

  it('strike the lowest car that is left, never the hero behind it', async () => {
    const { stage } = await shootingRange();
    arm(1);
    arm(2);
    const cars = watchCars();
    send(FIGHTER, 0, 0);
    stage.step(300);
    expect(wereHit(cars)).toEqual([false, true, false, false]);
  });

  it('pile up until they reach the upper floors, and the lowest is told so', async () => {
    const { stage } = await shootingRange();
    [0, 1, 2].forEach((slot) => arm(slot));
    const cars = watchCars();
    const crowd = Array.from({ length: 45 }, (_, i) => send(FIGHTER, 400 + 12 * i, i % 3, { hp: 1e9 }));
    gameMgr.node.addComponent(JumperCtl);
    const told = vi.spyOn(LaneEnemy.prototype, 'fackBack');
    stage.step(900);
    expect(told).toHaveBeenCalled();
    expect(wereHit(cars).slice(0, 2)).toEqual([true, true]);
    expect(cars[3]).not.toHaveBeenCalled();
    for (const { node, row } of crowd) expect(node.y).toBeGreaterThan(LANES[row].y - 5);
  });

  it('leave no block behind when the piece that they break kills them with its last shot', async () => {
    const { stage } = await shootingRange();
    gameMgr.blockNum = 0;
    // One of these attacks falls into the same frame as the first block test.
    for (let frames = 3; frames < 9; frames++) {
      const enemy = send(FIGHTER, -20, 1, { attackSpeed: frames / 60 });
      vi.spyOn(layerMgr.heroCar, 'attacked').mockImplementation(() => void enemy.attacked(100));
      stage.step(15);
      expect([enemy.isAlive(), enemy.getCurSpineActName(), gameMgr.blockNum]).toEqual([false, 'siwang', 0]);
    }
  });

  it('storm over the wreck after a loss, and stand after a win', async () => {
    for (const [end, speed] of [
      ['gameFail', -560],
      ['gameWin', 0],
    ] as const) {
      const { stage } = await shootingRange();
      const enemy = send(FIGHTER, 700);
      gameMgr[end]();
      stage.step();
      expect(speedOf(enemy)).toBeCloseTo(speed, -2);
    }
  });

  it.each([
    { distance: 0, crowd: 10, row: 0, chance: 0.12, power: 0.8 },
    { distance: 300, crowd: 20, row: 2, chance: 0.6 * (0.2 + 300 / 630), power: 3 },
    { distance: 600, crowd: 30, row: 2, chance: 0.6 * (0.2 + 600 / 630), power: 5.1 },
    { distance: 630, crowd: 14, row: 1, chance: 0, power: 3 },
  ])('at $distance in a crowd of $crowd jump with the power $power', ({ distance, crowd, row, chance, power }) => {
    expect(jumpChance(distance, 550, 0)).toBeCloseTo(chance);
    expect(fitPowerToCrowd(distance / 100, crowd, row, 1.4)).toBeCloseTo(power);
  });
});

describe('a death', () => {
  it('is counted and paid once, and the node comes back from the pool as new', async () => {
    const { stage } = await shootingRange();
    const [coins, energy, tasks] = [GameEvent.DROP_COIN, GameEvent.DROP_ENERGY, UserEvent.DAILY_TASK].map((it) =>
      heard(it),
    );
    const enemy = send(FIGHTER, 700);
    enemy.setIsEnegyEnemy(true, 6);
    expect(enemy.attackedByPercent(0.5)).toBe(false);
    expect([enemy.hpBar.progress, Boolean(shown('EnegyTag'))]).toEqual([0.5, true]);
    enemy.frozen(60);
    enemy.hitBack(0, 140, 60);
    expect([enemy.attacked(50), enemy.attacked(50)]).toEqual([true, false]);
    expect([gameMgr.killEnemyNum, gameMgr.checkEnemies, shown('EnegyTag')]).toEqual([1, [], undefined]);
    expect(coins).toEqual([[enemy.node.position, GameConfig.getEnemyInfo(FIGHTER)!.income]]);
    expect(energy).toEqual([[{ position: enemy.node.position, value: 6 }]]);
    expect(tasks).toHaveLength(2);

    stage.step(90);
    expect(send(FIGHTER, 900)).toBe(enemy);
    stage.step(60);
    expect(enemy.node.x).toBeCloseTo(760, 0);
    expect([enemy.hpBar.node.active, enemy.spAnim.timeScale, enemy.spAnim.color.a]).toEqual([false, 1, 255]);
  });
});

describe('skills on an enemy', () => {
  it('a second freeze only makes the first last longer, and a push waits for the thaw', async () => {
    const { stage } = await shootingRange();
    const cars = watchCars();
    const enemy = send(FIGHTER, 0);
    enemy.frozen(1);
    stage.step(30);
    enemy.frozen(2);
    enemy.hitBack(0, 140, 1);
    stage.step(115);
    expect([Math.round(enemy.node.x) + 0, enemy.spAnim.timeScale, wereHit(cars)[3]]).toEqual([0, 0, false]);
    stage.step(60);
    expect(enemy.spAnim.timeScale).toBe(1);
    expect(enemy.node.x).toBeGreaterThan(200);
    expect(enemy.node.x).toBeLessThan(375);
  });

  it('an electric shock is followed by a walk that goes on', async () => {
    const { stage } = await shootingRange();
    const enemy = send(FIGHTER, 1500);
    enemy.attacked(1, false, 13);
    expect(enemy.spAnim.current).toBe('Affected_dianji');
    stage.step(120);
    expect(enemy.spAnim.currentEntry).toMatchObject({ name: expect.stringMatching(/^zou/), loop: true });
  });
});

describe('shooters', () => {
  it('halt in range and hit the first car that lives', async () => {
    const { stage } = await shootingRange();
    arm(2);
    const cars = watchCars();
    const enemy = send(SHOOTER, 400, 0, { attackSpeed: 0.5, attackRange: 350, damage: 7, hp: 1e9 });
    stage.step(300);
    expect(enemy.node.x).toBeGreaterThan(100);
    expect(speedOf(enemy)).toBeCloseTo(0);
    expect(wereHit(cars)).toEqual([false, false, true, false]);
    expect(cars[2]).toHaveBeenLastCalledWith(7);
  });

  it('come no nearer than the stop wall, where striking weapons reach them', async () => {
    const { stage } = await shootingRange();
    const enemy = send(SHOOTER, 100, 1, { attackRange: 0, hp: 1 });
    stage.step(300);
    expect(enemy.node.x).toBeGreaterThan(0);
    // If the shooter were blown away, it would block the convoy from out of range for ever.
    enemy.hitBack(0, 140, 1);
    stage.step(90);
    arm(0);
    stage.step(120);
    expect(enemy.isAlive()).toBe(false);
  });

  it('stay at the stop wall if the road carries them there in ice, whatever has pushed them', async () => {
    const { stage } = await shootingRange();
    gameMgr.blockNum = 0;
    const enemy = send(SHOOTER, 40, 1, { attackRange: 0, hp: 1e9 });
    const ahead = enemy.offxFromSelfRoot();
    enemy.frozen(4);
    enemy.hitBack(0, 140, 1);
    stage.step(6 * 60);
    expect(enemy.offxFromSelfRoot()).toBeLessThan(ahead);
  });

  it.each([10, 60])(
    'are pushed along by the convoy in its last run, also in ice (%i frames a second)',
    async (rate) => {
      const { stage } = await shootingRange();
      gameMgr.blockNum = 0;
      const convoy = gameMgr.getLayer(EBattleLayer.LayerSelf);
      const enemy = send(SHOOTER, 100, 1, { attackRange: 0, hp: 1e9 });
      stage.step(300);
      const ahead = enemy.offxFromSelfRoot();
      gameMgr.lastRun = true;
      for (const thaw of [0, 2]) {
        const from = convoy.x;
        if (thaw) enemy.frozen(thaw);
        stage.step(2 * rate, 1 / rate);
        expect(convoy.x - from).toBeGreaterThan(30);
        expect(enemy.offxFromSelfRoot()).toBeCloseTo(ahead, -1);
      }
    },
  );
});

describe('who stands on the road', () => {
  it('keeps his place among his neighbours while their heights tremble', async () => {
    const { stage } = await shootingRange();
    const [back, front] = [target(200), target(220)].map(({ enemy }) => enemy.node);
    front.y = back.y + 0.003;
    part(WaveSpawner).admitEnemies();
    stage.step(40);
    expect(front.siblingIndex).toBeGreaterThan(back.siblingIndex);
  });

  it.each([
    ['frozen', (enemy: LaneEnemy) => enemy.frozen(100)],
    ['shooting', () => {}],
  ])('%s, drifts neither in fast play nor in the last run', async (_, hold) => {
    const { stage } = await shootingRange();
    gameMgr.blockNum = 0;
    const fortress = part(EnemyHouse).node;
    const enemy = send(SHOOTER, 300, 1, { attackRange: 600, attackSpeed: 0.5, hp: 1e9 });
    vi.spyOn(layerMgr.heroCar, 'attacked').mockReturnValue();
    stage.step(60);
    hold(enemy);
    const place = enemy.node.x - fortress.x;
    const places = [{ speed: 1 }, { speed: 2 }, { speed: 1, lastRun: true }].map(({ speed, lastRun = false }) => {
      gameMgr.gameSpeedTime = speed > 1 ? 100 : 0;
      gameMgr.lastRun = lastRun;
      stage.step(60);
      return enemy.node.x - fortress.x;
    });
    for (const later of places) expect(later, places.join()).toBeCloseTo(place, -1);
  });
});

describe('a shooter’s bullet', () => {
  it.each([10, 30])('strikes the convoy where it meets it, in fast play at %i frames a second too', async (rate) => {
    const { stage } = await shootingRange();
    gameMgr.gameSpeedTime = 100;
    const hits = [60, rate].map((frames) => {
      const bullet = gameNodePool.take(PoolKey.enemyBullet(SHOOTER), BaseEnemyBullet)!;
      const onHit = vi.fn<(wPos: Point) => void>();
      gameMgr.getLayer(EBattleLayer.LayerEnemyBullet).addChild(bullet.node).setPosition(500, 0);
      bullet.reuse();
      bullet.fire(gameMgr.getLayer(EBattleLayer.LayerSelf), 5, false, 350, 0, onHit);
      stage.step(3 * frames, 1 / frames);
      return onHit.mock.calls[0]?.[0].x;
    });
    expect(Math.abs(hits[1] - hits[0]), hits.join()).toBeLessThan(70);
  });

  it('flies in an arc when asked, and tells where it has hit', async () => {
    const { stage } = await shootingRange();
    const cars = watchCars();
    const bullet = gameNodePool.take(PoolKey.enemyBullet(SHOOTER), BaseEnemyBullet)!;
    const onHit = vi.fn<() => void>();
    gameMgr.getLayer(EBattleLayer.LayerEnemyBullet).addChild(bullet.node).setPosition(400, 0);
    bullet.setBulletAttWay(1);
    bullet.fire({ x: -200, y: 0 }, 5, false, 600, 180, onHit);
    stage.step(15);
    expect(bullet.node.y).toBeGreaterThan(40);
    stage.step(45);
    expect([cars[3].mock.calls, onHit.mock.calls.length, bullet.node.parent]).toEqual([[[5]], 1, null]);
  });
});

describe('the boss', () => {
  it('drops in with a shake, stops the convoy alone, feels skills, and pays without counting as a kill', async () => {
    const { stage } = await shootingRange();
    const [shakes, coins] = [heard(GameEvent.SHAKE), heard(GameEvent.DROP_COIN)];
    gameMgr.blockNum = 0;
    const cars = watchCars();
    part(WaveSpawner).onBossDue();
    await stage.until(() => shown('EnemyBoss2'));
    const boss = part(EnmeyBoss);
    expect(boss.node.y).toBeGreaterThan(200);
    // The shock replaces the animation of the drop, but does not soften the landing.
    boss.attacked(0, false, 13);
    expect([boss.getCurSpineActName(), shakes]).toEqual(['Affected_dianji', []]);
    await stage.until(() => shakes.length > 0, 0.9);
    await stage.until(() => wereHit(cars)[3] && gameMgr.runSpeed === 0);
    expect(gameMgr.blockNum).toBe(50);

    expect(boss.attackedByPercent(0.5)).toBe(false);
    expect(boss.hpBar.progress).toBe(0.5);
    expect(boss.attackedByPercent(0.5)).toBe(true);
    expect([gameMgr.blockNum, gameMgr.killEnemyNum]).toEqual([0, 0]);
    expect(coins).toEqual([[boss.node.position, gameMgr.battleInfo!.coinReward, 30]]);
    stage.step(130);
    expect(boss.isValid).toBe(false);
  });

  it('lands no further from the convoy on a wide screen than on a phone', async () => {
    onTestFinished(() => view.setScreen(750, 1334));
    view.setScreen(1779, 1334);
    const { stage } = await shootingRange();
    part(WaveSpawner).onBossDue();
    await stage.until(() => shown('EnemyBoss2'));
    const convoy = gameMgr.getLayer(EBattleLayer.LayerSelf);
    expect(part(EnmeyBoss).node.x - convoy.x + convoy.width / 2).toBeCloseTo(600, -1);
  });

  it('as a box monster never jumps, hurts all the same, and shows one coin', async () => {
    const { stage } = await shootingRange();
    const [shakes, coins] = [heard(GameEvent.SHAKE), heard(GameEvent.DROP_COIN)];
    const cars = watchCars();
    const prefab = await ResUtil.loadAsset({ bundleName: BATTLE_BUNDLE, path: 'entity/EnemyBox' });
    const box = part(WaveSpawner).lanes[1].addChild(instantiate(prefab)).requireComponent(EnmeyBox);
    box.init(GameConfig.getDungeonBossInfo(0)!, 225, 0, FRONT);
    box.doJumpDown();
    stage.step(600);
    expect([shakes.length, box.getCurSpineActName(), wereHit(cars)[3]]).toEqual([1, 'idle', true]);
    box.attackedByPercent(1);
    expect(coins).toEqual([[box.node.position, gameMgr.battleInfo!.coinReward, 1]]);
  });

  it('can not be made without its figure: a newer boss of a server would fight unseen', async () => {
    await shootingRange();
    const newer = { ...GameConfig.getDungeonBossInfo(2)!, id: 99 };
    vi.spyOn(GameConfig, 'boss', 'get').mockReturnValue([newer]);
    expect(enemyPrefabs()[`entity/${PoolKey.boss(99)}`]).toThrow('There is no figure');
  });
});

describe('the fortress', () => {
  it('shows its whole number from the moment when a third of it is in view', async () => {
    await shootingRange();
    const house = part(EnemyHouse);
    const numberAt = (x: number) => (house.setHousePosition(x, house.node.y), house.readout.worldX);
    const third = view.width / 2 + house.node.width / 6;
    for (let x = third; x >= house.stopLine; x -= 10) expect(numberAt(x)).toBeLessThanOrEqual(view.width - 100);
    const overTheHouse = numberAt(house.stopLine) - house.node.worldX;
    expect(numberAt(2000) - house.node.worldX).toBe(overTheHouse);
  });
});

import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { director, type Point, RigidBody, Sprite, type Vec2, view } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { MODES_OPEN } from '../../../testing/modeRecord';
import { doesNothing, startMode } from '../../../testing/playMode';
import { find, shown, texts } from '../../../testing/screen';
import { EBattleLayer, GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { layerMgr } from '../../kv_battle/core/LayerHelper';
import type { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { heard, part } from '../../kv_battle/testing/shootingRange';
import { WaveSpawner } from '../../kv_battle/waves/WaveSpawner';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';
import type { DfGameInfo } from '../../QoC/rows/modeRows';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { SHELL, SHELL_BLAST } from '../shared/cannon/CannonShell';
import { BaseSensor } from '../shared/gates/BaseSensor';
import { getDfScoreName } from '../shared/streak/grades';
import { CannonHand } from '../shared/testing/CannonHand';
import { BaseBltPhy, SHELL_KEY } from './BaseBltPhy';
import { DEFENSE, DEFENSE_BOARDS } from './boards';
import { DefenseShooter } from './DefenseShooter';
import { DfRoleWeapon } from './DfRoleWeapon';
import { playDefense } from './testing/playDefense';

const { stage } = await bootWar();
const middle = () => ({ x: view.width / 2, y: view.height / 2 });
const shells = () => director.root.getComponentsInChildren(BaseBltPhy);
const gates = () => director.root.getComponentsInChildren(BaseSensor);
const wall = () => layerMgr.heroCar;

/** A level with no waves and a silent wall gun. Its enemy total is 1000 unless the test changes it. */
async function quietLevel(level = 1, changes: Partial<DfGameInfo> = {}) {
  const { dfGame } = GameConfig;
  const quiet = { initRule: [], hp: 1000, roleHp: 20, ...changes };
  Object.assign(GameConfig, { dfGame: dfGame.map((row) => ({ ...row, ...quiet })) });
  onTestFinished(() => void Object.assign(GameConfig, { dfGame }));
  const visit = await startMode(MINI_MODES.defense, { level });
  gameMgr.enemySum = 1000;
  part(DfRoleWeapon).enabled = false;
  await stage.until(() => gameMgr.gameInit);
  return visit;
}

/** An enemy on the middle lane that is a target at once. It stays at `x` unless it `walks`. */
function enemyAt(x: number, walks = false): LaneEnemy {
  const enemy = part(WaveSpawner)._createEnemy(1, 0, true)!;
  enemy.node.x = x;
  enemy.getRigidBody().type = walks ? 'dynamic' : 'static';
  stage.step(31);
  return enemy;
}

/** A shell at a position measured from the middle of the screen. */
function dropShell({ x, y }: Point, fired = true, velocity: Point = { x: 0, y: -6 }): BaseBltPhy {
  const shell = gameNodePool.take(SHELL_KEY, BaseBltPhy)!;
  gameMgr
    .getLayer(EBattleLayer.LayerRoleBullet)
    .addChild(shell.node)
    .setWorldPosition(middle().x + x, middle().y + y);
  shell.body.linearVelocity = velocity;
  shell.setPhyExParams(fired);
  return shell;
}

function shoot(angle: number, power: number): void {
  const hand = new CannonHand(part(DefenseShooter));
  hand.hold(angle, power);
  while (!hand.releaseWhenCharged()) stage.step();
}

describe('a whole level', () => {
  test('is won by a keen player, who is paid once and goes on to the next', async () => {
    const game = await playDefense(1, 'keen', { seed: 1 });
    expect(game).toMatchObject({ won: true, byHouse: false });
    expect(texts('DfResultPopup')).toEqual(
      expect.arrayContaining([
        `奖励: +${GameConfig.getDfGameInfo(1)!.rewardNum}`,
        `最高击杀：${game.bestStreak}`,
        '下一关',
      ]),
    );
    expect([userData.curDfGameLevel, userData.getDfLevelCount(1)]).toEqual([2, 1]);
    expect(texts('killProLb')).toEqual(['防守进度: 100.00%']);
  });

  test('is no harder in a late chaos universe: the wall and its gun are the same there', async () => {
    const record = { ...MODES_OPEN, timeline: 130 };
    expect(await playDefense(1, 'keen', { seed: 1, record })).toMatchObject({ won: true });
  });

  test('is lost by a player who does nothing', async () => {
    expect(await playDefense(1, 'idle', { seed: 1 })).toMatchObject({ won: false });
    expect([shown('myWall'), userData.curDfGameLevel]).toEqual([undefined, 1]);
  });

  test('every row has its board, only fighters, and its horde on the row that the warning announces', () => {
    expect(GameConfig.dfGame).toHaveLength(DEFENSE_BOARDS.length);
    for (const { initRule, levelEnemy, timeline } of GameConfig.dfGame) {
      const horde = initRule[GameConfig.getBattleInfo(levelEnemy, timeline)!.round - 1];
      expect(horde[1]).toBe(Math.max(...initRule.map(([, count]) => count)));
      expect(initRule.filter(([id]) => GameConfig.getEnemyInfo(id)?.type === 2)).toEqual([]);
    }
  });
});

test('in landscape too, no stray shot wins by a house that nobody sees', async () => {
  onTestFinished(() => view.setScreen(750, 1334));
  view.setScreen(2887, 1334);
  await quietLevel();
  const house = gameMgr.getLayer(EBattleLayer.LayerEnemyBoss);
  const isTarget = (x: number) => ((house.x = x), gameMgr.getAllVisibleEnemies(true).length > 0);
  expect([isTarget(2000), isTarget(610), isTarget(590)]).toEqual([false, false, true]);
});

test('a phone that is turned for a moment leaves the house where it was', async () => {
  await quietLevel();
  onTestFinished(() => view.setScreen(750, 1334));
  const house = find('enemyHouse');
  const x = (house.x = 1000);
  view.setScreen(2887, 1334);
  stage.step(20);
  view.setScreen(750, 1334);
  stage.step(20);
  expect([x - house.x < 20, gameMgr.lastRun]).toEqual([true, false]);
});

describe('the cannon', () => {
  test.each([
    [40, 75],
    [75, 50],
    [-15, 30],
  ])('at %i° and power %i its shell flies through the dots', async (angle, power) => {
    await quietLevel();
    const { lineGraphics } = part(DefenseShooter);
    let dots: Vec2[] = [];
    vi.spyOn(lineGraphics, 'fillCircle').mockImplementation(
      (x, y) => (dots.push(lineGraphics.node.toWorld({ x, y })), lineGraphics),
    );
    const hand = new CannonHand(part(DefenseShooter));
    hand.hold(angle, power);
    while (!hand.releaseWhenCharged()) {
      dots = [];
      stage.step();
    }
    const [shell] = shells();
    const path = Array.from({ length: 32 }, () => (stage.step(), shell.node.worldPosition));
    expect(dots.length).toBeGreaterThan(5);
    for (const dot of dots) expect(Math.min(...path.map((it) => it.distanceTo(dot)))).toBeLessThan(SHELL.radius);
  });

  test('a tap without a drag shoots where the barrel points', async () => {
    await quietLevel();
    stage.tap(middle());
    expect(shells()[0].body.linearVelocity.angle).toBeCloseTo(DEFENSE.restAngle);
  });

  test('its power swings between the bounds, and is back at the lowest after a shot', async () => {
    await quietLevel(1, { chargingSpeed: 60 });
    const cannon = part(DefenseShooter);
    director.input.start(middle());
    const powers = [30, 31, 30, 31, 30].map((frames) => (stage.step(frames), Math.round(cannon.power / 5) * 5));
    director.input.end(middle());
    expect([...powers, cannon.power, cannon.powBar.progress]).toEqual([45, 75, 45, 15, 45, 15, 0.2]);
  });

  test('cools down: a release is refused but keeps the hold, and letting go outside the board fires', async () => {
    await quietLevel(1, { ammo: 2, fireCooldown: 1 });
    const cannon = part(DefenseShooter);
    stage.tap(middle());
    // A server answer corrects the clock.
    TimeUtil.updateServerTime(TimeUtil.getTime() - 5000);
    stage.tap(middle());
    await stage.run(0.5);
    expect([texts(), cannon.cdBar.progress, cannon.power]).toEqual([
      expect.arrayContaining(['冷却中...', '炮弹数量:1']),
      expect.closeTo(0.5, 1),
      15,
    ]);
    director.input.start(middle());
    director.input.end({ x: -1000, y: 0 });
    stage.tap(middle());
    await stage.run(1.5);
    expect([cannon.getBombNum(), cannon.cdBar.node.active, cannon.power > 20]).toEqual([0, false, true]);
    stage.tap(middle());
    await stage.run(0.1);
    expect([texts(), cannon.cdBar.node.active]).toEqual([expect.arrayContaining(['炮弹数量不足', '炮弹数量:0']), true]);
  });

  test('another finger does not end a hold; a call drops the aim, and the next hold charges anew', async () => {
    await quietLevel(1, { ammo: 2 });
    const cannon = part(DefenseShooter);
    director.input.start(middle());
    stage.step(60);
    expect([director.input.giveWay(), cannon.power > 40]).toEqual([false, true]);
    director.input.cancel();
    await stage.run(1);
    expect([shells(), cannon.getBombNum(), cannon.power]).toEqual([[], 2, 15]);
  });
});

describe('gates', () => {
  test('one of factor 5 makes five slower copies, once', async () => {
    await quietLevel();
    dropShell({ x: 50, y: 170 }, true, { x: 1, y: -6 });
    stage.step(20);
    expect(shells().map(({ body }) => body.linearVelocity.x)).toEqual(
      [1, 0.6, 0.68, 0.76, 0.84, 0.92].map((share) => expect.closeTo(share)),
    );
  });

  test.each([
    [2, 6],
    [3, 1],
  ])('a shell that has met %i gates becomes %i at the next', async (met, count) => {
    await quietLevel();
    dropShell({ x: 50, y: 170 }).addEffectNames(['a', 'b', 'c'].slice(0, met));
    stage.step(20);
    expect(shells()).toHaveLength(count);
  });

  test('a number keeps clear of the posts', async () => {
    await quietLevel(3);
    for (const { descLb, leftNode, rigthNode } of gates()) {
      const letters = Math.min(descLb.textWidth, descLb.node.width) + 2 * descLb.outline;
      const between = rigthNode.x - leftNode.x - leftNode.width;
      expect(letters, descLb.text).toBeLessThan(between);
    }
  });

  test('the red one slides to and fro, eats its count without a blast, and goes', async () => {
    await quietLevel(1, { redObstacle: 2 });
    const red = gates().find((gate) => gate.funcTag === 2)!;
    const blasts = heard(GameEvent.BATTLE_THROW_BOOM);
    const start = red.node.x;
    stage.step(60 * 12.5);
    expect(red.node.x).toBeCloseTo(300 - start, 0);
    const feed = () => dropShell(red.node.worldPosition.subtract(middle()));
    feed();
    stage.step(2);
    expect(red.descLb.text).toBe('-1');
    feed();
    feed();
    stage.step(2);
    expect([red.isValid, shells(), blasts]).toEqual([false, [], []]);
  });

  test('one on a one-way trip goes when it arrives', async () => {
    await quietLevel();
    const [gate] = gates();
    const trip = { beginPos: { x: 0, y: 0 }, endPos: { x: 30, y: 40 }, speed: 50, autoRm: true };
    gate.init({ funcTag: 7, exParams: 1, width: 120, ...trip });
    stage.step(30);
    expect([gate.descLb.text, gate.rigthNode.x, Math.round(gate.node.y)]).toEqual(['???', 60, 20]);
    stage.step(32);
    expect(gate.isValid).toBe(false);
  });
});

describe('blasts', () => {
  test('take their share from those in reach, and quick kills form a streak', async () => {
    await quietLevel(1, { fireDamage: 0.5 });
    const near = Array.from({ length: 12 }, (_, index) => enemyAt(200 + index));
    const far = enemyAt(0);
    const streaks = heard(GameEvent.KILL_ENEMY);
    for (const alive of [12, 0]) {
      const shell = dropShell({ x: 300, y: -300 });
      await stage.until(() => !shell.isValid, 1);
      stage.step(1);
      expect(near.filter((enemy) => enemy.isAlive())).toHaveLength(alive);
    }
    stage.step(26);
    expect(streaks.slice(-2)).toEqual([false, true].map((lastKill) => [{ killNum: 11, lastKill }]));
    expect([far.hpBar.node.active, gameMgr.dfMaxKill, texts('killLabel'), texts('killProLb')]).toEqual([
      false,
      11,
      ['击杀:11'],
      ['防守进度: 1.20%'],
    ]);
  });

  test('a streak whose report is late still gets it when the next kill opens a new one', async () => {
    await quietLevel(1);
    const streaks = heard(GameEvent.KILL_ENEMY);
    const [front, , , back] = [300, 301, 302, 0].map((x) => enemyAt(x));
    const start = TimeUtil.runningTime;
    const clock = vi.spyOn(TimeUtil, 'runningTime', 'get');
    onTestFinished(() => clock.mockRestore());
    for (const [enemy, delay] of [
      [front, 0],
      [back, 500],
    ] as const) {
      clock.mockReturnValue(start + delay);
      const blast = { id: SHELL_BLAST, wPos: enemy.node.worldPosition, range: 110, pow: 2, dmg: 1 };
      EventManager.instance.emit(GameEvent.BATTLE_THROW_BOOM, blast);
      stage.step(2);
    }
    stage.step(30);
    expect(streaks.flat()).toEqual([
      { killNum: 1, lastKill: false },
      { killNum: 2, lastKill: false },
      { killNum: 2, lastKill: true },
    ]);
  });

  test('a streak has its grade', () => {
    const grades = [0, 20, 21, 49, 50, 80, 100, 149, 150].map(getDfScoreName);
    expect(grades.join(' ')).toBe('c c b b a s s2 s2 s3');
  });
});

describe('the wall', () => {
  test('is hurt by the fired shell that falls on it; a copy rolls off and bursts on the road', async () => {
    await quietLevel(1, { doorDamage: 0.0501 });
    const blasts = heard(GameEvent.BATTLE_THROW_BOOM);
    shoot(88, 20);
    await stage.until(() => shells().length === 0, 4);
    expect([texts('myWall'), blasts]).toEqual([['949'], []]);
    dropShell({ x: -300, y: 0 }, false);
    await stage.until(() => shells().length === 0, 4);
    expect([texts('myWall'), blasts.length]).toEqual([['949'], 1]);
  });

  test.each([
    [-1, false],
    [89, true],
    [91, false],
  ])('an enemy %i px before it strikes: %s', async (before, strikes) => {
    await quietLevel();
    enemyAt(DEFENSE.wallX + before);
    stage.step(90);
    expect(wall().hpBar.progress < 1).toBe(strikes);
  });

  test('looks damaged below half, and falls after the physics step', async () => {
    const visit = await quietLevel(3);
    const picture = find('myWall').requireComponent(Sprite);
    const frames = [400, 200, 400].map((damage) => (wall().attacked(damage), picture.frame));
    expect([frames, gameMgr.isEnd, shown('army2') && !shown('army3')]).toEqual([
      ['defense/wall0', 'defense/wall1', 'defense/wall1'],
      false,
      true,
    ]);
    expect(await visit.finish(doesNothing, 1)).toMatchObject({ isWin: false });
    expect(
      find('Road')
        .getComponentsInChildren(RigidBody)
        .filter((it) => it.node.name.includes('攀爬墙') && it.node.active),
    ).toEqual([]);
  });

  test('that falls after the last kill does not turn the win into a loss', async () => {
    await quietLevel();
    const ends = heard(GameEvent.GAME_END);
    gameMgr.killEnemyNum = gameMgr.enemySum;
    wall().attacked(1e6);
    stage.step(2);
    expect(ends).toEqual([[true]]);
  });

  test.each([
    ['wins the level', 2, true, 750],
    ['loses it, if he is one too many', 1, false, 750],
    ['loses it as soon in landscape', 1, false, 2887],
  ])('the last enemy who escapes %s', async (_, roleHp, isWin, screenWidth) => {
    onTestFinished(() => view.setScreen(750, 1334));
    view.setScreen(screenWidth, 1334);
    const visit = await quietLevel(1, { roleHp });
    gameMgr.enemySum = 1;
    enemyAt(-700, true);
    expect(await visit.finish(doesNothing, 3)).toMatchObject({ isWin, killEnemyNum: 0 });
    expect([gameMgr.checkEnemies, texts('escapes'), texts().includes('已有1只僵尸冲破防守')]).toEqual([
      [],
      [String(roleHp - 1)],
      !isWin,
    ]);
  });

  test('its gun kills with one hit, as far as 550 px', async () => {
    await quietLevel();
    const gun = part(DfRoleWeapon);
    const reach = gun.node.worldX - middle().x + 550;
    const [within, beyond] = [enemyAt(reach - 5), enemyAt(reach + 250)];
    gun.enabled = true;
    await stage.until(() => !within.isAlive(), 3);
    stage.step(120);
    expect([gameMgr.killEnemyNum, beyond.isAlive()]).toEqual([1, true]);
  });
});

// The water cannon, its balls, and what they do to swimmers and organs.
import { describe, expect, test, vi } from 'vitest';
import { director, type Point, Vec2 } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { find, shown, texts } from '../../../testing/screen';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { heard } from '../../kv_battle/testing/shootingRange';
import type { WaterOrganInfo } from '../../QoC/rows/modeRows';
import { BASIN } from './boards';
import { OrganKind } from './poolKeys';
import { balls, endRounds, ownLevel, throwBall } from './testing/ownLevel';
import { aimPoint, cannon, fire, organs, swimmers } from './testing/players';
import { SLIDE } from './WaterShooter';

const { stage } = await bootWar();
const { COPY, COPY_AND_BOUNCE, BOUNCE, EAT, BUFF, BOSS } = OrganKind;
/** A point below the organs of `organsAbove`. */
const UNDER = { x: 361, y: 500 };

const headings = () => balls().map(({ body }) => Math.round(body.linearVelocity.angle));
const untilRoundEnds = () => stage.until(() => !cannon()._Rounding, 10);

/** Places the organs above each other, the first at y 600. */
async function organsAbove(...rows: Partial<WaterOrganInfo>[]) {
  await ownLevel({ organs: rows });
  organs().forEach(({ node }, index) => (node.y = 600 + 80 * index));
}

/** Holds the finger at that angle, and returns the dots of the aim line. */
function aimLine(angle: number): Vec2[] {
  const { lineGraphics } = cannon();
  director.input.start(aimPoint(0));
  director.input.move(aimPoint(angle));
  const circles = vi.spyOn(lineGraphics, 'fillCircle').mockClear();
  stage.step();
  return circles.mock.calls.map(([x, y]) => lineGraphics.node.toWorld({ x, y }));
}

function distanceToSegment(point: Vec2, from: Point, to: Point): number {
  const way = new Vec2().copy(to).subtract(from);
  const along = ((point.x - from.x) * way.x + (point.y - from.y) * way.y) / (way.length ** 2 || 1);
  return point.distanceTo(way.scale(Math.max(0, Math.min(1, along))).add(from));
}

describe('the cannon', () => {
  test.each([SLIDE.minX, SLIDE.maxX])('from x %i a ball follows the aim line within its width', async (x) => {
    await ownLevel({ burstShots1: 1, cooling: 0 });
    for (let angle = -80; angle <= 80; angle += 8) {
      cannon().node.x = x;
      const dots = aimLine(angle);
      director.input.end(aimPoint(angle));
      const way = [cannon().shooterPos.worldPosition];
      while (balls().length === 0) stage.step();
      for (const [ball] = balls(); way.length < 35; stage.step()) way.push(ball.node.worldPosition);
      const misses = dots.map((dot) => Math.min(...way.slice(1).map((to, i) => distanceToSegment(dot, way[i], to))));
      expect(dots.length, `dots at ${angle}°`).toBeCloseTo(30, -0.5);
      expect(Math.max(...misses), `miss at ${angle}°`).toBeLessThan(2 * BASIN.ballRadius);
      balls()[0].node.y = 0;
      // Wait for the end of the round and the cannon's slide.
      stage.step(90);
    }
  });

  test('a tap without a drag fires straight up; the round refuses a second burst, and ends once', async () => {
    await ownLevel();
    const [ends, restX] = [heard(GameEvent.ROUND_END), cannon().node.x];
    stage.tap({ x: 100, y: 800 });
    stage.step(30);
    expect(headings()).toEqual([90, 90, 90, 90, 90]);
    expect(aimLine(30)).toEqual([]);
    director.input.end(aimPoint(30));
    await stage.run(0.2);
    expect([balls().length, texts(), ends.length]).toEqual([5, expect.arrayContaining(['请等待回合结束...']), 0]);
    await untilRoundEnds();
    await stage.run(2);
    expect([balls().length, ends.length, cannon().node.x === restX]).toEqual([0, 1, false]);
  });

  test('the hint stays after a tap, and goes with the first shot that was aimed, however quickly', async () => {
    await ownLevel({ cooling: 0 });
    stage.tap({ x: 100, y: 800 });
    expect(texts('aimHint')).toEqual(['拖动瞄准，松手发射']);
    await untilRoundEnds();
    await stage.run(2);
    aimLine(30);
    director.input.end(aimPoint(30));
    expect(shown('aimHint')).toBeUndefined();
  });

  test('a cancelled touch fires nothing and leaves the hint, and the gun turns at most 80°', async () => {
    await ownLevel();
    aimLine(89);
    director.input.cancel();
    stage.step(10);
    expect([cannon().turret.angle, balls(), !!shown('cdBar'), !!shown('aimHint')]).toEqual([80, [], true, true]);
  });

  test('extra shots add up, and the second gun brings its own burst and damage', async () => {
    await ownLevel({ level: 2, enemies: ['1,99,3'], organs: [{ type: BUFF }], burstShots2: 7, bulletDamage2: 3 });
    organs().find(({ funcTag }) => funcTag === BUFF)!.node.y = 500;
    cannon().node.x = UNDER.x - BASIN.cannon.x;
    swimmers()[0].node.x = UNDER.x;
    throwBall({ x: UNDER.x, y: 440 });
    stage.step(4);
    expect(texts('boomLb')).toEqual(['连发数量:7']);
    await stage.until(() => balls().length === 0);
    expect([texts('boomLb'), cannon().gunSp.frame, organs()]).toEqual([['连发数量:9'], 'water/gun1', []]);
    fire(stage, 0);
    stage.step(5);
    await untilRoundEnds();
    expect(texts('hpLb')).toEqual([String(99 - 1 - 9 * 3)]);
  });

  test('a round waits for the copies, and ends even if a ball gets stuck', async () => {
    await organsAbove({ type: COPY, num: 3 });
    fire(stage, 0);
    stage.step(40);
    expect(balls()).toHaveLength(15);
    balls().at(-1)!.setSp(0, 0);
    await stage.run(5);
    expect([balls().length, cannon()._Rounding]).toEqual([1, true]);
    await untilRoundEnds();
  });
});

describe('a ball', () => {
  test.each([
    [COPY, 1, [90]],
    [COPY, 2, [90, 95]],
    [COPY, 3, [90, 85, 100]],
    [COPY, 4, [90, 95, 85, 100]],
    [COPY_AND_BOUNCE, 2, [-90, -85]],
    [BOUNCE, 0, [-90]],
    [BUFF, 1, [90]],
    [EAT, 5, []],
  ])('leaves an organ of kind %i and value %i heading %j', async (type, num, expected) => {
    await organsAbove({ type, num });
    throwBall(UNDER);
    stage.step(14);
    expect(headings()).toEqual(expected);
  });

  test('is copied once by an organ, and only by its first three', async () => {
    await organsAbove({ type: BUFF }, { type: BUFF }, { type: COPY, length: 700 }, { type: COPY, length: 700 });
    throwBall(UNDER);
    // Up to the ceiling, and down through the same organs.
    stage.step(80);
    expect(balls()).toHaveLength(2);
  });

  test('hits the boss at every contact, and its copies hit for 1', async () => {
    await ownLevel({ organs: [{ type: COPY }, { type: BOSS, num: 50 }] });
    const [gate, boss] = organs();
    [gate.node.y, boss.node.y] = [600, 1150];
    throwBall(UNDER, undefined, 3);
    stage.step(40);
    expect(texts('plate')).toEqual(['46', '???']);
    throwBall({ x: 361, y: 1290 }, undefined, 10);
    await stage.run(1);
    expect([gameMgr.killEnemyNum, gameMgr.isEnd]).toEqual([1, true]);
  });

  test.each([
    ['hurts 21 times', 60, 21],
    ['still hurts at the first contact after its life', 0.001, 1],
  ])('%s', async (_, destructionTime, hits) => {
    await ownLevel({ enemies: ['1,99,3'], destructionTime });
    const ball = throwBall({ x: 375, y: 1275 }, { x: 0, y: -1 });
    const swimmer = swimmers()[0].node;
    for (let frames = 0; ball.isValid && frames < 600; frames++) {
      stage.step();
      if (!ball.isValid) break;
      // Keeps the ball bouncing between the top of the swimmer and the ceiling.
      swimmer.x = ball.node.x;
      ball.setSp(0, ball.body.linearVelocity.y);
    }
    expect([ball.isValid, texts('hpLb')]).toEqual([false, [String(99 - hits)]]);
  });
});

describe('an organ', () => {
  test('that eats counts down, and goes when it is full', async () => {
    await organsAbove({ type: EAT, num: 2 });
    const left = () => (throwBall(UNDER), stage.step(8), [organs().map(({ descLb }) => descLb!.text), balls().length]);
    expect([left(), left(), left()]).toEqual([
      [['-1'], 0],
      [[], 0],
      [[], 1],
    ]);
  });

  test('takes its size and angle from its row, keeps its text level, and goes with its 14th step', async () => {
    await ownLevel({ organs: [{ length: 0, angle: 30 }] });
    const [{ node, collider, descLb, leftNode }] = organs();
    expect([collider!.node.width, leftNode!.x, node.angle, descLb!.node.worldAngle]).toEqual([160, -80, 30, 0]);
    endRounds(13);
    stage.step();
    expect(node.worldY).toBeCloseTo(415);
    endRounds(1);
    stage.step(20);
    expect([organs(), find('effect').children]).toEqual([[], []]);
  });
});

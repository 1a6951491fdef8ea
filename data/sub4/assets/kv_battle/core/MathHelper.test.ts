import { describe, expect, it } from 'vitest';
import { Vec2 } from '#engine';
import { MathHelper } from './MathHelper';

const rounded = ({ x, y }: Vec2) => [x, y].map((value) => Number(value.toFixed(3)) + 0);

describe('MathHelper', () => {
  it.each([
    [[0, 0], [100, 0], 0.5, true, [50, 50]],
    [[100, 0], [0, 0], 0.5, false, [50, -50]],
    [[0, 0], [0, 100], 0.5, false, [50, 50]],
    [[0, 0], [0, 100], 0.5, true, [-50, 50]],
    [[0, 0], [0, 10], 0.1, false, [10, 5]],
    [[0, 0], [0, 2000], 0.5, false, [400, 1000]],
    [[7, 7], [7, 7], 0.5, false, [7, 7]],
  ])('bends the curve from %j to %j (factor %d, flip %s) round %j', (a, b, factor, flip, point) => {
    expect(rounded(MathHelper.midpointOnLine(new Vec2(...a), new Vec2(...b), factor, flip))).toEqual(point);
  });

  it('lands a lob at the height that it was timed for', () => {
    const time = MathHelper.getTime(800, -200, 0);
    expect(time).toBeCloseTo(0.583, 3);
    expect(MathHelper.getPosy(800, time, 0)).toBeCloseTo(-200);
    expect(MathHelper.getVelocity(time, -200, 0)).toBeCloseTo(800);
  });

  it('times a lob at a target above its reach to its highest point', () => {
    expect(MathHelper.getTime(800, 500, 0)).toBeCloseTo(800 / 3920);
  });

  it('draws no more distinct numbers than the range holds', () => {
    expect(MathHelper.getRandomNums(1, 3, 5).sort((a, b) => a - b)).toEqual([1, 2, 3]);
  });

  it('fans and mirrors directions', () => {
    const angles = (count: number) =>
      MathHelper.getNewVector(new Vec2(1, 0), 15, count).map((v) => Math.round(v.angle));
    expect([0, 3, 4].map(angles)).toEqual([[], [0, 15, -15], [15, -15, 30, -30]]);
    expect(rounded(MathHelper.reflect(new Vec2(1, -1), { x: 0, y: 1 }))).toEqual([1, 1]);
  });
});

import { expect, test } from 'vitest';
import { FrameLimiter } from './FrameLimiter';

test.each([
  [30, 30],
  [60, 60],
  [61, 61],
  [90, 60],
  [120, 60],
  [144, 60],
])('a display of %i Hz that ticks unevenly gives %i updates a second', (hertz, updates) => {
  const limiter = new FrameLimiter();
  const steps = Array.from({ length: hertz * 10 }, (_, i) => limiter.tick((i * 1000) / hertz + Math.sin(i * 7) * 0.5));
  expect(Math.abs(steps.filter(Boolean).length / 10 - updates)).toBeLessThan(0.7);
  expect(steps.reduce((sum, dt) => sum + dt)).toBeCloseTo(10, 1);
});

test('a long frame counts as a tenth of a second, and a wait that was forgotten as one frame', () => {
  const limiter = new FrameLimiter();
  limiter.tick(0);
  expect(limiter.tick(5000)).toBe(0.1);
  limiter.rebase(9000);
  expect(limiter.tick(5017)).toBe(0);
  expect(limiter.tick(9000)).toBeCloseTo(1 / 60);
});

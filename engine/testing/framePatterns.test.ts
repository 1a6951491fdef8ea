import { afterEach, expect, test } from 'vitest';
import { director, DirectorEvent } from '../loop/director';
import { game } from '../loop/game';
import { type FramePattern, patternChooser } from './framePatterns';
import { headless, playOnDisplay } from './headless';

afterEach(() => {
  playOnDisplay(null);
  director.offTarget(test);
});

async function play(frames: FramePattern, seed = 1) {
  playOnDisplay(() => frames);
  const stage = await headless({ seed });
  const began = game.runningTime;
  const steps: number[] = [];
  director.on(DirectorEvent.AFTER_UPDATE, (dt: number) => steps.push(dt), test);
  stage.step(60 * 20);
  director.offTarget(test);
  return { steps, gameSeconds: steps.reduce((sum, dt) => sum + dt), seconds: (game.runningTime - began) / 1000 };
}

test.each([
  ['hz60', 60],
  ['hz90', 60],
  ['hz120', 60],
  ['rounded', 60],
  ['hz30', 30],
  ['hz10', 10],
] as const)('%s: about %i updates a second, which add up to the time that passes', async (frames, rate) => {
  const { steps, gameSeconds, seconds } = await play(frames);
  expect(Math.abs(steps.length / 20 / rate - 1)).toBeLessThan(0.03);
  expect(new Set(steps).size > 4, 'is uneven').toBe(frames !== 'hz10');
  expect([Math.abs(seconds - 20) < 0.1, Math.abs(gameSeconds / seconds - 1) < 0.03]).toEqual([true, true]);
});

test('in a hitch the clock runs on, but the game only for a tenth of a second', async () => {
  const { steps, gameSeconds, seconds } = await play('hitches');
  expect([Math.max(...steps), gameSeconds < seconds - 0.2, Math.abs(seconds - 20) < 0.5]).toEqual([0.1, true, true]);
});

test('a seed repeats its frames, and another brings others', async () => {
  const [first, again, other] = [await play('hz60'), await play('hz60'), await play('hz60', 2)];
  expect([again.steps, other.steps]).toEqual([first.steps, expect.not.arrayContaining(first.steps.slice(0, 3))]);
  expect(() => patternChooser('hz61')).toThrow('hz60, hz90');
});

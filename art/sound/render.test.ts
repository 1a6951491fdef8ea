// Checks the sounds by measuring them.
import { expect, test } from 'vitest';
import link from './link';
import { perform } from './music/perform';
import { ERRAND } from './music/scores/errand';
import { PLANS, type Plan } from './plans';
import { renderTakes, type Effect } from './render';
import { RATE, tone } from './synth/dsp';
import { loudest, meanLoudness, phone, seam } from './synth/loudness';
import war from './war';

/** The most seconds for each frequent kind of sound, which must end before the next one starts. */
const LONGEST: Partial<Record<Plan, number>> = { swarm: 0.1, hit: 0.3, shot: 0.35, heavy: 0.35 };

function* faultsOf(effect: Effect): Generator<string> {
  const { name, plan } = effect;
  for (const take of renderTakes(effect)) {
    const loud = loudest(take);
    if (!(Math.abs(loud - PLANS[plan].loud) < 0.5)) yield `${name} has ${loud} LUFS`;
    if (loud - loudest(phone(take)) > 4.5) yield `${name} is lost on a phone's speaker`;
    if (take.length / RATE > (LONGEST[plan] ?? 3.5)) yield `${name} lasts ${take.length / RATE} s`;
    if (plan === 'air' ? seam(take) > 3 : take[0] || take.at(-1)) yield `${name} clicks`;
  }
}

test('the meter reads a full sine of 997 Hz as its standard says', () => {
  expect(loudest(tone(1, 997))).toBeCloseTo(-3.01, 1);
});

test.each(Object.entries({ war, link }))(
  'all effects of %s are fit to play',
  { timeout: 120_000 },
  (_, { effects }) => {
    expect(effects.flatMap((effect) => [...faultsOf(effect)])).toEqual([]);
  },
);

test('music has its loudness and no seam', { timeout: 60_000 }, () => {
  const music = perform({ ...ERRAND, form: 'A' });
  expect(meanLoudness(music)).toBeCloseTo(ERRAND.loud - 3, 0);
  expect(seam(music)).toBeLessThan(3);
});

// A buzzing source through the resonances of a mouth: cries, calls for help, the choir.
import { filter, level, mix, noise, shape, tone, type Curve, type Layer, type Rand } from './dsp';

const VOWELS: Record<string, number[]> = {
  // three formants in Hz and their strength
  a: [730, 1090, 2440, 1, 0.6, 0.25],
  e: [530, 1840, 2480, 1, 0.5, 0.3],
  i: [300, 2290, 3010, 1, 0.45, 0.35],
  o: [500, 860, 2410, 1, 0.55, 0.15],
  u: [330, 870, 2240, 1, 0.35, 0.12],
  r: [490, 1350, 1690, 1, 0.5, 0.4],
};

export interface Throat {
  length?: number;
  pitch: Curve;
  vowels?: string;
  tract?: number;
  grit?: number;
  breath?: number;
  attack?: number;
  tail?: number;
}

/** A throat. `vowels` are passed in even steps; `tract` > 1 is a smaller head; `grit` roughens like a zombie's. */
export function voice(
  rand: Rand,
  { length = 0.3, pitch, vowels = 'a', tract = 1, grit = 0, breath = 0.12, attack = 0.015, tail = 0.5 }: Throat,
) {
  const at = (t: number, n: number) => {
    const x = Math.min(0.9999, t / length) * (vowels.length - 1);
    const k = Math.floor(x);
    const u = x - k;
    const a = VOWELS[vowels[k]];
    const b = VOWELS[vowels[Math.min(k + 1, vowels.length - 1)]];
    return a[n] + (b[n] - a[n]) * u;
  };
  let drift = 0;
  const cords = tone(
    length,
    (t) => {
      drift += (rand() - 0.5) * 0.004 * (1 + 6 * grit);
      drift *= 0.995;
      return pitch(t) * (1 + drift);
    },
    'saw',
  );
  const rough = grit
    ? shape(cords, (t) => 1 - grit * (0.5 + 0.5 * Math.sin(6.283 * (38 + 9 * Math.sin(21 * t)) * t)))
    : cords;
  const air = noise(rand, length);
  const source = filter(mix([rough, 1], [air, breath]), 'low', 5200, 0.6);
  const parts = [0, 1, 2].map((n): Layer => [
    filter(source, 'band', (t) => at(t, n) * tract, [6, 9, 10][n]),
    [1, 2, 3.2][n] * at(length / 2, n + 3),
  ]);
  const hold = (t: number) => Math.min(1, t / attack) * Math.min(1, Math.max(0, (length - t) / (tail * length))) ** 1.5;
  const sung = mix(...parts);
  return level(shape(mix([sung], [filter(sung, 'high', 1500), 1.6]), hold)); // lips let treble out more easily
}

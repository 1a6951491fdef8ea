// The great moments at home: the jump into the next universe, and drawn cards. The rarer a card, the longer and
// higher its run. All notes are D, E or A, as in `buttons.ts`.
import { arch, mix, shape, tone } from '../synth/dsp';
import { run, strike, whoosh } from '../synth/materials';
import { echo, fanfare, notes, type Maker } from './phrases';

export const DRAWS = {
  rare: (rand) => echo(run(rand, { notes: notes(81, 86), step: 0.07, ring: 0.4, swell: 0.2 }), 0.15),
  epic: (rand) =>
    echo(
      mix(
        [run(rand, { notes: notes(74, 81, 86, 88, 93), step: 0.06, ring: 0.6, swell: 0.15 })],
        [whoosh(rand, { length: 0.35, from: 900, to: 5200, peak: 0.7 }), 0.35],
      ),
      0.3,
    ),
  legend: (rand) =>
    echo(
      mix(
        [strike(rand, { body: 'skin', pitch: 190, ring: 0.5, hard: 0.6, drop: 0.4 }), 0.8],
        [
          fanfare([
            [69, 0, 0.1],
            [74, 0.11, 0.1],
            [76, 0.22, 0.1],
            [81, 0.33, 0.7],
            [74, 0.33, 0.7],
          ]),
          0.8,
        ],
        [run(rand, { notes: notes(81, 86, 88, 93, 98, 100, 105), step: 0.07, ring: 0.7 }), 0.6, 0.33],
      ),
      0.35,
    ),
  // A pull that rises until the picture ends in light.
  warp: (rand) =>
    echo(
      mix(
        [whoosh(rand, { length: 1.8, from: 260, to: 4200, peak: 0.92, q: 0.8 })],
        [
          shape(
            tone(1.8, (t) => 147 * 2 ** (1.6 * t) + 14 * Math.sin(40 * t), 'triangle'),
            arch(1.8, 0.92),
          ),
          0.5,
        ],
        [run(rand, { notes: notes(86, 93, 98, 105), step: 0.06, ring: 0.9 }), 0.7, 1.66],
      ),
      0.3,
    ),
} satisfies Record<string, Maker>;

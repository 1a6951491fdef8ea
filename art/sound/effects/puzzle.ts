// The link puzzle. Its signals belong to G major, like its music.
import { filter, hertz, mix, near, shape, tone, type Layer } from '../synth/dsp';
import { bubble, crackle, run, strike } from '../synth/materials';
import { voice } from '../synth/voice';
import { echo, fanfare, notes, press, type Maker } from './phrases';

/** "Ai-yaa!": dips into the i, leaps up to the a and sinks trembling */
const help =
  (low: number, high: number, tract: number): Maker =>
  (rand) => {
    const length = near(rand, 0.72, 0.1);
    const a = near(rand, low, 0.06);
    const b = near(rand, high, 0.08);
    const leap = near(rand, 0.36, 0.08);
    const shiver = near(rand, 46, 0.15);
    const pitch = (t: number) => {
      const x = t / length;
      if (x < leap) return a * (1.12 - 0.25 * Math.sin((Math.PI * x) / leap / 1.4));
      const y = Math.min(1, (x - leap) / 0.12);
      return (
        (a + (b - a) * y * y * (3 - 2 * y)) *
        (1 - 0.3 * Math.max(0, x - leap - 0.12)) *
        (1 + 0.025 * y * Math.sin(shiver * t))
      );
    };
    return voice(rand, { length, pitch, vowels: 'aaaiaaaaaa', tract, breath: 0.12, tail: 0.3, attack: 0.025 });
  };
export const PUZZLE = {
  click: press(988),
  deal: (rand) =>
    mix(
      ...Array.from({ length: 12 }, (_, n): Layer => [
        strike(rand, { body: 'wood', pitch: near(rand, 760 + 45 * n, 0.03), ring: 0.07, hard: 0.5 }),
        0.6 + 0.03 * n,
        n * 0.05,
      ]),
    ),
  select: (rand) =>
    mix(
      [strike(rand, { body: 'wood', pitch: near(rand, 1020, 0.02), ring: 0.07, hard: 0.5 }), 0.8],
      [strike(rand, { body: 'bar', pitch: near(rand, hertz(83), 0.005), ring: 0.16, hard: 0.4 }), 0.6],
    ),
  pair: (rand) =>
    mix(
      [run(rand, { body: 'bar', notes: notes(79, 83, 86, 91), step: 0.045, ring: 0.3, hard: 0.5 })],
      [bubble(rand, { length: 0.08, from: 450, to: 1300 }), 0.5, 0.1],
      [crackle(rand, { length: 0.16, rate: 60, pitch: 1700 }), 0.25, 0.12],
    ),
  wrong: (rand) =>
    mix(
      ...[0, 0.13].map((at, n): Layer => [
        shape(
          filter(tone(0.14, near(rand, n ? 294 : 370, 0.01), 'reed'), 'low', 2600, 0.8),
          (t) => Math.min(1, t / 0.006) * Math.min(1, (0.14 - t) / 0.09),
        ),
        0.8,
        at,
      ]),
    ),
  win: (rand, take) =>
    echo(
      mix(
        [
          run(rand, {
            body: 'bar',
            notes: notes(
              ...[
                [79, 83, 86, 91, 86, 91, 95],
                [91, 86, 83, 86, 91, 95, 98],
                [79, 86, 83, 91, 86, 95, 91],
              ][take - 1],
            ),
            step: 0.1,
            ring: 0.6,
            hard: 0.6,
          }),
        ],
        [
          fanfare([
            [67, 0, 0.26],
            [71, 0.3, 0.26],
            [74, 0.6, 0.7],
            [79, 0.6, 0.7],
            [71, 0.6, 0.7],
          ]),
          0.7,
        ],
      ),
      0.25,
    ),
  lose: (_, take) =>
    echo(
      mix(
        ...[
          [70, 69, 68, 67],
          [74, 72, 70, 67],
          [67, 70, 69, 62],
        ][take - 1]
          .map((midi, n) => [midi, 0.3 * n, n === 3 ? 0.8 : 0.26])
          .map(([midi, at, length], n): Layer => [
            shape(
              filter(
                tone(length, (t) => hertz(midi) * (1 + (n === 3 ? 0.03 : 0.008) * Math.sin(34 * t)), 'saw'),
                'low',
                (t) => 700 + 1100 * Math.abs(Math.sin(9 * t + 0.5)),
                2,
              ),
              (t) => Math.min(1, t / 0.03) * Math.min(1, (length - t) / 0.08),
            ),
            0.6,
            at,
          ]),
      ),
      0.2,
    ),
  stone: (rand) => strike(rand, { body: 'stone', pitch: near(rand, 640, 0.25), ring: 0.06, hard: 0.45 }),
  helpWoman: help(430, 760, 1.2),
  helpMan: help(210, 390, 1),
} satisfies Record<string, Maker>;

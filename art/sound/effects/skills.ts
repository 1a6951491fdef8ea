// The skills by their number, and the blows of the titans.
import { arch, filter, mix, near, noise, shape, tone, type Layer } from '../synth/dsp';
import { arc, blast, crackle, run, strike, whoosh } from '../synth/materials';
import { cry, echo, fanfare, notes, type Maker } from './phrases';

export const SKILLS = {
  1: (rand) =>
    echo(
      mix(
        [whoosh(rand, { length: 0.5, from: 6500, to: 2200, peak: 0.15, q: 0.8 }), 0.5],
        [run(rand, { body: 'glass', notes: notes(98, 93, 88, 86, 81), step: 0.06, ring: 0.5, hard: 0.5 }), 0.8],
        [crackle(rand, { length: 0.5, rate: 110, pitch: 3800 }), 0.5, 0.2],
      ),
      0.3,
    ),
  2: (rand) =>
    echo(
      mix(
        ...[0, 0.2, 0.4].flatMap((at, n): Layer[] => [
          [whoosh(rand, { length: 0.28, from: 400, to: 1500 + 300 * n, peak: 0.3, q: 0.8 }), 0.7, at],
          [strike(rand, { body: 'skin', pitch: 210 + 30 * n, ring: 0.35, hard: 0.6, drop: 0.8 }), 0.9, at],
        ]),
      ),
      0.2,
    ),
  3: (rand) =>
    echo(
      mix(
        [
          shape(
            tone(0.55, (t) => 1900 - 2300 * t + 25 * Math.sin(70 * t), 'triangle'),
            arch(0.56, 0.85),
          ),
          0.4,
        ],
        [whoosh(rand, { length: 0.6, from: 2600, to: 700, peak: 0.85, q: 0.8 }), 0.5],
        // Ten meteors land, 0.2 s apart as in `FallBoomSkill`.
        ...Array.from({ length: 10 }, (_, n): Layer => [
          blast(rand, { size: n ? 0.45 : 0.8, pitch: near(rand, 1, 0.15), bright: 0.4, debris: 0.4 }),
          n ? 0.6 : 1,
          0.52 + 0.2 * n,
        ]),
      ),
      0.2,
    ),
  4: (rand) =>
    mix(
      ...[0, 0.26, 0.52].map((at, n): Layer => [
        whoosh(rand, { length: 0.5, from: 350 + 80 * n, to: 1500 + 350 * n, peak: 0.4, q: 2.2 }),
        1 - 0.1 * n,
        at,
      ]),
      [
        shape(
          filter(noise(rand, 1), 'band', (t) => 900 + 350 * Math.sin(9 * t), 7),
          arch(1, 0.4),
        ),
        1,
      ],
    ),
  5: (rand) =>
    echo(
      mix(
        ...[0, 0.11, 0.19, 0.33, 0.42].map((at, n): Layer => [
          blast(rand, { size: 0.3 + 0.12 * n, pitch: 1.3 - 0.1 * n, bright: 0.6, debris: 0.35 }),
          0.55 + 0.08 * n,
          at,
        ]),
      ),
      0.2,
    ),
  6: (rand) =>
    echo(
      mix(
        [whoosh(rand, { length: 0.66, from: 400, to: 4200, peak: 0.9 }), 0.4],
        // The hero appears when the halo stands, after 0.6 s.
        [
          fanfare([
            [69, 0.58, 0.6],
            [74, 0.58, 0.6],
            [81, 0.58, 0.6],
            [86, 0.66, 0.5],
          ]),
          0.7,
        ],
        [run(rand, { body: 'glass', notes: notes(86, 88, 93, 98), step: 0.09, ring: 0.6 }), 0.5, 0.2],
        [strike(rand, { body: 'skin', pitch: 180, ring: 0.5, hard: 0.6, drop: 0.5 }), 0.8, 0.58],
      ),
      0.3,
    ),
  8: (rand, take) =>
    echo(
      mix(
        [cry(210, 520, 'oae', 0.7, { tract: 0.95, grit: 0.35 })(rand, take), 0.8],
        [whoosh(rand, { length: 0.7, from: 450, to: 2300, peak: 0.5, q: 0.7 }), 0.5],
        [crackle(rand, { length: 0.7, rate: 80, pitch: 2400 }), 0.3],
      ),
      0.25,
    ),
} satisfies Record<string, Maker>;

/** A last cry, then a blast at the moment at which the body hits the road. */
const falling =
  (pitch: number, length: number, landing: number): Maker =>
  (rand, take) =>
    mix(
      [cry(pitch, 2 * pitch, 'aou', length, { grit: 0.9, tract: 0.74 })(rand, take), 0.8],
      [blast(rand, { size: 1, pitch: 0.75, bright: 0.3, debris: 0.9 }), 1, landing],
    );

export const GIANTS = {
  step: (rand) =>
    mix(
      [strike(rand, { body: 'skin', pitch: near(rand, 150, 0.06), ring: 0.32, hard: 0.7, drop: 1 })],
      [crackle(rand, { length: 0.3, rate: 50, pitch: 900 }), 0.3, 0.03],
    ),
  growl: cry(80, 125, 'uoa', 0.55, { grit: 0.95, tract: 0.74 }),
  fall: falling(75, 1.1, 1.3),
  bossFall: falling(95, 0.55, 0.55),
  stones: (rand) =>
    mix(
      ...[0, 0.09, 0.16, 0.27, 0.36].map((at): Layer => [
        strike(rand, { body: 'stone', pitch: near(rand, 310, 0.25), ring: 0.16, hard: 0.6 }),
        0.8,
        at,
      ]),
      [blast(rand, { size: 0.35, pitch: 0.9, bright: 0.25, debris: 0.7 }), 0.7],
    ),
  stamp: (rand) =>
    echo(
      mix(
        [strike(rand, { body: 'skin', pitch: 185, ring: 0.5, hard: 0.9, drop: 1.2 })],
        [blast(rand, { size: 0.6, pitch: 0.8, bright: 0.2, debris: 0.5 }), 0.8],
      ),
      0.15,
    ),
  lightning: (rand) =>
    echo(
      mix(
        [arc(rand, { length: 0.35, pitch: 240, wild: 0.8 }), 0.9],
        [blast(rand, { size: 0.7, bright: 0.9, debris: 0.5 }), 0.9, 0.05],
      ),
      0.25,
    ),
} satisfies Record<string, Maker>;

// Cries and events of a battle.
import { fall, filter, type Layer, mix, near, noise, shape } from '../synth/dsp';
import { blast, bubble, crackle, run, strike, whoosh } from '../synth/materials';
import { cry, echo, fanfare, notes, type Call, type Maker } from './phrases';

export const CRIES = {
  zombieSmall: cry(190, 330, 'era', 0.28, { grit: 0.55, tract: 1.18 }),
  zombieRanged: cry(230, 390, 'uo', 0.22, { grit: 0.4, tract: 1.25 }),
  zombieBig: cry(110, 190, 'ora', 0.4, { grit: 0.75, tract: 0.9 }),
  imp: cry(380, 700, 'iei', 0.22, { grit: 0.35, tract: 1.4 }),
  brute: cry(95, 150, 'uoa', 0.48, { grit: 0.85, tract: 0.82 }),
  ghost: cry(260, 420, 'uou', 0.45, { grit: 0.15, tract: 1.1, breath: 0.5 }),
  heroFight: cry(250, 440, 'ae', 0.2, { tract: 1.15, breath: 0.2 }),
  heroStrong: cry(200, 390, 'ua', 0.3, { tract: 1.05, breath: 0.2 }),
} satisfies Record<string, Maker>;

/** The losers' call sinks; each note starts a little before the last one ends, as if it slid. */
const SINKING: Call = [
  [74, 0, 0.2],
  [69, 0.22, 0.2],
  [64, 0.44, 0.2],
  [62, 0.66, 0.6],
];
const CHEER: Call = [
  [69, 0, 0.1],
  [74, 0.11, 0.1],
  [76, 0.22, 0.1],
  [81, 0.33, 0.2],
  [76, 0.55, 0.1],
  [81, 0.66, 0.7],
  [74, 0.66, 0.7],
  [86, 0.66, 0.7],
];
const CALLS: Call[] = [
  [
    [69, 0, 0.14],
    [69, 0.16, 0.1],
    [69, 0.28, 0.1],
    [74, 0.4, 0.2],
    [76, 0.62, 0.14],
    [81, 0.78, 0.5],
  ],
  [
    [74, 0, 0.2],
    [69, 0.24, 0.1],
    [69, 0.36, 0.1],
    [74, 0.48, 0.2],
    [81, 0.72, 0.5],
  ],
  [
    [69, 0, 0.1],
    [74, 0.12, 0.1],
    [76, 0.24, 0.1],
    [81, 0.36, 0.24],
    [76, 0.64, 0.12],
    [81, 0.78, 0.5],
  ],
];
export const BATTLE = {
  enter: (rand, take) => {
    const call = CALLS[take - 1];
    const end = call.at(-1)![1];
    const drum = (hard: number) => strike(rand, { body: 'skin', pitch: near(rand, 190), ring: 0.5, hard, drop: 0.4 });
    return echo(
      mix([drum(0.5), 0.9], [drum(0.6), 1, end], [fanfare([...call, [74, end, 0.5], [69, end, 0.5]]), 0.8]),
      0.25,
    );
  },
  horde: (rand, take) => {
    const second = [0.36, 0.2, 0.48][take - 1];
    const horn = (at: number, length: number, up = 0) => [
      [57 + up, at, length],
      [63 + up, at, length],
    ];
    return echo(
      mix(
        [fanfare([...horn(0, second - 0.06), ...horn(second, 0.66 - second), ...horn(0.72, 0.6, 1)]), 0.9],
        [CRIES.zombieBig(rand, take), 0.5, 0.75],
        [CRIES.brute(rand, take), 0.5, 0.85],
        [CRIES.zombieSmall(rand, take), 0.4, 1],
      ),
      0.2,
    );
  },
  victory: (rand) =>
    echo(
      mix(
        [strike(rand, { body: 'skin', pitch: 190, ring: 0.5, hard: 0.6, drop: 0.4 }), 0.8],
        [strike(rand, { body: 'skin', pitch: 190, ring: 0.5, hard: 0.7, drop: 0.4 }), 1, 0.66],
        [fanfare(CHEER), 0.8],
        [run(rand, { notes: notes(86, 88, 93, 98, 100, 105), step: 0.07, ring: 0.6 }), 0.5, 0.7],
      ),
      0.3,
    ),
  defeat: (rand) =>
    echo(
      mix([fanfare(SINKING), 0.8], [strike(rand, { body: 'skin', pitch: 150, ring: 0.6, hard: 0.4 }), 0.8, 0.66]),
      0.2,
    ),
  collapse: (rand) =>
    mix(
      [blast(rand, { size: 0.9, pitch: 0.85, bright: 0.4, debris: 0.9 })],
      ...[0.16, 0.25, 0.36, 0.44, 0.58, 0.75].map((at): Layer => [
        strike(rand, { body: 'stone', pitch: near(rand, 300, 0.3), ring: 0.16, hard: 0.6 }),
        0.5 - 0.4 * at,
        at,
      ]),
    ),
  /** A weapon snaps into its mount. */
  mount: (rand) =>
    mix(
      [strike(rand, { body: 'wood', pitch: near(rand, 340, 0.06), ring: 0.14, hard: 0.7 })],
      [strike(rand, { body: 'steel', pitch: near(rand, 880, 0.03), ring: 0.2, hard: 0.5 }), 0.4, 0.035],
    ),
  /** A new floor drops onto the convoy and is nailed down. */
  build: (rand) =>
    mix(
      [strike(rand, { body: 'skin', pitch: near(rand, 150), ring: 0.3, hard: 0.5, drop: 0.3 }), 0.9],
      [strike(rand, { body: 'wood', pitch: near(rand, 230, 0.06), ring: 0.2, hard: 0.7 }), 1, 0.02],
      [strike(rand, { body: 'wood', pitch: near(rand, 340, 0.06), ring: 0.14, hard: 0.8 }), 0.7, 0.13],
      [strike(rand, { body: 'steel', pitch: near(rand, 880, 0.03), ring: 0.24, hard: 0.6 }), 0.4, 0.22],
    ),
  /** A floor of the convoy breaks: planks split first, then their pieces clatter down. */
  wreck: (rand) =>
    mix(
      [blast(rand, { size: 0.5, pitch: near(rand, 1.1, 0.08), bright: 0.5, debris: 0.5 }), 0.8],
      [crackle(rand, { length: 0.3, rate: 70, pitch: 1100 }), 0.7],
      ...[0.05, 0.14, 0.26, 0.34, 0.5].map((at): Layer => [
        strike(rand, { body: 'wood', pitch: near(rand, 260, 0.35), ring: 0.16, hard: 0.6 }),
        0.7 - 0.8 * at,
        at,
      ]),
    ),
  blow: (rand) =>
    mix(
      [shape(filter(noise(rand, 0.09), 'band', near(rand, 700, 0.15), 0.9), fall(0.001, 0.08)), 1.2],
      [strike(rand, { body: 'bone', pitch: near(rand, 520, 0.1), ring: 0.09, hard: 0.5 }), 0.8],
    ),
  carHit: (rand) =>
    mix(
      [strike(rand, { body: 'wood', pitch: near(rand, 300, 0.08), ring: 0.18, hard: 0.5 })],
      [crackle(rand, { length: 0.12, rate: 90, pitch: 1500 }), 0.35, 0.01],
    ),
  catchFire: (rand) =>
    mix(
      [whoosh(rand, { length: 0.26, from: 500, to: 1900, peak: 0.25, q: 0.7 })],
      [crackle(rand, { length: 0.28, rate: 90, pitch: 2600 }), 0.4, 0.03],
    ),
  energy: (rand) =>
    mix(
      [bubble(rand, { length: 0.08, from: 500, to: 1250 })],
      [run(rand, { body: 'bar', notes: notes(86, 93), step: 0.05, ring: 0.2, hard: 0.35 }), 0.7, 0.03],
    ),
  stamp: (rand) =>
    mix(
      [whoosh(rand, { length: 0.12, from: 500, to: 2400, peak: 0.9 }), 0.4],
      [blast(rand, { size: 0.22, bright: 0.5, debris: 0.1 }), 0.9, 0.11],
      [run(rand, { body: 'bar', notes: notes(81, 86, 88), step: 0.02, ring: 0.5, hard: 0.6 }), 0.7, 0.12],
    ),
  split: (rand) =>
    mix(
      [bubble(rand, { length: 0.06, from: 600, to: 1100 })],
      [bubble(rand, { length: 0.06, from: 800, to: 1500 }), 0.8, 0.045],
    ),
  boom: (rand) => blast(rand, { size: 0.42, pitch: near(rand, 1, 0.08), bright: 0.45, debris: 0.35 }),
} satisfies Record<string, Maker>;

// How weapons sound: few recipes, made wide by pitch and size.
import {
  fall,
  filter,
  glide,
  level,
  mix,
  near,
  noise,
  shape,
  tone,
  type Layer,
  type Rand,
  type Signal,
} from '../synth/dsp';
import {
  arc,
  beam,
  blast,
  bubble,
  crackle,
  pluck,
  run,
  steam,
  strike,
  tube,
  whoosh,
  type Body,
} from '../synth/materials';
import { voice } from '../synth/voice';

/** Pitch 1 is the middle of the family; size, 0 to 1, stands for weight. */
export type Recipe = (rand: Rand, pitch: number, size: number) => Signal;

/** A blow with a solid thing: air, then the body. */
export const club =
  (body: Body, hz: number): Recipe =>
  (rand, pitch, size) =>
    mix(
      [whoosh(rand, { length: 0.06, from: 600 * pitch, to: 2300 * pitch }), 0.35],
      [strike(rand, { body, pitch: near(rand, hz * pitch), ring: 0.1 + 0.12 * size, hard: 0.65 }), 1, 0.03],
    );

/** A blow with a blade: bright air, then a thin ring. */
export const blade =
  (body: Body, hz: number): Recipe =>
  (rand, pitch, size) =>
    mix(
      [whoosh(rand, { length: 0.08, from: 1300 * pitch, to: 5200 * pitch, peak: 0.6 }), 0.6],
      [strike(rand, { body, pitch: near(rand, hz * pitch), ring: 0.16 + 0.1 * size, hard: 0.75 }), 0.8, 0.035],
    );

/** A quick row of small shots or clacks. */
export const row =
  (one: Recipe, count = 3, gap = 0.045): Recipe =>
  (rand, pitch, size) =>
    mix(
      ...Array.from({ length: count }, (_, n): Layer => [
        one(rand, pitch * (1 + 0.05 * n), size * 0.35),
        1 - 0.18 * n,
        n * near(rand, gap, 0.12),
      ]),
    );

/** Something is coughed out of a tube and flies in an arc. */
export const lob =
  (body: Body, hz: number): Recipe =>
  (rand, pitch, size) =>
    mix(
      [tube(rand, { pitch: 390 * pitch, length: 0.1 + 0.08 * size, air: 0.45 }), 0.55],
      [strike(rand, { body, pitch: near(rand, hz * pitch), ring: 0.12 + 0.08 * size, hard: 0.8 }), 1],
      [whoosh(rand, { length: 0.14, from: 900 * pitch, to: 1900 * pitch, peak: 0.3 }), 0.25, 0.06],
    );

export const RECIPES = {
  /** powder shot */
  shot: (rand, pitch, size) =>
    mix(
      [blast(rand, { size: 0.05 + 0.16 * size, pitch: near(rand, 1.25 * pitch), bright: 0.75, debris: 0.1 })],
      [strike(rand, { body: 'steel', pitch: near(rand, 820 * pitch), ring: 0.07, hard: 0.8 }), 0.22],
    ),
  rocket: (rand, pitch, size) =>
    mix(
      [tube(rand, { pitch: 330 * pitch, length: 0.09, air: 0.6 }), 0.8],
      [whoosh(rand, { length: 0.2 + 0.08 * size, from: 700 * pitch, to: 3400 * pitch, peak: 0.35, q: 0.8 }), 0.9, 0.02],
    ),
  saw: (rand, pitch, size) => {
    const length = 0.2 + 0.05 * size;
    const hz = near(rand, 150 * pitch);
    const motor = filter(
      tone(length, (t) => hz * (1 + 0.5 * Math.min(1, t / 0.06)), 'saw'),
      'band',
      2100 * pitch,
      0.7,
    );
    const teeth = shape(
      filter(noise(rand, length), 'band', 4300 * pitch, 2),
      (t) => 0.5 + 0.5 * Math.sin(6.283 * hz * 0.75 * t),
    );
    return shape(mix([level(motor)], [level(teeth), 0.45]), fall(0.012, length * 1.3));
  },
  valve: (rand, pitch, size) =>
    mix(
      [strike(rand, { body: 'tin', pitch: near(rand, 520 * pitch), ring: 0.12, hard: 0.6 }), 0.7],
      [steam(rand, { length: 0.15 + 0.1 * size, pitch: 2300 * pitch }), 0.6, 0.02],
    ),
  spark: (rand, pitch, size) =>
    mix(
      [arc(rand, { length: 0.12 + 0.12 * size, pitch: 210 * pitch })],
      [beam(rand, { length: 0.07, from: 3200 * pitch, to: 900 * pitch }), 0.35],
    ),
  ray: (rand, pitch, size) =>
    mix(
      [beam(rand, { length: 0.13 + 0.09 * size, from: 2300 * pitch, to: 430 * pitch })],
      [whoosh(rand, { length: 0.05, from: 3000, to: 6000, peak: 0.2 }), 0.25],
    ),
  drone: (rand, pitch) => {
    const length = 0.2;
    const hz = near(rand, 330 * pitch);
    const wings = filter(
      tone(length, (t) => hz * (1 + (0.35 * t) / length) * (1 + 0.02 * Math.sin(260 * t)), 'square'),
      'band',
      1500,
      0.8,
    );
    return mix(
      [level(shape(wings, fall(0.01, length * 1.2))), 0.8],
      [beam(rand, { length: 0.09, from: 1700 * pitch, to: 700 * pitch }), 0.6, 0.05],
    );
  },
  charm: (rand, pitch, size) => {
    const root = near(rand, 880 * pitch, 0.03);
    return mix(
      [
        run(rand, {
          body: 'glass',
          notes: [root, root * 1.335, root * 1.782],
          step: 0.02,
          ring: 0.18 + 0.07 * size,
          hard: 0.4,
        }),
      ],
      [whoosh(rand, { length: 0.15, from: 1500, to: 4200, peak: 0.4 }), 0.3],
    );
  },
  frost: (rand, pitch, size) =>
    mix(
      [crackle(rand, { length: 0.1 + 0.08 * size, rate: 130, pitch: 3300 * pitch, spread: 0.8 }), 0.6],
      [strike(rand, { body: 'glass', pitch: near(rand, 1250 * pitch), ring: 0.16, hard: 0.6 }), 0.8],
      [whoosh(rand, { length: 0.16, from: 5200, to: 3000, peak: 0.15, q: 0.8 }), 0.3],
    ),
  flame: (rand, pitch, size) => {
    const length = 0.2 + 0.08 * size;
    const tongue = shape(
      filter(noise(rand, length), 'band', (t) => (700 + 1500 * Math.sin(Math.min(3.14, 16 * t))) * pitch, 0.7),
      fall(0.02, length),
    );
    return mix([level(tongue)], [crackle(rand, { length, rate: 70, pitch: 2300 * pitch }), 0.35]);
  },
  string: (rand, pitch, size) =>
    mix(
      [
        pluck(rand, {
          pitch: near(rand, 290 * pitch, 0.03),
          length: 0.22 + 0.05 * size,
          soft: 0.3,
          place: 0.12,
          bend: 0.15,
        }),
      ],
      [whoosh(rand, { length: 0.1, from: 1600, to: 4200, peak: 0.3 }), 0.4, 0.01],
    ),
  plop: (rand, pitch, size) =>
    mix(
      [bubble(rand, { length: 0.08 + 0.04 * size, from: 560 * pitch, to: 1350 * pitch })],
      [bubble(rand, { length: 0.05, from: 1000 * pitch, to: 2100 * pitch }), 0.5, 0.06],
      [shape(filter(noise(rand, 0.12), 'band', 1900 * pitch, 2), fall(0.004, 0.1)), 0.7],
    ),
  bite: (rand, pitch) =>
    mix(
      [
        voice(rand, {
          length: 0.13,
          pitch: glide(330 * pitch, 190 * pitch, 0.1),
          vowels: 'ar',
          tract: 0.95,
          grit: 0.6,
        }),
        0.7,
      ],
      [strike(rand, { body: 'bone', pitch: near(rand, 760 * pitch), ring: 0.08, hard: 0.8 }), 0.9, 0.03],
    ),
  drum: (rand, pitch, size) =>
    mix(
      [
        strike(rand, {
          body: 'skin',
          pitch: near(rand, 235 * pitch, 0.03),
          ring: 0.2 + 0.08 * size,
          hard: 0.9,
          drop: 0.35,
        }),
      ],
      [strike(rand, { body: 'wood', pitch: near(rand, 900 * pitch), ring: 0.05, hard: 0.6 }), 0.6],
    ),
  bell: (rand, pitch, size) =>
    strike(rand, { body: 'bell', pitch: near(rand, 640 * pitch, 0.02), ring: 0.28 + 0.02 * size, hard: 0.5 }),
  pipe: (rand, pitch, size) => {
    const length = 0.2 + 0.05 * size;
    const hz = near(rand, 1050 * pitch, 0.02);
    const wind = tone(length, (t) => hz * (t < 0.05 ? 1 : 1.335) * (1 + 0.006 * Math.sin(40 * t)), 'triangle');
    return mix(
      [shape(wind, fall(0.008, length * 1.3))],
      [shape(filter(noise(rand, length), 'band', hz * 2, 2), fall(0.004, 0.08)), 0.8],
    );
  },
} satisfies Record<string, Recipe>;

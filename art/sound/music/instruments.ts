// The orchestra: each player turns (rand, Hz, seconds) into one note; drums ignore the pitch.
import {
  arch,
  drive,
  fall,
  filter,
  mix,
  noise,
  shape,
  tone,
  type Curve,
  type Layer,
  type Rand,
  type Signal,
} from '../synth/dsp';
import { pluck, strike } from '../synth/materials';
import { voice } from '../synth/voice';

/**
 * Multiplies a linear rise by a linear fall that reaches zero at `length`, all in seconds. In a
 * note shorter than `rise` and `end` together the ramps overlap and it stays below full strength:
 * length 0.1, rise 0.05 and end 0.09 peak at 0.05 / 0.09, about 0.56.
 */
const held =
  (length: number, rise: number, end = 0.05): Curve =>
  (t) =>
    Math.min(1, t / rise) * Math.min(1, Math.max(0, (length - t) / end));
/**
 * Vibrato as a share of the pitch, so that an overtone made with `sing(2 * hz)` stays in tune with
 * its ground note. It waits 0.15 s and is at full depth after 0.4 s, which leaves quick notes
 * straight. `speed` is in radians a second: 33 is about 5.3 swings.
 */
const sing =
  (hz: number, depth = 0.005, speed = 33): Curve =>
  (t) =>
    hz * (1 + depth * Math.min(1, Math.max(0, t - 0.15) * 4) * Math.sin(speed * t));

/**
 * The keys make up the type `Player`. `perform` seeds `rand` from player, pitch and length and
 * scales the result to one loudness, so a player's overall gain does not change the balance of a
 * piece.
 */
export const PLAYERS = {
  /** tin whistle: nearly pure, a chiff of air at the start */
  whistle(rand, hz, length) {
    const body = mix(
      [tone(length, sing(hz), 'triangle'), 0.8],
      [tone(length, sing(2 * hz)), 0.22],
      [tone(length, sing(3 * hz)), 0.08],
    );
    const air = shape(filter(noise(rand, length), 'band', 2 * hz, 3), (t) => 0.05 + Math.exp(-t * 45));
    return shape(mix([body], [air, 0.35]), (t) => held(length, 0.018, 0.06)(t) * (0.75 + 0.25 * Math.exp(-t * 7)));
  },
  /** bamboo flute: more air, slides up into the note */
  flute(rand, hz, length) {
    // Starts 3.5 percent flat, more than a quarter tone, and has nearly arrived after 0.1 s. The
    // overtone doubles this same curve, or it would drift from the ground note during the slide.
    const way = (t: number) => sing(hz, 0.009, 31)(t) * (1 - 0.035 * Math.exp(-t * 26));
    const body = mix([tone(length, way, 'triangle'), 0.8], [tone(length, (t) => 2 * way(t)), 0.15]);
    return shape(mix([body], [filter(noise(rand, length), 'band', hz * 1.5, 2.5), 0.18]), held(length, 0.05, 0.09));
  },
  // The cutoff opens from three to six times the pitch in the first 60 ms, so the note brightens
  // as it begins. Above about 867 Hz the cap of 5200 Hz stops it earlier.
  clarinet(_, hz, length) {
    return shape(
      filter(
        tone(length, sing(hz, 0.003), 'square'),
        'low',
        (t) => Math.min(5200, hz * (3 + 3 * Math.min(1, t / 0.06))),
        0.7,
      ),
      (t) => 0.55 * held(length, 0.022, 0.05)(t),
    );
  },
  /** little tuba: short, with overtones that a phone can play */
  tuba(_, hz, length) {
    const horn = filter(
      tone(length, (t) => hz * (1 - 0.04 * Math.exp(-t * 50)), 'reed'),
      'low',
      (t) => hz * (4 + 9 * Math.exp(-t * 12)),
      1,
    );
    return shape(drive(horn, 1.5), (t) => held(length, 0.012, 0.05)(t) * (0.55 + 0.45 * Math.exp(-t * 9)));
  },
  // The two reeds lie 0.6 percent apart and beat against each other, at 440 Hz about 2.6 times a
  // second.
  accordion(_, hz, length) {
    const reeds = mix([tone(length, hz * 1.003, 'saw'), 0.5], [tone(length, hz * 0.997, 'reed'), 0.3]);
    return shape(filter(reeds, 'low', 2600, 0.6), held(length, 0.015, 0.04));
  },
  // Struck and plucked players take no length: they ring for their own time, and a score's `short`
  // does not touch them.
  musicBox: (rand, hz) => strike(rand, { body: 'bar', pitch: hz, ring: 0.9, hard: 0.5 }),
  xylophone: (rand, hz) =>
    mix(
      [strike(rand, { body: 'bar', pitch: hz, ring: 0.35, hard: 0.7 })],
      [strike(rand, { body: 'wood', pitch: hz, ring: 0.07, hard: 0.5 }), 0.35],
    ),
  marimba: (rand, hz) => strike(rand, { body: 'bar', pitch: hz, ring: 0.6, hard: 0.25 }),
  pizzicato: (rand, hz) => pluck(rand, { pitch: hz, length: 0.45, soft: 0.55, place: 0.3 }),
  bass: (rand, hz) => drive(pluck(rand, { pitch: hz, length: 0.9, soft: 0.35, place: 0.12 }), 1.6),
  zither: (rand, hz) => pluck(rand, { pitch: hz, length: 1.7, soft: 0.2, place: 0.13, bend: 0.012 }),
  /** low choir: three throats a little apart, from "oo" to "oh" */
  choir(rand, hz, length) {
    // Sounding a quarter of a second longer than asked lets one chord melt into the next.
    const long = length + 0.25;
    const throats = [0.994, 1, 1.007].map((off, n): Layer => [
      voice(rand, {
        length: long,
        pitch: sing(hz * off, 0.006, 27 + 3 * n),
        vowels: 'uoou',
        breath: 0.2,
        attack: 0.18,
        tail: 0.3,
      }),
      0.4,
      0.012 * n,
    ]);
    return mix(...throats);
  },
} satisfies Record<string, (rand: Rand, hz: number, length: number) => Signal>;

/**
 * `perform` makes each drum once, seeded with its name, and reuses it: the force of a stroke
 * changes its level but not its timbre.
 */
export const DRUMS = {
  kick: (rand) => strike(rand, { body: 'skin', pitch: 105, ring: 0.2, hard: 0.7, drop: 1.6 }),
  tom: (rand) => strike(rand, { body: 'skin', pitch: 170, ring: 0.35, hard: 0.6, drop: 0.5 }),
  bigDrum: (rand) => drive(strike(rand, { body: 'skin', pitch: 118, ring: 0.6, hard: 0.8, drop: 0.6 }), 2),
  snare: (rand) =>
    mix(
      [shape(filter(noise(rand, 0.16), 'band', 3400, 0.5), fall(0.001, 0.15)), 0.9],
      [strike(rand, { body: 'skin', pitch: 260, ring: 0.09, hard: 0.6, drop: 0.3 }), 0.45],
    ),
  rim: (rand) => strike(rand, { body: 'wood', pitch: 830, ring: 0.06, hard: 0.7 }),
  block: (rand) => strike(rand, { body: 'bamboo', pitch: 1050, ring: 0.09, hard: 0.6 }),
  tick: (rand) => strike(rand, { body: 'wood', pitch: 1900, ring: 0.035, hard: 0.5 }),
  tock: (rand) => strike(rand, { body: 'wood', pitch: 1420, ring: 0.04, hard: 0.5 }),
  shaker: (rand) => shape(filter(noise(rand, 0.07), 'high', 5200, 0.7), arch(0.07, 0.3)),
  cymbal: (rand) =>
    mix(
      [strike(rand, { body: 'tin', pitch: 1900, ring: 0.5, hard: 1 }), 0.25],
      [shape(filter(noise(rand, 0.5), 'high', 5000), fall(0.001, 0.5)), 0.5],
    ),
} satisfies Record<string, (rand: Rand) => Signal>;

// What effects of both games are put together from.
import {
  arch,
  filter,
  hertz,
  level,
  mix,
  near,
  RATE,
  room,
  shape,
  silence,
  tone,
  type Layer,
  type Rand,
  type Signal,
} from '../synth/dsp';
import { bubble, strike } from '../synth/materials';
import { voice, type Throat } from '../synth/voice';

/** Makes one take of a sound, counted from 1. All randomness comes from `rand`, which is what makes takes differ. */
export type Maker = (rand: Rand, take: number) => Signal;

/** Notes as [MIDI number, start, length]. */
export type Call = number[][];

export const notes = (...list: number[]) => list.map(hertz);

/** The sound with a little room behind it. */
export const echo = (signal: Signal, wet: number, time = 0.7) => {
  const dry = mix([signal], [silence(time * 0.6), 0, signal.length / RATE]);
  return mix([dry], [room(dry, time, 0.6), wet]);
};
/** A toy trumpet: the lips need a moment to find the note. */
const brass = (hz: number, length: number) => {
  const lip = (t: number) => hz * (1 - 0.05 * Math.exp(-t * 60)) * (1 + 0.006 * Math.sin(36 * t));
  return level(
    shape(
      filter(tone(length, lip, 'saw'), 'low', (t) => Math.max(2600, hz * 7) * (0.3 + 0.7 * Math.min(1, t / 0.05)), 0.9),
      (t) => Math.min(1, t / 0.015) * (0.6 + 0.4 * Math.exp(-5 * t)) * Math.min(1, (length - t) / 0.06),
    ),
  );
};
export const fanfare = (list: Call) =>
  mix(...list.map(([midi, at, length]): Layer => [brass(hertz(midi), length), 0.6, at]));

export const press =
  (hz: number): Maker =>
  (rand) =>
    mix(
      [strike(rand, { body: 'bar', pitch: near(rand, hz, 0.015), ring: 0.12, hard: 0.5 })],
      [bubble(rand, { length: 0.05, from: hz * 0.45, to: hz * 0.8 }), 0.5],
    );

/** The pitch of a shout: up to the peak, then down, always a little different. */
const shout = (rand: Rand, low: number, high: number, length: number) => {
  const a = near(rand, low, 0.08);
  const b = near(rand, high, 0.08);
  const way = arch(length * 1.25, 0.3);
  return (t: number) => a + (b - a) * way(t);
};
export const cry =
  (low: number, high: number, vowels: string, length: number, more: Partial<Throat> = {}): Maker =>
  (rand) => {
    const time = near(rand, length, 0.1);
    return voice(rand, { length: time, pitch: shout(rand, low, high, time), vowels, ...more });
  };

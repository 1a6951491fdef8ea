// The small modes of the war-car game.
import { arch, filter, glide, hertz, level, mix, near, noise, RATE, shape, tone, type Signal } from '../synth/dsp';
import { blast, bubble, crackle, run, strike, whoosh } from '../synth/materials';
import { voice } from '../synth/voice';
import { fanfare, notes, type Maker } from './phrases';

/** Cuts a steady sound so that its end runs into its beginning. */
function loop(signal: Signal, seam = 0.25) {
  const cross = Math.round(seam * RATE);
  const size = signal.length - cross;
  const out = signal.slice(0, size);
  for (let i = 0; i < cross; i++) {
    const x = (Math.PI / 2) * (i / cross);
    out[i] = signal[i] * Math.sin(x) + signal[size + i] * Math.cos(x);
  }
  return out;
}
export const MODES = {
  glide: (rand) =>
    loop(
      filter(
        filter(noise(rand, 3.25), 'band', (t) => 900 + 320 * Math.sin(2.0944 * t) + 130 * Math.sin(6.2832 * t), 1.1),
        'high',
        220,
      ),
    ),
  helicopter: (rand) =>
    loop(
      shape(
        mix(
          [level(filter(noise(rand, 2.25), 'band', 850, 0.8)), 1],
          [level(filter(tone(2.25, 96, 'saw'), 'band', 600, 0.8)), 0.4],
        ),
        (t) => {
          const x = (t * 12) % 1;
          return 0.12 + Math.exp(-7 * x) * Math.min(1, x * 14);
        },
      ),
    ),
  battle: (rand) =>
    mix(
      [
        fanfare([
          [69, 0, 0.1],
          [74, 0.12, 0.1],
          [81, 0.24, 0.3],
          [74, 0.24, 0.3],
        ]),
      ],
      [strike(rand, { body: 'skin', pitch: 200, ring: 0.35, hard: 0.6, drop: 0.5 }), 0.8, 0.24],
    ),
  addition: (rand) => run(rand, { body: 'bar', notes: notes(79, 86), step: 0.06, ring: 0.2 }),
  subtraction: (rand) => run(rand, { body: 'bar', notes: notes(75, 69), step: 0.07, ring: 0.2 }),
  portals: (rand) =>
    mix(
      [
        shape(
          tone(0.5, (t) => 500 + 900 * t + 90 * Math.sin(55 * t), 'triangle'),
          arch(0.5, 0.5),
        ),
        0.7,
      ],
      [whoosh(rand, { length: 0.5, from: 700, to: 3600, peak: 0.7 }), 0.5],
    ),
  eliminate: (rand) =>
    mix(
      [bubble(rand, { length: 0.07, from: 900, to: 350 })],
      [voice(rand, { length: 0.16, pitch: glide(560, 300, 0.14), vowels: 'ao', tract: 1.35 }), 0.6, 0.01],
    ),
  destroy: (rand) =>
    mix(
      [blast(rand, { size: 0.3, pitch: near(rand, 1.1, 0.06), bright: 0.5 }), 0.7],
      [strike(rand, { body: 'wood', pitch: near(rand, 330), ring: 0.2, hard: 0.8 }), 0.7],
      [crackle(rand, { length: 0.35, rate: 70, pitch: 1300 }), 0.6, 0.03],
    ),
  ball: (rand) => strike(rand, { body: 'bar', pitch: near(rand, hertz(89), 0.06), ring: 0.05, hard: 0.3 }),
  gateTick: (rand) => run(rand, { body: 'bar', notes: notes(84, 91), step: 0.03, ring: 0.07 }),
  gulp: (rand) => bubble(rand, { length: 0.08, from: near(rand, 620, 0.1), to: 260 }),
  bolt: (rand) =>
    mix(
      [strike(rand, { body: 'steel', pitch: near(rand, 740), ring: 0.16, hard: 0.7 }), 0.8],
      [whoosh(rand, { length: 0.1, from: 900, to: 3400, peak: 0.7 }), 0.5],
    ),
} satisfies Record<string, Maker>;

// Buttons and money of the war-car game. Its signals keep to D, E and A: these fit all three battle pieces.
import { hertz, mix, near } from '../synth/dsp';
import { run, strike, whoosh, type Body } from '../synth/materials';
import { notes, press, type Maker } from './phrases';

const coins =
  (list: number[], step: number, body: Body = 'steel'): Maker =>
  (rand) =>
    mix([run(rand, { body, notes: list.map((hz) => near(rand, hz, 0.006)), step, ring: 0.3, hard: 0.75 })]);

export const BUTTONS = {
  btn: press(880),
  close: (rand, take) => mix([press(880)(rand, take)], [press(587)(rand, take), 0.9, 0.06]),
  upgrade: (rand) =>
    mix(
      [run(rand, { body: 'bar', notes: notes(74, 76, 81, 86), step: 0.055, ring: 0.3, hard: 0.6, swell: 0.15 })],
      [whoosh(rand, { length: 0.3, from: 700, to: 3800, peak: 0.8 }), 0.3],
    ),
  reveal: (rand) =>
    mix(
      [whoosh(rand, { length: 0.08, from: 1800, to: 4200 }), 0.4],
      [strike(rand, { body: 'bar', pitch: near(rand, hertz(86), 0.01), ring: 0.22, hard: 0.5 }), 1, 0.03],
    ),
  silver: coins(notes(81, 86), 0.05, 'tin'),
  gold: coins(notes(76, 81, 86, 88), 0.045),
  diamond: (rand) => run(rand, { body: 'glass', notes: notes(81, 86, 88, 93, 98), step: 0.06, ring: 0.45, hard: 0.45 }),
} satisfies Record<string, Maker>;

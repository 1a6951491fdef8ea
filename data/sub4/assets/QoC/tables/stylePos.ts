import type { PartPosition, StylePos } from '../rows/homeRows';
import { ERAS, UNIVERSES } from '../rows/ids';
import { upTo } from './curves';

// x is measured from the centre of a floor; the lowest floor stands at y -130.
const RAM = { x: 170, y: -224 };
const REAR = { x: -40, y: -277 };
const FRONT = { x: 86, y: -277 };

/** The starship has pads instead of wheels. */
const hovers = (timeline: number, era: number) => timeline === 1 && era === 6;

const byEra = <T>(at: (timeline: number, era: number) => T) =>
  upTo(UNIVERSES).map((timeline) => upTo(ERAS).map((era) => at(timeline, era)));
const wheel = (position: PartPosition) => byEra((timeline, era) => (hovers(timeline, era) ? null : position));
const pad = (position: PartPosition) => byEra((timeline, era) => (hovers(timeline, era) ? position : null));
const unused = byEra(() => null);

export const STYLE_POS: StylePos = {
  kuai: byEra(() => RAM),
  lunzi1: wheel(REAR),
  lunzi2: wheel(FRONT),
  lunzi3: unused,
  lunzi4: unused,
  lunzi21: pad(REAR),
  lunzi22: pad(FRONT),
  lunzi31: unused,
  lunzi32: unused,
};

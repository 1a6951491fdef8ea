// The geometry of the defense mode. Cannon and gates are measured from the middle of the screen; the road is anchored
// to the bottom edge, so a tall phone gets a taller tower and a longer fall.
import { GateFunction } from '../shared/gates/BaseSensor';
import type { Place } from '../shared/places';

export const DEFENSE = {
  pivot: { x: -290, y: 170 },
  restAngle: 40,
  /** The origin of lanes, wall and bullets lies this far above the bottom edge, in the middle. */
  roadOrigin: 400,
  wallX: -190,
  /** By lane, how far right of `wallX` the climbing wall stops the fighters. They can strike only within 90. */
  faces: [-12, 25, 53],
  /** The height of each climbing wall above its lane. An enemy that gets over it escapes. */
  wallHeight: 200,
};

/** The sliding gate. Its path is relative to a parent at x `parentX`, whose y puts the gate at the board's `redY`. */
export const RED_GATE = {
  funcTag: GateFunction.EAT,
  width: 120,
  beginPos: { x: -100, y: 400 },
  endPos: { x: 400, y: 400 },
  speed: 40,
  autoRm: false,
  parentX: -80,
};

export interface GatePlace extends Place {
  width: number;
  funcTag: number;
  exParams: number;
}

export interface DefenseBoard {
  /** The height at which the red gate slides. */
  redY: number;
  gates: GatePlace[];
}

const gate =
  (funcTag: number) =>
  (exParams: number, x: number, y: number, width: number): GatePlace => ({ funcTag, exParams, x, y, width });
const [copies, eats] = [gate(GateFunction.CLONE), gate(GateFunction.EAT)];

export const DEFENSE_BOARDS: DefenseBoard[] = [
  // One wide gate that is hard to miss.
  { redY: 440, gates: [copies(5, 50, 100, 340)] },
  // Two gates in a row.
  { redY: -30, gates: [copies(2, -50, 330, 170), copies(3, 110, 130, 220)] },
  // An easy near gate, or a far one with more copies.
  { redY: 300, gates: [copies(4, -80, -20, 130), copies(11, 215, 130, 150)] },
  // Three gates like a staircase.
  { redY: -30, gates: [copies(2, -110, 440, 150), copies(2, 20, 285, 150), copies(2, 110, 130, 170)] },
  // A narrow gate between two eaters.
  {
    redY: 480,
    gates: [eats(3, -140, 130, 120), copies(7, 20, 130, 140), eats(3, 180, 130, 120), copies(2, 50, -30, 220)],
  },
  // An eater must be used up before the best gate can be reached.
  { redY: -30, gates: [copies(3, -160, 450, 140), eats(16, -20, 290, 170), copies(7, 10, 130, 170)] },
];

// How a titan moves. Each attack has a wind-up, which ends in the pose that the attack begins with.
import type { Bones, Pose } from '../../core/bones';
import type { Clip, Rig } from '../../core/content';
import { between, lerp, phase, track, wave, type Key } from '../../core/keys';

export const BONES: Bones = {
  shadow: [null, 0, 0],
  root: [null, 0, 0],
  farLeg: ['root', 46, -96],
  nearLeg: ['root', -46, -96],
  body: ['root', 0, -104],
  farArm: ['body', 88, -154],
  charge: ['farArm', 0, 150],
  head: ['body', 44, -202],
  nearArm: ['body', -88, -148],
};

/** Angles are in degrees; for limbs, negative is forwards. */
const STANDING = {
  x: 0,
  y: 0,
  /** The tilt of the whole figure, around the point between its feet. */
  tilt: 0,
  stretch: 1,
  /** How far the body has sunk between the legs. */
  sag: 0,
  lean: 0,
  head: 0,
  nearArm: 8,
  farArm: -14,
  nearLeg: 0,
  farLeg: 0,
  nearLift: 0,
  farLift: 0,
  /** The size of the ball of lightning around the far hand. */
  charge: 0,
  beaten: false,
};
export type TitanStance = Partial<typeof STANDING>;
type Motion = (t: number) => TitanStance;

export function titanPose(stance: TitanStance, t = 0): Pose {
  const s = { ...STANDING, ...stance };
  return {
    shadow: { x: s.x, scale: 1 + s.y / 400 },
    root: { x: s.x, y: s.y, turn: s.tilt, scaleY: s.stretch, scaleX: 1 / Math.sqrt(s.stretch) },
    farLeg: { turn: s.farLeg, y: -s.farLift },
    nearLeg: { turn: s.nearLeg, y: -s.nearLift },
    body: { turn: s.lean, y: s.sag },
    head: { turn: s.head, look: s.beaten ? 1 : 0 },
    farArm: s.farArm,
    nearArm: s.nearArm,
    charge: { scale: s.charge * (1 + 0.12 * wave(t, 5)), turn: 360 * t, opacity: s.charge > 0 ? 1 : 0 },
  };
}

const clip = (seconds: number, motion: Motion, events: Record<string, number[]> = {}): Clip => ({
  seconds,
  pose: (t) => titanPose(motion(t), t),
  events: Object.entries(events)
    .flatMap(([name, times]) => times.map((at) => ({ name, at: at / seconds })))
    .sort((a, b) => a.at - b.at),
});

/** The keys' times are seconds; the last one ends the clip. */
function keyed(keys: Key<TitanStance>[], events?: Record<string, number[]>): Clip {
  const [seconds] = keys.at(-1)!;
  return clip(seconds, (t) => between(STANDING, keys, t * seconds), events);
}

const breathe: Motion = (t) => ({
  stretch: 1 + 0.015 * wave(t),
  head: 3 * wave(t, 1, 0.15),
  nearArm: 8 + 4 * wave(t, 1, 0.1),
  farArm: -14 - 4 * wave(t, 1, 0.1),
});

const WALK_SECONDS = 2.6;
const STRIDE = 11;
/** The first foot lands at this fraction of the walk cycle, the second half a cycle later. */
const FOOTFALL = 0.25;

/** From its footfall a foot stands for half of the walk; then it is heaved up, swung forward and dropped. */
function leg(sinceFootfall: number): { turn: number; lift: number } {
  const u = (sinceFootfall + 1) % 1;
  if (u < 0.5) return { turn: lerp(-STRIDE, STRIDE, 2 * u), lift: 0 };
  return {
    turn: track(u, [
      [0.5, STRIDE],
      [0.9, -2 * STRIDE],
      [1, -STRIDE, 'late'],
    ]),
    lift: track(u, [
      [0.5, 0],
      [0.85, 34],
      [1, 0, 'late'],
    ]),
  };
}

const trudge: Motion = (t) => {
  const [far, near] = [leg(t - FOOTFALL), leg(t - FOOTFALL - 0.5)];
  const sinceFootfall = (2 * (t - FOOTFALL) + 1) % 1;
  const weight = track(sinceFootfall, [
    [0, 0.3],
    [0.12, 1, 'fast'],
    [0.75, -0.5],
    [1, 0.3, 'late'],
  ]);
  return {
    farLeg: far.turn,
    farLift: far.lift,
    nearLeg: near.turn,
    nearLift: near.lift,
    sag: 11 * weight,
    lean: 3 + 2 * weight + 3 * wave(t),
    head: 5 * wave(t, 2, 0.5),
    nearArm: 6 - 16 * wave(t),
    farArm: -16 + 16 * wave(t),
  };
};

const CROUCHED = { stretch: 0.82, sag: 16, lean: 14, head: -12, nearArm: 58, farArm: 34, nearLeg: 10, farLeg: -10 };
const REARED = { tilt: -4, y: -3, lean: -8, head: -6, nearArm: 46, farArm: -70, nearLeg: 4, farLeg: -34, farLift: 22 };
const CALLING = { stretch: 1.03, lean: -10, head: -18, farArm: -140, nearArm: 38, charge: 1 };
const HURLING = {
  x: 14,
  stretch: 0.95,
  lean: 13,
  head: 2,
  farArm: -84,
  nearArm: 56,
  nearLeg: 16,
  farLeg: -16,
  charge: 1.5,
};

const windUp = (pose: TitanStance, event: string) =>
  keyed(
    [
      [0, {}],
      [0.4, pose],
      [0.5, {}],
    ],
    { [event]: [0] },
  );

// The times of the events are those at which the game deals the damage.
export const RIG: Rig = {
  name: 'titan',
  bones: BONES,
  clips: {
    idle: clip(2, breathe),
    zou: clip(WALK_SECONDS, trudge, {
      farStep: [FOOTFALL * WALK_SECONDS],
      nearStep: [(FOOTFALL + 0.5) * WALK_SECONDS],
    }),
    crouch: windUp(CROUCHED, 'stonesAhead'),
    tiao: keyed(
      [
        [0, CROUCHED],
        [
          0.26,
          { y: -62, stretch: 1.06, sag: 0, lean: -6, nearArm: -150, farArm: -140, nearLeg: 22, farLeg: -30 },
          'fast',
        ],
        [
          0.5,
          { y: 0, stretch: 0.8, sag: 22, lean: 20, head: 8, nearArm: -30, farArm: -52, nearLeg: 14, farLeg: -16 },
          'late',
        ],
        [0.75, { stretch: 0.9 }],
        [1.2, STANDING],
      ],
      { landing: [0.5] },
    ),
    rear: windUp(REARED, 'trampleAhead'),
    cai: keyed(
      [
        [0, REARED],
        [
          0.5,
          { tilt: -11, y: -9, lean: -4, head: 16, nearArm: 70, farArm: -128, nearLeg: 11, farLeg: -82, farLift: 36 },
        ],
        [0.86, { tilt: -14, y: -11, farArm: -140, nearLeg: 14, farLeg: -96, farLift: 46, stretch: 1.04 }, 'even'],
        [
          1,
          {
            x: 22,
            y: 4,
            tilt: 0,
            stretch: 0.9,
            sag: 18,
            lean: 17,
            head: 6,
            nearArm: -10,
            farArm: -24,
            nearLeg: 26,
            farLeg: -24,
            farLift: 0,
          },
          'late',
        ],
        [1.2, { stretch: 0.96 }],
        [1.65, STANDING],
      ],
      { trample: [1] },
    ),
    reachUp: windUp(CALLING, 'lightningAhead'),
    /** For titans whose lightning the effect layer shows: the bolt strikes as the attack begins. */
    point: keyed([
      [0, CALLING],
      [0.08, HURLING, 'fast'],
      [0.7, { lean: 15, charge: 0 }],
      [1.15, STANDING],
    ]),
    hurl: keyed(
      [
        [0, CALLING],
        [0.68, { lean: -16, head: -10, farArm: -164, nearArm: 20, charge: 1.7, stretch: 1.05 }],
        [0.8, HURLING, 'late'],
        [1.2, { lean: 15, charge: 0 }],
        [1.65, STANDING],
      ],
      { bolts: [0.8] },
    ),
    fall: clip(2.6, fall, { reeling: [0], collapse: [1.3] }),
  },
};

/** The titan reels, sinks down between its legs, and slumps over. */
function fall(t: number): TitanStance {
  const keys: Key<TitanStance>[] = [
    [0, {}],
    [0.1, { lean: -16, head: -26, nearArm: 100, farArm: -130, stretch: 1.05, beaten: true }, 'fast'],
    [0.38, { lean: -8, head: -14, nearArm: 60, farArm: -150, stretch: 1 }],
    [
      0.5,
      {
        sag: 92,
        lean: 4,
        head: 20,
        nearArm: 30,
        farArm: -40,
        nearLeg: 84,
        farLeg: -84,
        nearLift: -62,
        farLift: -62,
        stretch: 0.86,
      },
      'late',
    ],
    [0.6, { lean: -4, head: -8, stretch: 1.02, nearArm: 50, farArm: -70 }, 'fast'],
    [0.8, { lean: 24, head: 26, stretch: 0.96, nearArm: -14, farArm: -62 }, 'late'],
    [0.88, { lean: 20, head: 20 }, 'fast'],
    [1, { lean: 24, head: 28 }],
  ];
  return { ...between(STANDING, keys, t), x: 5 * wave(t, 18) * (1 - phase(t, 0.3, 0.5)) };
}

// One-shot motions: strike, shoot, jump, die. A blow has a slow wind-up, a very fast hit, a short hold and a soft
// return.
import { between, lerp, phase, type Key } from '../../core/keys';
import { AIM } from './loops';
import { REST, type Motion, type Stance } from './stance';

const keyed =
  (...keys: Key<Partial<Stance>>[]): Motion =>
  (t) =>
    between(REST, keys, t);

const READY = { nearLeg: -8, farLeg: 10, hips: 8, lean: 4, head: -4, nearArm: -34, farArm: -82, melee: 92 };
const AIMING = { ...AIM, nearLeg: -10, farLeg: 12, hips: 9, lean: 3, head: -3 };
const SETTLED = { x: 0, y: 0, stretch: 1, hat: 0 };

/** The moment, from 0 to 1, at which the blow of `strike` lands and the bullet of `shoot` leaves. */
export const IMPACT = 0.4;

/** In the wind-up the arm stretches, so that the weapon shows above the hat. */
export const strike = keyed(
  [0, READY],
  [
    0.25,
    {
      lean: -18,
      head: 9,
      farArm: -190,
      farReach: 22,
      melee: 168,
      nearArm: -78,
      nearLeg: -18,
      farLeg: 26,
      farLift: 7,
      x: -7,
      stretch: 1.06,
      hat: 4,
      scarf: -8,
    },
  ],
  [0.32, { lean: -21, head: 11, farArm: -198, farReach: 25, melee: 166, x: -9 }, 'even'],
  [
    IMPACT,
    {
      lean: 25,
      head: -16,
      farArm: -58,
      farReach: 8,
      melee: 114,
      nearArm: 18,
      nearLeg: 28,
      farLeg: -28,
      farLift: 0,
      x: 17,
      y: 3,
      stretch: 0.92,
      hat: -9,
      mood: 'shout',
      sweep: 1,
      scarf: 10,
    },
    'fast',
  ],
  [
    0.56,
    { lean: 28, head: -18, farArm: -50, farReach: 4, melee: 116, nearArm: 26, x: 18, stretch: 0.96, hat: 6, sweep: 0 },
  ],
  [
    0.78,
    {
      lean: 7,
      head: 3,
      farArm: -72,
      farReach: 0,
      melee: 84,
      nearArm: -24,
      x: 6,
      y: 0,
      stretch: 1.03,
      hat: -3,
      mood: 'calm',
      scarf: 0,
    },
  ],
  [1, { ...READY, ...SETTLED }],
);

/** A shot that goes off at the moment `fire`. */
export const shoot = (fire: number) =>
  keyed(
    [0, AIMING],
    [fire * 0.7, { nearArm: -74, gun: 152, farArm: -84, lean: 12, head: 4, x: 4, mood: 'aim', hat: 3 }],
    [fire - 0.06, { lean: 13, stretch: 0.98 }, 'even'],
    [fire, { flash: 1 }, 'fast'],
    [
      lerp(fire, 1, 0.3),
      {
        nearArm: -72,
        gun: 150,
        nearReach: -7,
        farArm: -112,
        lean: -12,
        head: 12,
        x: -10,
        nearLeg: -24,
        farLeg: 26,
        farLift: 8,
        stretch: 1.05,
        hat: -11,
        mood: 'shout',
        flash: 0.4,
        scarf: -8,
      },
      'fast',
    ],
    [1, { ...AIMING, ...SETTLED, nearReach: 0, farLift: 0, flash: 0, mood: 'calm', scarf: 0 }, 'fast'],
  );

const CROUCH = {
  nearLeg: 34,
  farLeg: -34,
  hips: 11,
  lean: 24,
  head: -12,
  nearArm: 10,
  farArm: -50,
  farReach: 0,
  melee: 110,
  y: 7,
  stretch: 0.78,
  hat: -10,
};
const FALLING = {
  nearLeg: -14,
  farLeg: 22,
  lean: 8,
  head: -10,
  nearArm: -160,
  farArm: -150,
  farReach: 10,
  melee: 150,
  y: 0,
  stretch: 1.12,
  hat: 11,
  shadow: 0,
  mood: 'shout',
} as const;

/** A jump with a blow at its top. The game launches the body at once, so the crouch is very short. */
export const jump = keyed(
  [0, { ...CROUCH, shadow: 0 }],
  [
    0.12,
    {
      nearLeg: -26,
      farLeg: 14,
      hips: 7,
      lean: -6,
      head: 10,
      nearArm: -150,
      farArm: -168,
      farReach: 16,
      melee: 160,
      y: 0,
      stretch: 1.18,
      hat: 7,
      mood: 'shout',
    },
    'fast',
  ],
  [
    0.44,
    {
      nearLeg: 52,
      farLeg: -34,
      nearLift: 8,
      lean: -16,
      head: 8,
      nearArm: -118,
      farArm: -196,
      farReach: 24,
      melee: 166,
      stretch: 1.04,
      hat: -4,
    },
  ],
  [
    0.58,
    {
      nearLeg: -22,
      farLeg: 36,
      nearLift: 0,
      lean: 30,
      head: -18,
      nearArm: 14,
      farArm: -56,
      farReach: 8,
      melee: 116,
      stretch: 0.95,
      hat: -9,
      sweep: 1,
    },
    'fast',
  ],
  [0.76, { hat: 8, sweep: 0 }],
  [1, { ...READY, ...SETTLED, farReach: 0, mood: 'calm' }],
);

/** A fall from the sky that ends on the ground. */
export const drop = keyed(
  [0, FALLING],
  [0.8, { stretch: 1.22, nearArm: -176, farArm: -170 }],
  [1, { ...CROUCH, shadow: 1 }, 'late'],
);

export const land = keyed(
  [0, FALLING],
  [0.3, CROUCH, 'fast'],
  [0.7, { ...READY, ...SETTLED, stretch: 1.05, mood: 'calm' }],
  [1, SETTLED],
);

export const shocked: Motion = (t) => {
  const jolt = Math.floor(t * 12) % 2 ? 1 : -1;
  return {
    x: 3 * jolt,
    y: -6,
    stretch: 1.1,
    lean: -8,
    head: 8 * jolt,
    hat: -12 * jolt,
    mood: jolt > 0 ? 'dead' : 'shout',
    shock: t < 1 ? jolt : 0,
    nearArm: 110 + 14 * jolt,
    farArm: -126 + 14 * jolt,
    nearLeg: 26,
    farLeg: -26,
  };
};

const topple = keyed(
  [0, { lean: -10, head: -14, nearArm: -60, farArm: -100, melee: 100, nearLeg: 6, farLeg: -8, mood: 'shout' }],
  [
    0.08,
    { lean: -18, head: -24, nearArm: -85, farArm: -130, melee: 112, nearLeg: 12, farLeg: -16, x: -5, stretch: 0.94 },
    'fast',
  ],
  [
    0.26,
    {
      turn: -24,
      lean: -14,
      head: -12,
      nearArm: -124,
      farArm: -154,
      nearLeg: 42,
      farLeg: 4,
      x: -12,
      y: -24,
      stretch: 1.06,
      hat: 14,
      mood: 'dead',
    },
    'fast',
  ],
  [
    0.46,
    {
      turn: -60,
      lean: -8,
      head: 10,
      nearArm: -144,
      farArm: -168,
      nearLeg: 54,
      farLeg: 22,
      x: -20,
      y: -34,
      stretch: 1,
      hat: 10,
    },
    'even',
  ],
  [
    0.62,
    { turn: -96, lean: 6, head: -10, nearArm: -150, farArm: -110, nearLeg: 34, farLeg: 60, x: -14, y: -20, hat: -4 },
    'late',
  ],
  [0.74, { turn: -84, head: 6, nearLeg: 20, farLeg: 40, y: -26, hat: 6 }, 'fast'],
  [0.88, { turn: -90, lean: 0, head: -2, nearArm: -172, farArm: -196, nearLeg: 4, farLeg: 12, y: -20, hat: 0 }, 'late'],
  [1, {}],
);

/** Thrown back, turned over, flat on the ground; the weapon flies off by itself. */
export const die: Motion = (t) => ({ ...topple(t), dropped: phase(t, 0.08, 0.8) });

// Looping motions: walk, stand, cheer.
import { phase, track, wave } from '../../core/keys';
import type { Motion } from './stance';

export const AIM = { nearArm: -62, gun: 152, farArm: -70 };

/** Keeps the gun level whatever the rest of the body does. */
export const withGun =
  (motion: Motion): Motion =>
  (t) => ({ ...motion(t), ...AIM, nearArm: -62 + 4 * wave(t, 2, 0.1) });

/** Two steps on the spot. The body rides up over the standing leg and sways once; hat and weapon follow late. */
export const walk: Motion = (t) => {
  const [s, c] = [wave(t), wave(t, 1, -0.25)];
  return {
    hips: 6 * s,
    nearLeg: 34 * s,
    farLeg: -34 * s,
    nearLift: Math.max(0, -c) * 7,
    farLift: Math.max(0, c) * 7,
    y: 4 * s * s,
    stretch: 1 + 0.035 * wave(t, 2, -0.25),
    lean: 5 + 4 * wave(t, 2) + 6 * c,
    head: -5 - 7 * wave(t, 2, 0.14) - 8 * wave(t, 1, -0.19),
    hat: 4 * wave(t, 2, 0.32),
    scarf: 6 * wave(t, 2),
    nearArm: -24 - 36 * s,
    farArm: -80 + 14 * s,
    melee: 92 + 11 * wave(t, 2, 0.1) - 8 * c,
  };
};

/** The same gait with steps scaled by `share`, for a large or slow figure. */
export const withStride =
  (share: number, motion: Motion): Motion =>
  (t) => {
    const { hips = 0, nearLeg = 0, farLeg = 0, ...rest } = motion(t);
    return { ...rest, hips: hips * share, nearLeg: nearLeg * share, farLeg: farLeg * share };
  };

/** The same steps, head first and with both arms out, so that a horde does not all walk alike. */
export const shamble: Motion = (t) => ({
  ...walk(t),
  lean: 14 + 3 * wave(t, 2),
  head: -16 + 7 * wave(t, 1, 0.2),
  nearArm: -96 + 10 * wave(t, 2, 0.2),
  farArm: -112 + 9 * wave(t, 2, 0.35),
  melee: 108,
  mood: 'shout',
});

/** The walk of a stiff corpse. */
export const hop: Motion = (t) => {
  const air = Math.sin(Math.PI * phase(t, 0.2, 1));
  return {
    y: -24 * air,
    stretch: track(t, [
      [0, 1],
      [0.1, 0.84],
      [0.3, 1.1],
      [1, 1],
    ]),
    nearLeg: 14 * air,
    farLeg: 14 * air,
    nearArm: -92 + 8 * air,
    farArm: -86 + 8 * air,
    hat: -5 * wave(t),
  };
};

export const idle: Motion = (t) => ({
  stretch: 1 + 0.022 * wave(t),
  lean: 2 + wave(t, 1, 0.1),
  head: -3 + 2.5 * wave(t, 1, 0.2),
  hat: 1.5 * wave(t, 1, 0.3),
  scarf: 3 + 4 * wave(t, 2),
  farArm: -106 + 4 * wave(t, 1, 0.15),
  melee: 122,
  nearArm: -16 + 4 * wave(t, 1, 0.25),
});

/** After a lost battle: head and weapon hang, and the chest heaves in a sigh. */
export const sigh: Motion = (t) => ({
  stretch: 0.97 + 0.03 * wave(t),
  lean: 8 - 2 * wave(t, 1, 0.1),
  head: 7 - 3 * wave(t, 1, 0.2),
  hat: 4 + 1.5 * wave(t, 1, 0.3),
  mood: 'sad',
  scarf: -9 + wave(t),
  farArm: -34 + 3 * wave(t, 1, 0.15),
  melee: 150,
  nearArm: -10 + 3 * wave(t, 1, 0.25),
  gun: 130,
});

export const cheer: Motion = (t) => ({
  y: -8 * Math.abs(wave(t)),
  stretch: 1 - 0.05 * wave(t, 2, -0.25),
  lean: -4,
  head: -8 + 4 * wave(t, 2, 0.1),
  hat: 3 * wave(t, 2, 0.3),
  mood: 'shout',
  scarf: 6 * wave(t, 2),
  farArm: -150 + 10 * wave(t, 2),
  farReach: 14,
  melee: 164,
  nearArm: 128 + 12 * wave(t, 2),
  nearReach: 12,
  gun: -146,
  nearLeg: -12,
  farLeg: 12,
});

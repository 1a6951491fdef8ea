// A body's stance, in terms that do not depend on which way it faces, and the bones that a stance moves.
import type { Bones, Pose } from '../../core/bones';
import { polar } from '../../core/paths';
import type { Costume } from './costume';
import { MOODS, type Mood } from './faces';

/** Angles are in degrees; for limbs, negative is forwards. Lengths are in design pixels, with x forwards. */
export const REST = {
  x: 0,
  y: 0,
  turn: 0,
  stretch: 1,
  lean: 0,
  head: 0,
  hat: 0,
  scarf: 0,
  mood: 'calm' as Mood,
  hips: 7,
  nearLeg: 0,
  farLeg: 0,
  nearLift: 0,
  farLift: 0,
  nearArm: -38,
  farArm: -78,
  nearReach: 0,
  farReach: 0,
  /** The turn of the weapon in the far hand and of the gun in the near one. */
  melee: 92,
  gun: 98,
  /** How far the weapon has flown from the hand, 0 to 1. */
  dropped: 0,
  /** The visibility of the shadow, the swoosh behind a blow, the muzzle flash and the electric shock. */
  shadow: 1,
  sweep: 0,
  flash: 0,
  shock: 0,
};
export type Stance = typeof REST;

/** The stance for a time from 0 to 1. */
export type Motion = (t: number) => Partial<Stance>;

/** The fields of a costume that affect the bones. */
export type Build = Pick<Costume, 'looks' | 'width'>;

export const bonesOf = ({ looks: side, width }: Build): Bones => ({
  shadow: [null, 0, 0],
  dropped: [null, side * 34, -56],
  root: [null, 0, 0],
  farLeg: ['root', 0, -24],
  nearLeg: ['root', 0, -24],
  body: ['root', 0, -24],
  scarf: ['body', side * -8, -28],
  neck: ['body', 0, -32],
  head: ['neck', side * 4, -25],
  hat: ['head', 0, 0],
  farArm: ['body', side * (width - 6), -27],
  melee: ['farArm', 0, 22],
  nearArm: ['body', side * (5 - width), -27],
  gun: ['nearArm', 0, 22],
  flash: ['gun', 0, -70],
  sweep: ['root', 0, -56],
  shock: ['root', 0, -60],
});

export function poseOf({ looks: side }: Build, stance: Partial<Stance>): Pose {
  const s = { ...REST, ...stance };
  const arm = (turn: number, reach: number) => {
    const [x, y] = polar(reach, turn + 90);
    return { x: side * x, y, turn: side * turn };
  };
  const inHand = s.dropped > 0 ? 0 : 1;
  return {
    shadow: { x: side * (s.x + s.turn * 0.4), scaleX: 1 - s.turn / 130, opacity: s.shadow },
    dropped: {
      x: side * 10 * s.dropped,
      y: s.dropped * (350 * s.dropped - 300),
      turn: side * (30 + 420 * s.dropped),
      opacity: 1 - inHand,
    },
    root: { x: side * s.x, y: s.y, turn: side * s.turn, scaleX: 1 / Math.sqrt(s.stretch), scaleY: s.stretch },
    farLeg: { x: side * s.hips, y: -s.farLift, turn: side * s.farLeg },
    nearLeg: { x: side * -s.hips, y: -s.nearLift, turn: side * s.nearLeg },
    body: side * s.lean,
    scarf: { turn: side * s.scarf * 2, scaleX: 1 + s.scarf / 90 },
    neck: side * s.head,
    head: { look: MOODS.indexOf(s.mood) },
    hat: side * s.hat,
    farArm: arm(s.farArm, s.farReach),
    melee: { turn: side * s.melee, opacity: inHand },
    nearArm: arm(s.nearArm, s.nearReach),
    gun: { turn: side * s.gun, opacity: inHand },
    flash: { scale: 0.5 + s.flash * 0.6, opacity: s.flash * 3 },
    sweep: { scaleX: side, opacity: s.sweep },
    shock: { opacity: Math.abs(s.shock), scaleX: s.shock < 0 ? -1 : 1 },
  };
}

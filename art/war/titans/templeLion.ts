/*
 * Draws an upright lion with a curled mane, jade bands and a bell as separate parts for the shared
 * rig. The small curl helper serves both the shoulders and the ring of hair around the face. Parts
 * that need hidden edges are painted early and covered by what follows: the claws by the paw, the
 * mane by the face. The eye points equal the centres of the two white eyeballs, so move both
 * together.
 */
import { arc, ball, blob, limb, line, polar, poly, rect } from '../../core/paths';
import { BONE, dark, INK, pale } from '../ink/light';
import { flat, group, solid, spots, stroke } from '../ink/shapes';
import type { TitanParts } from './TitanParts';

const FUR = '#f0b84a';
const MANE = '#d8483c';
const JADE = '#3fb89a';

/**
 * The spiral is drawn to suit a ball of radius 25 and scaled for others; a shoulder curl of 28
 * enlarges it by 28 / 25 = 1.12.
 */
const curl = (x: number, y: number, r: number) => [
  solid(ball(x, y, r), MANE, 'ball'),
  group(stroke('M-12 0a12 12 0 1 1 12 12a7 7 0 1 1-5-12', dark(MANE, 0.4), 4), x, y, 0, r / 25),
];

/**
 * The band is 72 wide where the leg is about 62, so it stands out on both sides like a ring.
 */
const leg = (colour: string) => [
  solid(poly('-40,-20,16 36,-20,16 30,52,8 58,70,14 58,96 -36,96 -32,50,10', 6), colour, 'ball'),
  [12, 36].map((x) => stroke(line([x, 80], [x, 95]), dark(colour, 0.5), 4)),
  solid(rect(-38, 38, 72, 16, 7), JADE, 'lying'),
];

/**
 * The claws start at 136, inside the paw, and only their tips show below it, down to 166. The curl
 * comes last, to cover the shoulder joint.
 */
const arm = (colour: string) => [
  solid(limb(0, 0, -4, 84, 64, 48), colour, 'standing'),
  [-26, -2, 22].map((x) =>
    solid(
      poly([
        [x - 9, 136],
        [x + 9, 136],
        [x + 5, 166, 1],
      ]),
      BONE,
    ),
  ),
  solid(blob('-42,116 -28,86 24,84 38,114 26,144 -30,146'), colour, 'ball'),
  solid(rect(-34, 72, 62, 18, 8), JADE, 'lying'),
  curl(-4, -4, 28),
];

/** A temple's guardian lion, standing on its hind legs. */
export const templeLion = (): TitanParts => ({
  farLeg: leg(dark(FUR, 0.26)),
  nearLeg: leg(FUR),
  farArm: arm(dark(FUR, 0.26)),
  nearArm: arm(FUR),
  body: [
    solid(poly('-70,0,10 -160,-10,30 -184,-110,1 -150,-84,4 -140,-134,1 -118,-64,10 -80,-44'), MANE, 'ball'),
    solid(blob('-96,-30 -108,-120 -66,-180 20,-190 94,-156 104,-80 78,0 0,20 -72,12'), FUR, 'ball'),
    flat(blob('-20,-40 -18,-110 40,-124 80,-90 64,-14 14,2'), pale(FUR, 0.5)),
    stroke(arc(-50, -164, 30, -84, 94, -150), JADE, 16, { rim: true }),
    solid(ball(32, -100, 22), '#ffd84a', 'glossy'),
    stroke(line('32,-98 32,-80'), INK, 4),
    flat(ball(32, -98, 5), INK),
  ],
  eyes: '8,-24 44,-25',
  head: [
    Array.from({ length: 9 }, (_, i) => {
      // Nine steps of 30 run from 84 to 324 degrees; a full ring would take twelve, so a third
      // stays open. Neighbours lie about 33 apart and are 50 wide, so they overlap without gaps.
      const [x, y] = polar(64, 84 + i * 30);
      // Shifts the ring's centre to -2,-12, while the face painted next covers its inner edge.
      return curl(x - 2, y - 12, 25);
    }),
    solid(blob('-46,6 -40,-48 6,-68 52,-48 64,-6 56,40 4,52 -34,38'), FUR, 'ball'),
    solid(ball(8, -24, 15), '#ffffff', 'ball'),
    solid(ball(44, -25, 13), '#ffffff', 'ball'),
    spots('12,-22,6 47,-23,5.4', INK),
    stroke(line('-10,-44 22,-34'), JADE, 10, { rim: true }),
    stroke(line('34,-35 60,-45'), JADE, 10, { rim: true }),
    flat(poly('-16,10 66,8 58,40,12 -4,42,12', 5), '#4a1538'),
    flat(ball(28, 36, 16, 6), '#ff7a8a'),
    [-2, 52].map((x) =>
      flat(
        poly(
          [
            [x - 7, 12],
            [x + 7, 12],
            [x, 34],
          ],
          1,
        ),
        BONE,
      ),
    ),
    solid(ball(12, 6, 21, 13), pale(FUR, 0.5), 'ball'),
    solid(ball(48, 5, 20, 13), pale(FUR, 0.5), 'ball'),
    solid(poly('16,-12 46,-12 31,6', 6), MANE),
  ],
});

/*
 * Draws the titan with id 4 as six loose parts, which titans.ts hangs on the shared rig. The
 * helpers build each limb around a joint at 0,0; the far limbs get a darker shade than the near
 * ones. Later shapes are painted over earlier ones, so the order within a list matters. Only one
 * eye shows, so the eye text holds a single point, which must stay on the centre of the yellow
 * eyeball.
 */
import { ball, blob, limb, line, points, poly, rect } from '../../core/paths';
import { BONE, dark, INK } from '../ink/light';
import { flat, solid, stroke, type Drawing } from '../ink/shapes';
import type { TitanParts } from './TitanParts';

const SCALES = '#3fb8a8';
const ROBE = '#5a4ab8';
const GOLD = '#ffc83a';
/**
 * Colours the belt and the tuft of the tail too, so a change here reaches beyond the head.
 */
const MANE = '#ff7a4a';

/**
 * One claw for each x, painted in the order given. With y 88 and places 42 and 18, the tips end at
 * 62,96 and 38,96, just above the sole at 97.
 */
const claws = (y: number, ...places: number[]) =>
  places.map((x) =>
    solid(
      poly([
        [x - 8, y - 9],
        [x + 20, y + 8, 1],
        [x - 8, y + 8],
      ]),
      BONE,
    ),
  );

/**
 * The sole lies 97 below the joint, which matches the rig's hip height of 96; a longer leg would
 * sink into the road.
 */
const leg = (colour: string) => [
  solid(limb(0, -6, 0, 62, 54, 40), colour, 'standing'),
  solid(poly('-28,62 22,62 46,78 44,97,4 -30,97,4', 8), colour, 'ball'),
  claws(88, 42, 18),
];

/**
 * Takes a shade, not a colour, because scales, robe and gold must all darken together. The held
 * thing is painted first, so the hand overlaps it: the pearl spans 134 to 186, the hand's outline
 * ends at 148.
 */
const arm = (shade: number, held: Drawing = []) => [
  held,
  solid(blob('-28,124 -20,100 14,100 28,124 20,148 -20,148'), dark(SCALES, shade), 'ball'),
  solid(poly('-30,-24,22 30,-24,22 36,104 -48,110', 6), dark(ROBE, shade), 'standing'),
  solid(poly('-49,92 37,86 39,108 -51,114', 6), dark(GOLD, shade), 'lying'),
];

/** The lord of the sea in his robe, with the pearl that calls lightning. */
export const dragonKing = (): TitanParts => ({
  farLeg: leg(dark(SCALES, 0.26)),
  nearLeg: leg(SCALES),
  farArm: arm(0.26, solid(ball(4, 160, 26), '#bff4ff', 'glossy')),
  nearArm: arm(0),
  body: [
    solid(poly('-176,-56 -206,-110,1 -180,-98,2 -170,-130,1 -152,-62'), MANE),
    solid('M-60-30C-110 40-150 10-150-64H-180C-196 60-100 90-40 20z', SCALES, 'ball'),
    solid(poly('-92,-176,30 88,-176,30 84,-70,20 104,34,8 -104,34,8 -90,-70,20'), ROBE),
    solid(poly('-14,-176 66,-176 28,-84', 5), '#ffe0a0'),
    stroke(line('-18,-174 28,-84 70,-174'), GOLD, 10),
    [-66, -22, 22, 66].map((x) => stroke(`M${x - 18} 24a18 18 0 0 1 36 0m-10 0a8 8 0 0 0-16 0`, '#7af0e0', 5)),
    solid(rect(-94, -72, 184, 26, 10), MANE, 'lying'),
    solid(ball(26, -59, 21), GOLD, 'glossy'),
  ],
  eyes: '14,-30',
  head: [
    points('-14,-48,-42,-108 -30,-82,-62,-84 18,-50,16,-112 17,-86,42,-100').map(([x1, y1, x2, y2]) =>
      solid(limb(x1, y1, x2, y2, 15, 9), GOLD, 'standing'),
    ),
    solid(
      poly('-20,-54 -70,-52,1 -52,-32 -88,-14,1 -56,-2 -76,30,1 -40,26 -36,60,1 0,34 26,76,1 46,36', 3),
      MANE,
      'ball',
    ),
    solid(poly('-10,10 84,14 78,40,10 -6,44,14', 5), dark(SCALES, 0.2)),
    flat(poly('6,6 84,6 78,26 14,28', 5), '#4a1538'),
    solid(
      poly('-42,24,20 -44,-60,30 36,-62,18 50,-28,6 82,-34,10 102,-14,12 96,12,8 14,12,10 -4,36,10'),
      SCALES,
      'ball',
    ),
    [30, 52, 76].map((x) =>
      flat(
        poly(
          [
            [x - 6, 13],
            [x + 6, 13],
            [x, 26],
          ],
          1,
        ),
        BONE,
      ),
    ),
    solid(ball(14, -30, 14, 12), '#fff27a', 'plain'),
    flat(ball(18, -29, 4, 8), INK),
    stroke(line('-8,-50 32,-38'), '#ffffff', 9, { rim: true }),
    flat(ball(84, -19, 5, 4), INK),
    stroke('M70-2C52 0 44 40 66 54C80 62 92 52 86 44', GOLD, 5, { rim: true }),
  ],
});

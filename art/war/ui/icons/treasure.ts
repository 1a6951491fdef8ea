/*
 * Draws coins, gems and the things that hold them, again as functions that return shapes from back
 * to front round 0,0. The gem is a function of its own, because several containers place smaller
 * copies of it through `group`. Containers get their depth from the order of painting: what lies
 * inside comes before the front wall, which then hides its lower part. Outlines are left to the
 * callers.
 */
import { arc, ball, blob, poly, rect, star } from '../../../core/paths';
import { INK } from '../../ink/light';
import { flat, group, solid, stroke } from '../../ink/shapes';

/**
 * Four flat facets lie on the blue body. The upper right and the wedge in the middle have no facet
 * of their own: there the body's colour shows through. Neighbouring facets share corners on the
 * line y -8, so move such a corner in both.
 */
const gem = () => [
  solid(poly('-20,-27 20,-27 35,-8 0,32 -35,-8', 3), '#3fa8ff', 'plain'),
  flat(poly('-20,-25 -8,-25 -14,-8,0 -32,-8', 1), '#d2f4ff'),
  flat(poly('-8,-25 8,-25 14,-8 -14,-8', 0), '#8fdcff'),
  flat(poly('-32,-8 -14,-8 0,29', 0), '#6cc6ff'),
  flat(poly('14,-8 32,-8 0,29', 0), '#2676d8'),
];

/** Currencies and their containers. */
export const TREASURE_ICONS = {
  // The light disc is smaller than the dark one and shifted to the upper left. That leaves a dark
  // crescent, up to about 4.5 wide, at the lower right, so the face looks sunk.
  coin: () => [
    solid(ball(0, 0, 34), '#ffc22e', 'ball'),
    flat(ball(0, 0, 25), '#f09a1c'),
    flat(ball(-1.5, -2, 23), '#ffd95a'),
    solid(poly(star(0, 0, 17, 5, 0.5), 1), '#f09a1c', 'plain', { bare: true }),
    stroke(arc(-23, -14, -17, -24, -6, -27), '#fff8d8', 5),
  ],
  gem,
  bean: () => [
    solid(blob('-26,-6 -18,-28 4,-26 10,-10 26,-2 26,20 6,31 -16,20'), '#46d27c', 'glossy'),
    stroke(arc(-8, -18, -14, 4, 8, 18), '#1f8a5c', 4),
    solid(blob('2,-26 8,-42 26,-42 20,-28'), '#b6f07a', 'plain'),
  ],
  // The same hexagon twice, the light one 2 units higher, so that a thin dark edge remains below
  // it.
  silver: () => [
    solid(poly('-18,-32 18,-32 36,0 18,32 -18,32 -36,0'), '#b8c8ec', 'ball'),
    flat(poly('-13,-22 13,-22 25,0 13,22 -13,22 -25,0', 3), '#8a9ad0'),
    flat(poly('-13,-24 13,-24 25,-2 13,20 -13,20 -25,-2', 3), '#e4ecff'),
    solid(poly('4,-19 -13,3 -2,3 -5,18 13,-5 2,-5', 1), '#9a6cf0', 'plain', { bare: true }),
  ],
  // Drawn upright and turned by 32 degrees as a whole. `metal` colours everything but the hole,
  // and a call without arguments gives a gold key.
  key: (metal = '#ffc22e') => [
    group(
      [
        solid(rect(-4, -6, 8, 40, 2), metal, 'standing'),
        solid(rect(2, 14, 15, 7, 2), metal),
        solid(rect(2, 25, 12, 7, 2), metal),
        solid(ball(0, -18, 17), metal, 'ball'),
        solid(ball(0, -18, 7), '#6a4a9a', 'plain'),
      ],
      0,
      0,
      32,
    ),
  ],
  // The gold band, from y -6 to 3, covers the seam where the lid ends at -2 and the box begins at
  // -4.
  chest: () => [
    solid(rect(-36, -4, 72, 36, 5), '#c9743a'),
    solid('M-36-2V-10C-36-30-24-34-12-34H12C24-34 36-30 36-10V-2z', '#e0934a'),
    solid(rect(-38, -6, 76, 9, 3), '#ffc22e', 'lying'),
    solid(rect(-26, -32, 8, 62, 1), '#ffc22e', 'standing'),
    solid(rect(18, -32, 8, 62, 1), '#ffc22e', 'standing'),
    solid(rect(-8, -10, 16, 19, 4), '#fff3d8'),
    flat(ball(0, -2, 3), INK),
    flat(rect(-1.4, -2, 2.8, 7, 1), INK),
  ],
  // The order is lid, dark inside, treasure, front wall. The wall and its band start at y 2 and 0
  // and hide the lower part of the treasure, which would otherwise seem to float in front.
  open: () => [
    solid('M-34-12C-36-40-24-46-12-46H12C24-46 36-40 34-12z', '#a85a30'),
    solid(rect(-33, -14, 66, 18, 1), '#5a2c2c', 'plain'),
    solid(ball(-14, 0, 12), '#8fdcff', 'glossy'),
    solid(poly('-12,-18 10,-18 18,-8 0,12 -20,-8', 2), '#6cc6ff'),
    solid(ball(18, 0, 10), '#ffc22e', 'glossy'),
    solid(rect(-36, 2, 72, 32, 5), '#c9743a'),
    solid(rect(-38, 0, 76, 9, 3), '#ffc22e', 'lying'),
    solid(rect(-26, 2, 8, 31, 1), '#ffc22e', 'standing'),
    solid(rect(18, 2, 8, 31, 1), '#ffc22e', 'standing'),
    solid(rect(-8, 2, 16, 16, 4), '#fff3d8'),
  ],
  // The large gem is last, so it overlaps the two at its sides.
  gems: () =>
    [
      [-24, 14, 0.62, 0],
      [24, 15, 0.6, 0],
      [0, -8, 0.82, 0],
    ].map(([x, y, s]) => group(gem(), x, y, 0, s)),
  // The gold band lies over the joint of neck and sack. At half size the gem reaches 17.5 to
  // either side and fits on the sack.
  bag: () => [
    solid(poly('-10,-20 -22,-38,5 -6,-32,2 4,-40 10,-32,2 24,-36,5 12,-20'), '#c87a4a'),
    solid(blob('-12,-20 14,-20 32,8 28,32 0,37 -28,32 -32,8'), '#d8905a', 'ball'),
    solid(rect(-16, -24, 33, 9, 4), '#ffc22e', 'lying'),
    group(gem(), 0, 10, 0, 0.5),
  ],
  // The gems are painted before the cart, so its rail hides their lower tips. The middle one rises
  // to about y -50, higher than the other icons here.
  cart: () => [
    [
      [-22, -22, 0.56],
      [22, -23, 0.56],
      [0, -32, 0.68],
    ].map(([x, y, s]) => group(gem(), x, y, 0, s)),
    solid(poly('-40,-12 40,-12 32,22,6 -32,22,6'), '#b9753a'),
    solid(rect(-43, -15, 86, 10, 4), '#ffc22e', 'lying'),
    solid(ball(-18, 26, 12), '#8d8aa0', 'ball'),
    solid(ball(18, 26, 12), '#8d8aa0', 'ball'),
  ],
  // The vertical ribbon is painted after the lid and runs across lid and box in one piece.
  gift: () => [
    solid(rect(-29, -8, 58, 40, 5), '#ff5fa0'),
    solid(rect(-34, -20, 68, 16, 5), '#ff7ab4'),
    solid(rect(-7, -20, 14, 52, 1), '#ffc22e'),
    solid(blob('-2,-20 -24,-24 -24,-38 -8,-36'), '#ffc22e'),
    solid(blob('2,-20 24,-24 24,-38 8,-36'), '#ffc22e'),
  ],
  crown: () => [
    solid(poly('-28,20,3 -32,-18 -14,-2 0,-28 14,-2 32,-18 28,20,3', 2), '#ffc22e'),
    flat(ball(0, 8, 5), '#ff5648'),
  ],
  heart: () => [
    solid('M0 30C-46 2-38-32-16-30C-6-29-1-22 0-17C1-22 6-29 16-30C38-32 46 2 0 30z', '#ff5a6a', 'ball'),
    stroke(arc(-24, -8, -25, -19, -14, -21), '#fff', 6, { opacity: 0.9 }),
  ],
};

import { ball, poly, rect, star } from '../../core/paths';
import { dark, pale } from '../ink/light';
import { flat, solid, spots, stroke } from '../ink/shapes';
import { band } from './band';

/** The car weapons of the second universe. */
export const SECOND_WEAPONS = {
  chainsaw: (a = '#ff9a3a', b = '#eef2fa') => [
    solid(
      poly(
        '4,-7 10,-13 16,-8 22,-13 28,-8 34,-13 40,-8 46,-12 58,-5,3 62,0,2 58,5,3 46,12 40,8 34,13 28,8 22,13 16,8 10,13 4,7',
        1,
      ),
      '#6a7490',
    ),
    flat(rect(4, -3.6, 44, 7.2, 3), b),
    solid(rect(-22, -13, 30, 26, 6), a),
    solid(rect(-16, -6, 12, 12, 3), '#4a4560'),
  ],
  nailer: (a = '#8d9ab5', b = '#e8723a') => [
    solid(rect(-20, -10, 40, 17, 4), b, 'lying'),
    solid(rect(16, -6, 30, 10, 3), a, 'lying'),
    solid(rect(-2, 2, 14, 15, 3), a),
    solid(poly('44,-9 60,-4 60,2 44,7', 2), '#4a4560'),
    band(8, '#ffd24a', 23, 6),
  ],
  bottle: (a = '#5ac88a', b = '#ff8a2e') => [
    solid(rect(-18, -13, 26, 26, 5), '#66708a', 'lying'),
    solid(poly('4,-10,5 20,-10,6 28,-5,3 40,-4 40,4 28,5,3 20,10,6 4,10,5', 2), a, 'lying'),
    solid(poly('38,-7 50,-12,1 49,-3 60,0,1 48,4 50,11,1 38,6', 2), b),
  ],
  thorn: (a = '#7ab04a', b = '#ff8ac0') => [
    solid(poly('-22,-5 34,-5 62,0,1 34,5 -22,5', 3), a, 'lying'),
    [-8, 10, 28].map((x, i) =>
      solid(
        poly(
          i % 2
            ? [
                [x - 5, 4, 1],
                [x + 2, 15, 1],
                [x + 6, 4, 1],
              ]
            : [
                [x - 5, -4, 1],
                [x + 2, -15, 1],
                [x + 6, -4, 1],
              ],
        ),
        a,
      ),
    ),
    solid(ball(-16, 0, 9), b, 'ball'),
    flat(ball(-16, 0, 3.4), '#ffe04a'),
  ],
  pitcher: (a = '#7ab04a', b = '#ff7ac0') => [
    solid(poly('-22,-4 4,-9,8 30,-16,3 38,-18 38,18 30,16,3 4,10,8 -22,5'), a, 'lying'),
    solid(ball(40, 0, 8, 18), b),
    flat(ball(41, 0, 4, 12), '#6a1c50'),
    solid(ball(56, 3, 6), '#c8ff5a', 'glossy'),
  ],
  spore: (a = '#ff7a5a', b = '#fff1d6') => [
    solid(rect(-18, -9, 26, 18, 5), b, 'lying'),
    solid('M6-22C34-22 40-10 40 0C40 10 34 22 6 22C12 10 12-10 6-22z', a, 'ball'),
    spots('20,-11,4.6 28,3,4 17,12,3.4', '#fff'),
  ],
  iciclelance: (a = '#9ae8ff', b = '#fff') => [
    solid(rect(-22, -6, 28, 12, 4), '#5a5a90', 'lying'),
    solid(poly('4,-12 28,-9 62,0,1 28,9 4,12', 3), a, 'lying'),
    solid(rect(0, -14, 9, 28, 4), b),
  ],
  frostgun: (a = '#6a90d0', b = '#9af4ff') => [
    solid(poly('-20,-11,5 22,-8 22,8 -20,11,5', 3), a, 'lying'),
    solid(poly('20,-8 42,-16,3 42,16,3 20,8', 2), '#fff', 'lying'),
    solid(poly(star(48, 0, 13, 6, 0.55), 1), b),
    band(-6, '#ffd86a', 25, 6),
  ],
  snowball: (a = '#5a5a90', b = '#fff') => [
    solid(ball(18, -2, 14), b, 'ball'),
    solid(poly('-18,-6,4 4,-8 14,-17 16,-4,6 16,6,6 14,17 4,8 -18,6,4', 3), a, 'lying'),
  ],
  maw: (a = '#a8788a', b = '#ff8a2e') => [
    solid(poly('-22,-10 8,-12 30,-18,1 40,-8 54,-10,1 44,0,3 54,10,1 40,8 30,18,1 8,12 -22,10'), a, 'lying'),
    flat(ball(34, 0, 8, 6), b),
    flat(ball(36, 0, 4, 3), '#fff0a0'),
  ],
  flame: (a = '#8a6078', b = '#ff8a2e') => [
    solid(rect(-4, -5, 30, 10, 2), a, 'lying'),
    solid(ball(-8, 0, 16), '#e0503c', 'ball'),
    solid(poly('26,-4 38,-11 64,-4,1 50,0,3 60,7,1 38,10 26,4'), b),
    flat(poly('28,-2 40,-5 50,-1,1 39,5 28,3', 3), '#ffe46a'),
    band(22, '#ffc22e', 16, 6),
  ],
  lavaball: (a = '#96688a', b = '#ff8a2e') => [
    solid(ball(14, 0, 14), b, 'glossy'),
    solid(poly('-18,-9,6 8,-14,3 14,-17,1 16,-5 16,5 14,17,1 8,14,3 -18,9,6'), a, 'lying'),
  ],
  thunderhammer: (a = '#b8c4ee', b = '#ffe04a') => [
    solid(rect(-22, -4, 50, 8, 3), '#8a6a4a', 'lying'),
    solid(rect(26, -14, 32, 28, 5), a),
    solid(rect(22, -12, 7, 24, 3), dark(a, 0.4), 'standing'),
    flat(poly('45,-11 36,1 42,1 38,11 48,-2 42,-2', 0), b),
  ],
  stormlamp: (a = '#8a7a6a', b = '#fff06a') => [
    solid(rect(-20, -9, 26, 18, 5), a, 'lying'),
    band(6, '#e8965a', 22, 6),
    band(15, '#e8965a', 20, 6),
    band(24, '#e8965a', 18, 6),
    solid(ball(44, 0, 14), b, 'glossy'),
    solid(rect(52, -8, 8, 16, 3), a, 'standing'),
  ],
  thunderdrum: (a = '#d0508a', b = '#fff1d6') => [
    solid(poly('-16,-12 2,-17,8 20,-14,3 20,14,3 2,17,8 -16,12'), a, 'lying'),
    solid(ball(21, 0, 7, 15), b),
    flat(poly('24,-8 18,1 22,1 19,9 26,-2 22,-2', 0), '#ffb02e'),
    band(-10, '#ffe04a', 26, 5),
  ],
  claw: (a = '#4affd0', b = '#3a3a78') => [
    solid(rect(-22, -8, 30, 16, 5), b, 'lying'),
    [-12, 0, 12].map((y, i) =>
      solid(
        poly([
          [4, y - 5, 2],
          [32, y * 1.3 - 6, 6],
          [60, y * 0.5, 1],
          [34, y * 1.3 + 5, 6],
          [4, y + 5, 2],
        ]),
        i === 1 ? pale(a, 0.35) : a,
      ),
    ),
  ],
  prism: (a = '#ff6ad8', b = '#8a6ad0') => [
    solid(poly('-22,-8 16,-5,3 16,5,3 -22,8'), b, 'lying'),
    solid(poly('12,-16 44,0 12,16', 2), a),
    flat(poly('16,-10 34,-1 16,-1', 0), '#fff', 0.6),
    solid(ball(54, 0, 7), '#4affd0', 'glossy'),
  ],
  rift: (a = '#2a1f50', b = '#4affd0') => [
    solid(poly('-18,-7 4,-9,3 16,-20,2 32,-17,1 22,-8 22,8 32,17,1 16,20,2 4,9,3 -18,7'), '#8a6ad0', 'lying'),
    solid(ball(22, 0, 12), a, 'ball'),
    stroke('M16 2a6 6 0 1 1 8 6', b, 3.6),
  ],
};

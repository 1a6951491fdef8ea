import { arc, ball, poly, rect, star } from '../../core/paths';
import { dark, INK } from '../ink/light';
import { flat, group, solid, stroke } from '../ink/shapes';
import { band } from './band';

/** The car weapons of the third universe. */
export const THIRD_WEAPONS = {
  blade: (a = '#e6eef8', b = '#e8413c') => [
    solid(rect(-22, -5, 26, 10, 4), b, 'lying'),
    solid(poly('6,-6 46,-7,6 62,3 46,7 6,6', 1), a, 'lying'),
    solid(rect(2, -12, 7, 24, 3), '#ffc22e'),
  ],
  bow: (a = '#d8483c') => [
    solid(rect(-22, -5, 52, 10, 4), '#b9753a', 'lying'),
    solid('M14-24C34-18 38-8 36 0C38 8 34 18 14 24L17 18C27 12 29 6 28 0C29-6 27-12 17-18z', a),
    solid(poly('38,-6 58,0 38,6', 1), '#dfe8f4'),
  ],
  gourd: (a = '#e8a04a', b = '#7fd8c0') => [
    solid(ball(-4, 0, 14), a, 'glossy'),
    solid(ball(14, 0, 9), a, 'glossy'),
    solid(rect(20, -5, 8, 10, 2), '#8a4a2a'),
    band(3, '#e8413c', 13, 6),
    solid(ball(34, 0, 5), b, 'glossy'),
  ],
  scimitar: (a = '#e6eef8', b = '#3f98a8') => [
    solid(rect(-22, -5, 24, 10, 4), b, 'lying'),
    solid(poly('4,-6 30,-8,10 50,-18,6 62,-18 54,4,12 30,12,12 4,6', 1), a),
    solid(rect(-2, -12, 8, 24, 3), '#ffd86a'),
  ],
  lamp: (a = '#ffc83a', b = '#ff7a3d') => [
    stroke('M-14-4C-28-16-28 12-12 6', a, 6, { rim: true }),
    solid(poly('-16,-6 4,-13 24,-6,6 44,-12,4 46,-4,3 30,8,10 8,14,10 -12,10', 8), a, 'ball'),
    solid(ball(4, -14, 5), '#4aa8b8', 'glossy'),
    solid(poly('44,-16,2 62,-16 56,-8,3 64,0 48,0,3', 1), b),
  ],
  sandjar: (a = '#d88a4a', b = '#ffe0a0') => [
    solid(ball(23, 0, 7, 13), b, 'ball'),
    solid(poly('-18,-7,6 -4,-16,10 14,-14,5 18,-9 24,-14 24,14 18,9 14,14,5 -4,16,10 -18,7,6', 2), a, 'lying'),
    band(-2, '#3f98a8', 31, 6),
  ],
  greatsword: (a = '#eef4fc', b = '#5a78b8') => [
    stroke(arc(-20, 2, -30, 12, -24, 20), '#e8413c', 5, { rim: true }),
    solid(rect(-22, -5, 24, 10, 4), b, 'lying'),
    solid(poly('4,-9 46,-9 62,0 46,9 4,9', 1), a, 'lying'),
    solid(rect(-3, -14, 9, 28, 3), '#ffd24a'),
  ],
  needlefan: (a = '#e8413c', b = '#dff4ff') => [
    [-24, -8, 8, 24].map((t) => group([solid(poly('20,-3 60,0 20,3', 1), b)], 0, 0, t)),
    solid(poly('-22,-4,3 -4,-6,2 30,-18 36,0,10 30,18 -4,6,2 -22,4,3'), a),
    flat(ball(10, 0, 5), '#ffd24a'),
  ],
  bell: (a = '#e0a83a', b = '#8a3a48') => [
    solid(rect(-18, -5, 14, 10, 3), b, 'lying'),
    solid(poly('-8,-8,6 6,-13,8 20,-15 27,-19 27,19 20,15 6,13,8 -8,8,6', 3), a, 'lying'),
    band(6, dark('#e0a83a', 0.3), 28, 4),
    solid(ball(29, 0, 6), b, 'glossy'),
  ],
  harpoon: (a = '#dfe8f4', b = '#ff7a4a') => [
    solid(rect(-22, -4, 56, 8, 3), '#a05a38', 'lying'),
    solid(poly('30,-4,1 36,-16 58,-18,1 48,-9 50,-4 64,0,1 50,4 48,9 58,18,1 36,16 30,4,1', 2), a),
    band(16, b, 17, 8),
  ],
  firelance: (a = '#8ac06a', b = '#ff8a2e') => [
    solid(rect(-22, -9, 58, 18, 5), a, 'lying'),
    band(-8, dark('#8ac06a', 0.3), 20, 4),
    band(12, dark('#8ac06a', 0.3), 20, 4),
    solid(poly('34,-10 50,-12,1 46,-4 62,0,1 46,4 50,12,1 34,10', 2), b),
    flat(poly('36,-4 50,0 36,4', 1), '#ffe46a'),
  ],
  puffer: (a = '#ffc04a', b = '#4a9a78') => [
    [-40, 0, 40, -80, 80].map((t) => group([solid(poly('12,-4 23,0 12,4', 1), a)], 16, 0, t)),
    solid(rect(-18, -10, 20, 20, 5), b, 'lying'),
    solid(ball(16, 0, 15), a, 'ball'),
    flat(ball(20, -6, 4.6), '#fff'),
    flat(ball(21.5, -6, 2.2), INK),
    flat(ball(27, 3, 2.6), '#c8502a'),
  ],
  polearm: (a = '#eef4fc', b = '#c83a48') => [
    solid(rect(-24, -4, 60, 8, 3), b, 'lying'),
    solid(poly('30,-5 62,0 30,5', 1), a),
    solid(poly('24,-4 20,-20 36,-24,8 46,-16 36,-4', 2), a),
    solid(poly('12,3 26,3 24,15 18,18 11,14', 2), '#ffcf4a'),
  ],
  crackers: (a = '#ff5a4a', b = '#ffcf4a') => [
    [-9, 0, 9].map((y, i) => solid(rect(-8, y - 5, 46 + (i % 2) * 8, 10, 4), a, 'lying')),
    solid(rect(-22, -14, 18, 28, 5), '#6a4a98', 'lying'),
    band(12, b, 31, 7),
    stroke(arc(44, 0, 52, -8, 56, 0), '#fff1d6', 3.4, { rim: true }),
    solid(poly(star(58, 2, 8, 5, 0.5), 1), b),
  ],
  firework: (a = '#ff7ac0', b = '#ffcf4a') => [
    solid(rect(-20, -11, 24, 22, 4), '#6a4a98', 'lying'),
    solid(rect(2, -8, 26, 16, 3), a, 'lying'),
    flat(rect(10, -8, 6, 16), '#fff1d6'),
    solid(poly('26,-13 46,0 26,13', 2), b),
  ],
  skysword: (a = '#7af0e0', b = '#ffc84a') => [
    flat(poly('-24,-7 10,-10,6 10,10,6 -24,7'), a, 0.4),
    solid(poly('-6,-8 42,-8 62,0 42,8 -6,8', 1), a, 'lying'),
    solid(poly('-12,-16 4,-9 4,9 -12,16 -6,0,4', 2), b),
    flat(rect(4, -1.6, 44, 3.2, 1), '#fff'),
  ],
  jadeflute: (a = '#f4eef8', b = '#c08ad8') => [
    solid(rect(-22, -8, 64, 16, 7), a, 'lying'),
    [2, 14, 26].map((x) => flat(ball(x, -1, 2.8), b)),
    band(-12, '#ffc84a', 19, 6),
    band(36, '#ffc84a', 21, 7),
    stroke('M50-10C58-12 58 0 52 0', b, 4, { rim: true }),
    solid(ball(52, 4, 6, 5), b),
  ],
  furnace: (a = '#ffc84a', b = '#7af0e0') => [
    [-9, 9].map((y) => solid(rect(-20, y - 4, 12, 8, 3), dark('#ffc84a', 0.25), 'lying')),
    solid(poly('-12,-12,8 8,-17,6 16,-12 16,12 8,17,6 -12,12,8', 3), a, 'lying'),
    solid(ball(22, 0, 11), b, 'glossy'),
    band(2, '#c08ad8', 34, 5),
  ],
};

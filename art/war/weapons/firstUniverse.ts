import { ball, poly, rect, star } from '../../core/paths';
import { flat, solid } from '../ink/shapes';
import { band } from './band';

/** The car weapons of the first universe. */
export const FIRST_WEAPONS = {
  spear: (a = '#dfe8f4', b = '#e8413c') => [
    solid(rect(-22, -4, 62, 8, 3), '#c98548', 'lying'),
    solid(poly('34,-10 62,0,1 34,10 39,0', 2), a),
    solid(rect(29, -7, 7, 14, 2), b),
  ],
  tube: (a = '#fff1d6', b = '#e8413c', c = '#9a5a30') => [
    solid(rect(-20, -8, 26, 16, 5), c, 'lying'),
    solid(rect(-2, -9, 44, 18, 4), a, 'lying'),
    band(4, b, 22),
    band(38, b, 26, 9),
  ],
  pot: (a = '#9a97ac', b = '#ff8a2e') => [
    solid(ball(16, -2, 11, 14), b, 'glossy'),
    solid(poly('-16,-9,6 10,-14 18,-16,3 18,16,3 10,14 -16,9,6', 2), a, 'lying'),
  ],
  musket: (a = '#7a86a4', b = '#b9753a', c = '#ffc22e') => [
    solid(poly('-24,-3,3 -4,-7 24,-6 24,7 -4,8 -24,10,4', 2), b, 'lying'),
    solid(rect(4, -5, 46, 10, 3), a, 'lying'),
    solid(poly('46,-6 58,-10,2 58,10,2 46,6', 1), c),
    band(20, c, 16, 5),
  ],
  cannon: (a = '#4f5680', b = '#ffc22e') => [
    solid(ball(-18, 0, 6), b, 'glossy'),
    solid(poly('-14,-13,6 40,-9 40,9 -14,13,6', 2), a, 'lying'),
    band(36, b, 27, 10),
    band(0, b, 28, 6),
  ],
  keg: (a = '#b9753a', b = '#59637a') => [
    solid(poly('-14,-12 2,-16,6 18,-12 18,12 2,16,6 -14,12', 3), a, 'lying'),
    band(-9, b, 29, 5),
    band(9, b, 29, 5),
    solid(ball(20, 0, 6, 9), '#ff8a2e'),
  ],
  saw: (a = '#c8d4e4', b = '#e8413c') => [
    solid(rect(-20, -8, 36, 16, 4), b, 'lying'),
    solid(poly(star(38, 0, 19, 12, 0.76), 1), a, 'ball'),
    solid(ball(38, 0, 6), b, 'glossy'),
  ],
  gatling: (a = '#8d9ab5', b = '#e89a3c') => [
    solid(rect(0, -12, 44, 8, 3), a, 'lying'),
    solid(rect(0, -4, 48, 8, 3), a, 'lying'),
    solid(rect(0, 4, 44, 8, 3), a, 'lying'),
    solid(rect(-20, -13, 24, 26, 7), b, 'lying'),
    band(30, b, 27, 7),
  ],
  boiler: (a = '#d98a4a', b = '#6a6f8a') => [
    solid(poly('-14,-11,8 12,-12 22,-16 22,16 12,12 -14,11,8', 3), a, 'lying'),
    band(6, b, 27, 6),
    flat(ball(21, 0, 3.4, 10), '#3a2a48'),
  ],
  mg: (a = '#59637a', b = '#8fa060') => [
    solid(rect(22, -4, 34, 8, 3), a, 'lying'),
    solid(poly('-22,-8 26,-10 26,8 4,10,2 -22,10,4', 3), b, 'lying'),
    band(30, a, 15, 5),
    band(48, a, 15, 6),
    solid(rect(0, 6, 12, 13, 3), '#ffc22e'),
  ],
  rocket: (a = '#8fa060', b = '#e8413c') => [
    solid(poly('-24,-19 -4,-9 -4,9 -24,19', 2), '#59637a'),
    solid(rect(-22, -10, 54, 20, 5), a, 'lying'),
    band(2, '#59637a', 24, 6),
    solid(poly('28,-8 42,-9,5 58,0,2 42,9,5 28,8', 3), b, 'lying'),
  ],
  howitzer: (a = '#7d8f4e', b = '#59637a') => [
    solid(rect(-18, -12, 24, 24, 6), b, 'lying'),
    solid(rect(2, -8, 34, 16, 3), a, 'lying'),
    solid(rect(30, -11, 14, 22, 4), b, 'lying'),
  ],
  tesla: (a = '#b07af0', b = '#ffe04a') => [
    solid(rect(-20, -6, 18, 12, 4), '#7a6fd0', 'lying'),
    solid(rect(-4, -3, 44, 6, 2), '#9aa6c8', 'lying'),
    band(4, a, 34, 6),
    band(19, a, 24, 6),
    solid(ball(48, 0, 13), b, 'glossy'),
  ],
  laser: (a = '#7a86d8', b = '#5df2ff') => [
    solid(poly('-22,-11 16,-11 46,-5,3 46,5,3 16,11 -22,11', 5), a, 'lying'),
    flat(rect(-12, -3, 40, 6, 3), b),
    solid(ball(50, 0, 7), b, 'glossy'),
  ],
  drone: (a = '#ff5fb0', b = '#b8b0ec') => [
    solid(poly('-16,-11,5 14,-13 26,0 14,13 -16,11,5'), b, 'lying'),
    flat(ball(9, 0, 7), a),
    flat(ball(8, -2, 2.4), '#fff'),
    solid(poly('-16,-8 -28,-17 -10,-14', 2), a),
    solid(poly('-16,8 -28,17 -10,14', 2), a),
  ],
  plasma: (a = '#f0f4ff', b = '#ff7a3d') => [
    solid(rect(-20, -12, 34, 24, 11), a, 'lying'),
    solid(rect(10, -7, 30, 14, 5), '#8a94b8', 'lying'),
    solid(ball(46, 0, 10), b, 'glossy'),
    band(-6, '#5a8cff', 27, 7),
  ],
  missile: (a = '#f0f4ff', b = '#ff5a4a') => [
    solid(poly('-22,-16 -8,-9 -8,9 -22,16', 2), b),
    solid(rect(-18, -9, 40, 18, 5), a, 'lying'),
    solid(poly('18,-9 30,-7,5 42,0,2 30,7,5 18,9', 3), b, 'lying'),
    band(2, '#5a8cff', 20, 6),
  ],
  dish: (a = '#f0f4ff', b = '#5a8cff') => [
    solid(rect(-20, -7, 32, 14, 5), '#8a94b8', 'lying'),
    solid(poly('12,-18 24,-15,6 26,15,6 12,18 18,0,9', 5), a),
    solid(rect(20, -3, 22, 6, 2), '#8a94b8', 'lying'),
    solid(ball(46, 0, 7), b, 'glossy'),
  ],
};

/*
 * Draws a pillared hall as lists of vector shapes for the front, emblem, ram and deck of a car.
 * Shapes run back to front, so posts, beams and roof cover the ends of what lies beneath. Colours
 * come from the caller's palette, and the wheel is borrowed from the plank style.
 */
import { ball, line, poly, rect } from '../../../core/paths';
import { BONE, INK } from '../../ink/light';
import { flat, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { eye } from './fittings';
import { plank } from './plank';

export const court: CarStyle = {
  front: ({ body, frame }, cloth) => [
    solid(rect(-92, -44, 166, 104, 4), BONE),
    [-66, -44, 26, 48].map((x) => stroke(line([x, -40], [x, 44]), frame, 4)),
    [-16, 12].map((y) => [stroke(line([-84, y], [-26, y]) + line([8, y], [66, y]), frame, 4)]),
    solid(rect(-95, -48, 15, 108, 4), body, 'standing'),
    solid(rect(62, -48, 15, 108, 4), body, 'standing'),
    solid(rect(-97, 44, 176, 16, 4), body, 'lying'),
    solid(poly('-112,-38 -96,-60,5 78,-60,5 96,-40 70,-42,6 -84,-42,6', 2), frame),
    stroke(line('-92,-52 76,-52'), cloth, 5),
  ],
  // The two halves share an S-shaped edge of two arcs of radius 11, which meet at y -4, the centre
  // of the disc. The dots sit at -15 and 7, the centres of those arcs, so they must move with the
  // halves.
  emblem: ({ trim }) => [
    solid(ball(0, -4, 28), trim),
    flat('M0-26a22 22 0 0 1 0 44a11 11 0 0 1 0-22a11 11 0 0 0 0-22z', INK),
    flat('M0-26a22 22 0 0 0 0 44a11 11 0 0 1 0-22a11 11 0 0 0 0-22z', '#fffaf0'),
    flat(ball(0, -15, 4), INK),
    flat(ball(0, 7, 4), '#fffaf0'),
  ],
  // Passes the caller's palette and radius straight on, so a change to the plank wheel shows here
  // too.
  wheel: (c, r) => plank.wheel(c, r),
  ram: ({ body, trim }) => [
    // dragon
    solid(poly('-16,-26,4 0,-46,1 8,-30,4 34,-30,6 58,-14,7 60,0 30,2,3 56,12 40,24,6 -16,28', 5), trim),
    eye(16, -16, 6.5),
    stroke(line('6,-28 22,-24'), INK, 4),
    flat(ball(50, -14, 3), INK),
    flat(poly('36,2 42,2 39,9', 1), '#fff'),
    stroke('M54 -2C74 -6 66 -24 82 -20', body, 5, { rim: true }),
  ],
  // Posts step by 34 as far as 48, but the last stands at 72. At 82 its right edge would be 92,
  // past the base, which ends at 84.
  deck: ({ body, frame, trim }) => [
    solid(rect(-96, -8, 180, 12, 4), body, 'lying'),
    [-88, -54, -20, 14, 48, 72].map((x) => solid(rect(x, -26, 10, 22, 3), body, 'standing')),
    solid(rect(-98, -32, 184, 10, 4), frame, 'lying'),
    solid(ball(-92, -36, 7), trim, 'glossy'),
    solid(ball(80, -36, 7), trim, 'glossy'),
  ],
};

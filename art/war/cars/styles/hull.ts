/*
 * Draws a smooth hovering car, with glowing pads where other styles have round wheels. The pad is
 * built from fractions of the radius it is given, while the other parts use fixed coordinates.
 * Overlaps between neighbouring shapes hide the joins, so list order matters throughout.
 */
import { ball, line, poly, rect } from '../../../core/paths';
import { dark, INK } from '../../ink/light';
import { flat, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { STEEL } from './fittings';

export const hull: CarStyle = {
  front: ({ body, glow }, cloth) => [
    solid(rect(-97, -60, 176, 120, 26), body),
    flat(rect(-95, 16, 172, 14), cloth),
    flat(rect(-95, 34, 172, 5), glow),
    [-60, 44].map((x) => stroke(line([x, -56], [x, 12]), dark(body, 0.25), 2.5)),
  ],
  // One path is stroked twice. The ink is 11 wide and the white 5, so 3 units of ink show on both
  // sides; the wider stroke has to come first.
  emblem: ({ glow }) => [
    solid(ball(0, -4, 20), glow, 'glossy'),
    stroke('M-31-2C-30 12 34-6 31-14', INK, 11),
    stroke('M-31-2C-30 12 34-6 31-14', '#fff', 5),
  ],
  // The two jets start at 0.25r but the body reaches down to 0.34r, so it must follow them to hide
  // their flat tops. With r = 20 the outer jet runs from 5 to 20.4 and the body ends at 6.8.
  wheel: ({ body, trim, glow }, r) => [
    // A hover pad: drawn upright, and never spun.
    solid(rect(-r * 0.3, -r, r * 0.6, r * 0.8, 4), STEEL, 'standing'),
    flat(
      poly([
        [-r * 0.8, r * 0.25, 6],
        [r * 0.8, r * 0.25, 6],
        [r * 0.45, r * 1.02, 12],
        [-r * 0.45, r * 1.02, 12],
      ]),
      glow,
      0.55,
    ),
    flat(
      poly([
        [-r * 0.45, r * 0.25, 4],
        [r * 0.45, r * 0.25, 4],
        [r * 0.2, r * 0.8, 9],
        [-r * 0.2, r * 0.8, 9],
      ]),
      '#fff',
      0.8,
    ),
    solid(
      poly([
        [-r * 1.05, -r * 0.3, 10],
        [r * 1.05, -r * 0.3, 10],
        [r * 0.8, r * 0.34, 9],
        [-r * 0.8, r * 0.34, 9],
      ]),
      body,
    ),
    solid(rect(-r * 0.86, 0, r * 1.72, 9, 4), trim, 'lying'),
  ],
  ram: ({ body, trim }) => [
    solid(poly('-18,-34 14,-32,16 58,2,16 22,32,14 -18,32'), body, 'ball'),
    solid(poly('30,-18 58,2,14 32,20 40,2,6', 8), trim),
    flat(ball(4, -8, 8, 10), '#3a3f7a'),
    flat(ball(2, -11, 3), '#bfefff'),
  ],
  deck: ({ body, trim }) => [
    solid(poly('-98,6 -92,-24,12 80,-24,12 88,6', 6), body),
    flat(rect(-84, -10, 158, 7, 3), trim),
  ],
};

/*
 * Draws a riveted iron car from plates, beams and bolts. Bolts are plotted from lists of x
 * positions and drawn after the beams they sit on. The ram ignores the palette and keeps fixed
 * colours, while the other parts mix the caller's colours with fixed ones.
 */
import { ball, limb, line, poly, rect, ring } from '../../../core/paths';
import { dark, INK, pale } from '../../ink/light';
import { flat, group, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { dots, rails, STEEL } from './fittings';

export const iron: CarStyle = {
  // With a height of 18 the beams cover y -60 to -42 and 41 to 59, so bolts at -51 and 51 sit near
  // their middles. The seams run from -44 to 46 and are drawn first, which tucks their ends under
  // the beams.
  front: ({ body, frame }, cloth) => [
    solid(rect(-94, -58, 170, 116, 10), body),
    [-50, 34].map((x) => stroke(line([x, -44], [x, 46]), dark(body, 0.45), 3)),
    rails(frame, 18),
    dots(
      [-86, -66, -46, -26, -6, 14, 34, 54, 70].flatMap((x) => [
        [x, -51],
        [x, 51],
      ]),
      pale(frame, 0.5),
    ),
    solid(limb(-78, -30, -78, 30, 13), cloth, 'standing'),
    solid(rect(-87, -14, 18, 8, 3), frame),
    solid(rect(-87, 10, 18, 8, 3), frame),
  ],
  emblem: ({ trim }) => [
    solid(ball(0, -4, 28), trim, 'ball'),
    solid(ball(0, -4, 20), '#fff6dc'),
    stroke(line('0,-4 11,-14'), '#e8413c', 4),
    flat(ball(0, -4, 4), INK),
    stroke(line('-14,-4 -11,-4') + line('0,-19 0,-16') + line('14,-4 11,-4'), INK, 3),
  ],
  // Two points out and two points in make one tooth, so 40 points give 10 teeth. The count must
  // stay a multiple of 4, or the pattern breaks where the ring closes. With r = 20 the teeth swing
  // between 21.2 and 18.
  wheel: ({ trim }, r) => [
    solid(poly(ring(40, (i) => r * (i % 4 < 2 ? 1.06 : 0.9))), STEEL, 'ball'),
    solid(ball(0, 0, r * 0.62), dark(STEEL, 0.42)),
    [10, 70, 130].map((a) => group([solid(rect(-r * 0.62, -5, r * 1.24, 10, 2), STEEL, 'lying')], 0, 0, a)),
    solid(ball(0, 0, r * 0.27), trim, 'glossy'),
  ],
  ram: () => [
    solid(poly('-14,-32 14,-34 70,34,3 -14,34'), STEEL),
    [
      [8, -28, 14],
      [22, -18, 34],
      [38, 0, 52],
    ].map(([x, y, to]) => stroke(line([x, y], [to, 30]), INK, 4)),
  ],
  // The five blocks start 40 apart and are 26 wide, so the last ends at 62 + 26 = 88, flush with
  // the beam.
  deck: ({ body, frame }) => [
    [0, 1, 2, 3, 4].map((i) => solid(rect(-98 + i * 40, -30, 26, 22, 3), body)),
    solid(rect(-98, -14, 186, 19, 4), frame, 'lying'),
    dots(
      [-86, -58, -30, -2, 26, 54, 78].map((x) => [x, -4]),
      pale(frame, 0.5),
    ),
  ],
};

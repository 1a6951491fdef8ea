/*
 * Draws a gated palace of a car, with studded doors, a wide roof, coins for wheels and a dancing
 * lion for a ram. Small details such as studs, tile lines and pupils come after the surface they
 * sit on. Posts and lanterns are placed from hand-picked x lists, not an even step.
 */
import { ball, line, poly, rect, star } from '../../../core/paths';
import { dark, INK } from '../../ink/light';
import { flat, group, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';

export const palace: CarStyle = {
  // The nested lists give 4 columns by 3 rows, or 12 studs, mirrored about x -10 beside the door
  // line at -9. The roof spans -116 to 100, far beyond the wall, and the rimmed ridge goes on last
  // to cover the tops of the tile lines.
  front: ({ body, frame, trim }, cloth) => [
    solid(rect(-92, -44, 166, 104, 3), body),
    [-74, -56, 36, 54].flatMap((x) => [-20, 0, 20].map((y) => solid(ball(x, y, 5.4), trim, 'ball'))),
    stroke(line('-9,-30 -9,42'), dark(body, 0.5), 3.4),
    solid(rect(-95, -46, 14, 106, 4), trim, 'standing'),
    solid(rect(63, -46, 14, 106, 4), trim, 'standing'),
    solid(rect(-97, 42, 176, 17, 4), cloth, 'lying'),
    solid(poly('-116,-34,2 -100,-64 82,-64 100,-36,2 74,-42 -88,-42', 6), frame),
    [-76, -52, -28, -4, 20, 44, 68].map((x) => stroke(line([x, -60], [x - 2, -46]), dark(frame, 0.36), 3.4)),
    stroke(line('-98,-63 80,-63'), trim, 6, { rim: true }),
  ],
  // The ring is stroked in ink at 9.4 and again in trim at 4.8, leaving 2.3 of ink on both edges.
  // It comes last so that it passes in front of the face.
  emblem: ({ trim }) => [
    // lion's ring
    solid(poly(star(0, -8, 27, 10, 0.8), 2), dark(trim, 0.16)),
    solid(ball(0, -8, 19), trim, 'ball'),
    spots('-7,-12,3.4 7,-12,3.4', INK),
    flat(ball(0, -4, 5, 3.6), dark(trim, 0.5)),
    stroke(ball(0, 8, 13), INK, 9.4),
    stroke(ball(0, 8, 13), trim, 4.8),
  ],
  // The square hole is painted in the frame colour, not cut out. The four marks run from 0.44r to
  // 0.66r, between the hole's side at 0.28r and the rim line at 0.8r.
  wheel: ({ trim, frame }, r) => [
    // coin
    solid(ball(0, 0, r), trim, 'ball'),
    stroke(ball(0, 0, r * 0.8), dark(trim, 0.35), 4),
    solid(rect(-r * 0.28, -r * 0.28, r * 0.56, r * 0.56, 3), frame),
    [0, 90, 180, 270].map((a) => group([flat(rect(-5, -r * 0.66, 10, r * 0.22, 3), dark(trim, 0.42))], 0, 0, a)),
  ],
  // The eye is layered as white, ink and then a small highlight up and to the left, so those three
  // must keep their order.
  ram: ({ body, trim }) => [
    // dancing lion
    solid(poly('-20,-24,4 -10,-46 14,-50,10 36,-40 50,-18 52,2,5 20,6,4 50,14,5 40,32 -20,32,6', 8), body, 'ball'),
    solid(ball(-2, -48, 9), trim, 'glossy'),
    solid(ball(26, -50, 8), '#7af0d0', 'glossy'),
    solid(ball(16, -20, 12), '#fff', 'ball'),
    flat(ball(20, -18, 5.4), INK),
    flat(ball(18, -21, 2), '#fff'),
    solid(poly('0,-36 18,-42,5 34,-32 16,-32', 3), '#fff6e0'),
    solid(ball(46, -16, 8), trim, 'glossy'),
    solid(poly('-6,8,4 50,2,3 46,10 34,8 24,14 12,10 0,18,3', 2), '#fff6e0'),
    stroke(line('-14,24 34,24'), trim, 5),
  ],
  // The last gap between posts is wider than the others, 38 to 76, so its lantern is set by hand
  // at 58 and covers 47 to 71.
  deck: ({ body, frame, trim }) => [
    solid(rect(-98, -30, 186, 9, 4), trim, 'lying'),
    [-92, -52, -12, 28, 76].map((x) => solid(rect(x, -34, 10, 36, 3), body, 'standing')),
    [-66, -26, 14, 58].map((x) => [
      solid(rect(x - 11, -22, 24, 18, 8), '#ff8a3a', 'ball'),
      flat(rect(x - 4, -21, 4, 16, 2), '#ffe88a'),
    ]),
    solid(rect(-98, -6, 186, 11, 4), frame, 'lying'),
  ],
};

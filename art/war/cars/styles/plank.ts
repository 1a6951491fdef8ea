/*
 * Draws a plain timber car with nailed rails, a porthole emblem and a stubby gun for a ram. Seams,
 * rails and nails are layered in that order on the front. Its wheel is also used by the court
 * style, so changes to it reach both.
 */
import { ball, line, poly, rect } from '../../../core/paths';
import { dark } from '../../ink/light';
import { flat, group, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { dots, rails } from './fittings';

export const plank: CarStyle = {
  // The panel narrows to -88 and 72 at mid-height, and the seams use those limits so that they do
  // not poke out. The default rails cover -60 to -43 and 42 to 59, which puts the nails near their
  // middles.
  front: ({ body, frame }, cloth) => [
    solid(poly('-92,-56 76,-56 72,0,9 76,58,8 -92,58,8 -88,0,9', 6), body),
    [-28, 0, 28].map((y) => stroke(line([-88, y], [72, y]), dark(body, 0.4), 3)),
    rails(frame),
    dots(
      [-84, -44, -4, 36, 68].flatMap((x) => [
        [x, -52],
        [x, 51],
      ]),
      cloth,
    ),
  ],
  // The six bolts lie about 22 from the centre at 0,-4, midway between the porthole at 17 and the
  // rim at 27.
  emblem: ({ trim }) => [
    solid(ball(0, -4, 27), trim, 'ball'),
    solid(ball(0, -4, 17), '#3a2a60'),
    flat(ball(-5, -10, 6), '#8f7ad0'),
    spots('0,-26,2.6 19,-15,2.6 19,7,2.6 0,18,2.6 -19,7,2.6 -19,-15,2.6', dark(trim, 0.5)),
  ],
  // Each bar spans the full width, so four bars 45 degrees apart give eight spokes. They reach
  // 0.76r, just past the dark disc at 0.74r, so no gap shows at the rim.
  wheel: ({ body, frame, trim }, r) => [
    solid(ball(0, 0, r), frame, 'ball'),
    solid(ball(0, 0, r * 0.74), dark(frame, 0.5)),
    [12, 57, 102, 147].map((a) => group([solid(rect(-r * 0.76, -4, r * 1.52, 8, 2), body, 'lying')], 0, 0, a)),
    solid(ball(0, 0, r * 0.28), trim, 'glossy'),
  ],
  ram: ({ frame, trim }) => [
    solid(rect(-18, -24, 34, 44, 8), frame),
    solid(poly('8,-14 56,-18 56,14 8,10', 3), '#4a4566', 'lying'),
    solid(rect(52, -22, 14, 40, 5), trim, 'standing'),
    solid(rect(18, -17, 9, 30, 3), trim, 'standing'),
  ],
  // Balusters step by 28 up to 50, then the last moves in to 72. At 78 it would end at 90, past
  // the rail's end at 88. The upper rail follows them to cover their tops.
  deck: ({ frame, trim }) => [
    solid(rect(-98, -8, 186, 13, 4), frame, 'lying'),
    [-90, -62, -34, -6, 22, 50, 72].map((x) =>
      solid(
        poly([
          [x + 1, -6, 1],
          [x, -14, 3],
          [x + 4, -20, 3],
          [x, -28, 3],
          [x + 12, -28, 3],
          [x + 8, -20, 3],
          [x + 12, -14, 3],
          [x + 11, -6, 1],
        ]),
        trim,
      ),
    ),
    solid(rect(-98, -36, 186, 11, 5), frame, 'lying'),
  ],
};

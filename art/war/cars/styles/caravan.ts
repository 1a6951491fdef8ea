/*
 * Draws a desert trader's look for the war car: a carpet under a striped awning, a smiling sun, a
 * camel as the ram and a parapet of rolled rugs. The methods share no state, and each returns its
 * shapes from back to front.
 */
import { arc, ball, line, poly, rect, star } from '../../../core/paths';
import { BONE, dark, INK } from '../../ink/light';
import { flat, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { spokes } from './fittings';

export const caravan: CarStyle = {
  front: ({ body, frame, trim }, cloth) => [
    solid(rect(-92, -56, 168, 114, 5), frame),
    [-26, 4, 34].map((y) => stroke(line([-88, y], [72, y]), dark(frame, 0.4), 3)),
    solid(poly('-56,-46 36,-46 38,40 -58,40', 2), cloth),
    stroke(rect(-48, -40, 76, 70, 3), trim, 4),
    [-54, -42, -30, -18, -6, 6, 18, 30].map((x) => solid(rect(x, 38, 6, 14, 2), '#fff1d6')),
    [0, 1, 2, 3, 4, 5, 6].map((i) => {
      // Seven stripes of 28 run edge to edge from -104 to 92, and the rail painted after them,
      // from -106 to 94, covers their upper ends.
      const x = -104 + i * 28;
      // A stripe falls straight to y -44 and ends in a half ellipse 13 deep, so the scallops reach
      // -31. Even stripes take the body colour and odd ones are pale, which makes both outer
      // stripes coloured.
      return solid(`M${x} -64h28v20a14 13 0 0 1-28 0z`, i % 2 ? BONE : body);
    }),
    solid(rect(-106, -68, 200, 10, 4), frame, 'lying'),
  ],
  emblem: ({ trim, glow }) => [
    solid(poly(star(0, -6, 31, 12, 0.72), 1), glow),
    solid(ball(0, -6, 18), trim, 'ball'),
    spots('-6,-8,2.6 6,-8,2.6', INK),
    stroke(arc(-6, 0, 0, 5, 6, 0), INK, 2.6),
  ],
  // The eight points reach 0.76 of the radius and stay inside the pale disc at 0.8. Their feet at
  // 0.2 vanish under the hub at 0.34.
  wheel: ({ body, frame, trim, glow }, r) => [
    solid(ball(0, 0, r), frame, 'ball'),
    solid(ball(0, 0, r * 0.8), BONE),
    spokes(
      8,
      [
        solid(
          poly([
            [-r * 0.15, -r * 0.2, 1],
            [0, -r * 0.76, 1],
            [r * 0.15, -r * 0.2, 1],
          ]),
          glow,
        ),
      ],
      0,
    ),
    solid(ball(0, 0, r * 0.34), body, 'ball'),
    solid(ball(0, 0, r * 0.14), trim),
  ],
  // Of the car's colours only `body` is used, for the strap; the camel looks the same in every
  // era.
  ram: ({ body }) => [
    // camel
    solid(
      poly('-18,6,4 -6,-20,10 10,-40,10 32,-40,10 62,-22,9 64,-2 44,6 24,2,6 14,24 -18,34,4', 8),
      '#e8b06a',
      'ball',
    ),
    solid(poly('4,-34 -2,-50 14,-42', 3), '#d8955a'),
    flat(ball(30, -24, 7, 7.6), '#fff'),
    flat(ball(32, -22, 3.2), INK),
    flat('M22-25a8 8 0 0 1 16-1z', '#c8854a'),
    stroke(line('48,-4 63,-7'), '#7a4526', 3.4),
    flat(ball(58, -17, 2.6), '#7a4526'),
    stroke(line('14,-36 18,2'), body, 6),
    solid(ball(17, 8, 6), '#ff7a3d'),
  ],
  // `as const` keeps x a number and c a string; without it both would be typed as either. The long
  // slab comes last and covers the undersides of the rugs.
  deck: ({ body, frame, trim, glow }) => [
    (
      [
        [-76, body],
        [-36, '#e8566a'],
        [44, trim],
      ] as const
    ).map(([x, c]) => [
      solid(ball(x, -14, 19), c, 'ball'),
      stroke(`M${x - 10} -14a10 10 0 1 1 10 10a6 6 0 1 1-5-10`, dark(c, 0.4), 3.4),
    ]),
    solid(poly('-8,0 -14,-20,8 -4,-32 -6,-42,2 16,-42,2 14,-32 24,-20,8 18,0'), glow, 'standing'),
    solid(rect(68, -30, 16, 30, 3), frame, 'standing'),
    solid(rect(-98, -8, 186, 13, 4), frame, 'lying'),
  ],
};

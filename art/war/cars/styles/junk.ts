/*
 * Draws a wooden boat of a car, with a battened sail, waves along its foot, paddles for wheels and
 * a crab for a ram. Parts that stick out, such as paddles, claws and the fish's tail, are listed
 * before the body that hides their roots. Emblem and ram use fixed colours.
 */
import { arc, ball, blob, line, poly, rect } from '../../../core/paths';
import { BONE, dark, INK } from '../../ink/light';
import { group, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { eye, spokes } from './fittings';

export const junk: CarStyle = {
  // Planks, sail, battens, then waves: this order keeps the battens on the sail and the waves over
  // the foot of the hull. The outer seams start at -92 + 2.6 = -89.4, slightly further in than the
  // middle one at -92.
  front: ({ body, frame, glow }, cloth) => [
    solid(poly('-98,-52 82,-52 72,20,20 52,58,14 -70,58,14 -90,20,20'), body),
    [-26, 0, 26].map((y) => stroke(arc(-92 + Math.abs(y) * 0.1, y, -10, y + 12, 74, y), dark(body, 0.38), 3)),
    solid(poly('-50,-46 30,-46 38,-10,10 30,34 -50,34 -58,-10,10', 2), cloth),
    [-22, 6].map((y) => stroke(line([-56, y], [36, y]), frame, 4)),
    solid(rect(-100, -62, 184, 14, 6), frame, 'lying'),
    solid(poly('-84,44 -66,36 -46,46 -26,36 -6,46 14,36 34,46 54,36 66,44,6 56,60 -72,60', 8), glow),
  ],
  emblem: () => [
    // carp
    solid(poly('-14,-6,3 -36,-22 -30,-4,3 -36,14'), '#ff7a3d'),
    solid(blob('-18,-6 0,-24 22,-18 30,-4 20,10 -2,14'), '#ff9a5a', 'ball'),
    eye(18, -9, 5),
    stroke(arc(4, -18, 10, -4, 4, 8) + arc(-6, -14, 0, -4, -6, 6), '#d8502a', 3),
  ],
  // Paddles run from 0.68r to 1.08r, and the disc of 0.84r covers their inner part. With r = 20
  // that leaves 4.8 units showing. The turn of 0 replaces the helper's default of 12, so the first
  // paddle points straight up.
  wheel: ({ body, frame, trim }, r) => [
    // paddles
    spokes(8, [solid(rect(-7, -r * 1.08, 14, r * 0.4, 2), body)], 0),
    solid(ball(0, 0, r * 0.84), frame, 'ball'),
    solid(ball(0, 0, r * 0.6), dark(frame, 0.5)),
    [0, 60, 120].map((a) => group([solid(rect(-r * 0.6, -4, r * 1.2, 8, 2), trim, 'lying')], 0, 0, a)),
    solid(ball(0, 0, r * 0.2), body, 'glossy'),
  ],
  // One outline serves for both claws, with f flipping most vertical offsets: y + f * 16 gives -42
  // for the upper claw and 34 for the lower. The pupils are plotted apart from the eyes, so the
  // two sets of coordinates must move together.
  ram: () => [
    // crab
    [
      [-1, -26],
      [1, 18],
    ].map(([f, y]) =>
      solid(
        poly([
          [20, y + 4, 6],
          [40, y + f * 16, 12],
          [70, y + f * 16, 10],
          [78, y + f * 2, 2],
          [60, y + f * 3, 3],
          [74, y - f * 8, 2],
          [50, y - f * 12, 8],
          [28, y - f * 6, 6],
        ]),
        '#ff6a4a',
      ),
    ),
    solid(blob('-20,-26 14,-30 36,-10 36,12 14,30 -20,28'), '#ff6a4a', 'ball'),
    solid(ball(20, -24, 8), '#fff'),
    solid(ball(6, -30, 8), '#fff'),
    spots('23,-23,3.2 9,-29,3.2', INK),
    stroke(arc(10, 4, 20, 14, 30, 2), INK, 3.6),
    spots('-4,-8,3.4 -8,10,3.4 4,18,3.4', '#c8402a'),
  ],
  // The const assertion keeps each entry a pair of number and colour; without it x and c would
  // both widen to string or number. The bottom plank is last, to cover the feet of the posts.
  deck: ({ body, frame, trim, glow }) => [
    solid(rect(-98, -32, 186, 8, 4), frame, 'lying'),
    [-92, -46, 0, 46, 78].map((x) => solid(rect(x, -34, 8, 36, 2), frame, 'standing')),
    (
      [
        [-66, '#ff7a5a'],
        [-20, BONE],
        [26, glow],
        [64, '#ff7a5a'],
      ] as const
    ).map(([x, c]) => [solid(ball(x, -14, 15), c, 'ball'), solid(ball(x, -14, 6), trim)]),
    solid(rect(-98, -6, 186, 11, 4), body, 'lying'),
  ],
};

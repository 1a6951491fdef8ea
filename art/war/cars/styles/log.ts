/*
 * Draws a rough car of logs, bone and stone. The front and deck lay repeated timbers in a loop and
 * then bind them with bone pieces drawn on top. The emblem and ram are skull-like and ignore the
 * palette, so they look the same on any car of this style.
 */
import { ball, blob, limb, line, poly, rect, ring } from '../../../core/paths';
import { BONE, dark, INK, pale } from '../../ink/light';
import { flat, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { dots } from './fittings';

export const log: CarStyle = {
  // Logs are 27 high but step by 26, so neighbours overlap by 1 and no backing shows through
  // between their straight edges. The bindings are 24 wide over posts of 18, which leaves 3
  // sticking out on both sides.
  front: ({ body, frame }, cloth) => [
    solid(rect(-94, -60, 170, 122, 4), dark(body, 0.42)),
    [0, 1, 2, 3].map((i) => solid(rect(-90, -50 + i * 26, 164, 27, 12), body, 'lying')),
    solid(poly('-52,-40,3 50,-44,3 54,-10,6 48,42,3 30,36 10,44 -10,37 -30,44 -50,36,3 -56,0,6', 2), cloth),
    spots('-38,-26,4 38,20,4 34,-28,4 -40,22,4', dark(cloth)),
    [-97, 62].map((x) => solid(rect(x, -60, 18, 120, 8), frame, 'standing')),
    [-38, 30].flatMap((y) => [solid(rect(-100, y, 24, 9, 4), BONE), solid(rect(59, y, 24, 9, 4), BONE)]),
  ],
  emblem: () => [
    solid(blob('-24,-6 -18,-26 0,-31 18,-26 24,-6 14,8 -14,8'), BONE, 'ball'),
    solid(rect(-12, 4, 24, 16, 5), BONE),
    spots('-9,-8,6.5,8 9,-8,6.5,8', INK),
    flat(poly('0,-5 4.5,2 -4.5,2', 1), INK),
    stroke(line('-4,12 -4,19') + line('4,12 4,19'), INK, 2.4),
  ],
  // Eleven is odd, so the first and last points are both high and meet as neighbours, which makes
  // the stone uneven. The pits and the bone pin keep their thickness whatever r is.
  wheel: ({ frame }, r) => [
    solid(poly(ring(11, (i) => r * (i % 2 ? 0.95 : 1.03), 9)), '#a39fb6', 'ball'),
    dots(
      [
        [-r * 0.45, -r * 0.4],
        [r * 0.5, r * 0.25],
        [-r * 0.2, r * 0.6],
      ],
      dark('#a39fb6'),
      4.6,
    ),
    solid(ball(0, 0, r * 0.36), frame, 'ball'),
    solid(limb(-r * 0.2, -r * 0.2, r * 0.2, r * 0.2, 7), BONE),
  ],
  ram: () => [
    solid(blob('-14,-34 10,-40 30,-24 34,2 20,18 -14,16'), BONE, 'ball'),
    flat(ball(12, -14, 8, 9.5), INK),
    flat(ball(14, -12, 3), '#ff6a3d'),
    flat(ball(29, -2, 3, 4.4), INK),
    solid(poly('6,8,3 30,10 58,2 78,-30,1 72,12,14 44,34,14 10,26,5', 8), '#fff'),
    stroke(line('-6,-28 4,-36'), '#d8b88a', 3),
  ],
  deck: ({ body }) => [
    [0, 1, 2, 3, 4, 5, 6].map((i) => {
      // A step of 25 with stakes 23 wide leaves gaps of 2. The seventh stake covers 56 to 79.
      const x = -94 + i * 25;
      // Odd stakes are 5 units shorter at both shoulder and tip, so the points stay 11 high: -20
      // to -31, or -15 to -26.
      const low = i % 2 ? -15 : -20;
      const high = i % 2 ? -26 : -31;
      // The feet go down to 4 while the bone rail ends at 2, so they show slightly beneath it.
      return solid(
        poly([
          [x, 4, 2],
          [x, low, 3],
          [x + 12, high, 2],
          [x + 23, low, 3],
          [x + 23, 4, 2],
        ]),
        i % 2 ? body : pale(body, 0.12),
        'standing',
      );
    }),
    solid(rect(-98, -10, 186, 12, 5), BONE, 'lying'),
  ],
};

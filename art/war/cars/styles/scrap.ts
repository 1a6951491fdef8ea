/*
 * Draws a car patched together from mismatched plates, spikes and warning stripes. Outlines are
 * deliberately uneven, so most plates are listed point by point. Patches go over the body, then
 * rivets and stripes over the patches. Spikes are the exception: they come before the part that
 * holds them, which hides their blunt ends.
 */
import { ball, blob, line, poly, rect, ring } from '../../../core/paths';
import { dark, INK, pale } from '../../ink/light';
import { flat, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { spokes } from './fittings';

export const scrap: CarStyle = {
  // A stripe at x has its top from x to x + 14 and its foot 12 further left. The one at -78
  // reaches -90, inside the cloth band that starts at -98. Stripes span y 38 to 57, leaving 2
  // units of band above and below.
  front: ({ body, frame }, cloth) => [
    solid(poly('-92,-56 76,-58 74,58 -95,56'), body),
    solid(poly('-95,-46 -44,-49 -40,26 -93,30', 2), frame),
    [-84, -73, -62, -51].map((x) => stroke(line([x, -42], [x + 1, 24]), dark(frame, 0.4), 3)),
    solid(poly('28,-34 82,-28 77,22 26,16', 2), pale(body, 0.3)),
    spots('34,-27,2.6 75,-22,2.6 71,15,2.6 32,10,2.6', dark(body, 0.5)),
    solid(rect(-98, 36, 180, 23, 3), cloth),
    [-78, -42, -6, 30, 62].map((x) =>
      flat(
        poly([
          [x, 38, 0],
          [x + 14, 38, 0],
          [x + 2, 57, 0],
          [x - 12, 57, 0],
        ]),
        '#4a4058',
      ),
    ),
    solid(poly('-99,-62 82,-58 82,-46 -99,-48', 3), frame, 'lying'),
  ],
  // The slits are drawn after the filter they cross, and span y 4 to 15 within its circle of
  // radius 13 around y 9.
  emblem: ({ trim }) => [
    // gas mask
    solid(blob('-26,-8 -20,-28 0,-34 20,-28 26,-8 16,10 -16,10'), '#5a5668', 'ball'),
    solid(ball(-11, -12, 9), trim, 'glossy'),
    solid(ball(11, -12, 9), trim, 'glossy'),
    solid(ball(0, 9, 13), '#8d88a0', 'ball'),
    [-5, 0, 5].map((x) => stroke(line([x, 4], [x, 15]), INK, 2.6)),
  ],
  // Nine spikes stand 40 degrees apart, with their bases at 0.8r under a disc of 0.93r and their
  // tips at 1.14r. With r = 20 that leaves 4.2 units showing. Their base width of 12 does not
  // scale, so a small wheel looks more crowded.
  wheel: ({ body, frame, trim }, r) => [
    spokes(
      9,
      [
        solid(
          poly([
            [-6, -r * 0.8, 1],
            [0, -r * 1.14, 1],
            [6, -r * 0.8, 1],
          ]),
          '#c2cad8',
        ),
      ],
      0,
    ),
    solid(ball(0, 0, r * 0.93), '#4a4560', 'ball'),
    solid(ball(0, 0, r * 0.55), body, 'ball'),
    solid(poly(ring(6, () => r * 0.34)), frame),
    solid(ball(0, 0, r * 0.15), trim),
  ],
  // The spikes begin at x 30 and the plate's edge is at 38, so the plate buries their bases. The
  // slanted marks run from x 19 to 33, leaving 1 unit of the bar on both sides.
  ram: ({ frame, trim }) => [
    [-20, 3, 24].map((y) =>
      solid(
        poly([
          [30, y - 9, 2],
          [78, y + 1, 1],
          [30, y + 9, 2],
        ]),
        '#d6dde8',
      ),
    ),
    solid(poly('-18,-34 26,-38,6 38,-30 38,30 26,38,6 -18,34'), frame),
    solid(rect(18, -38, 16, 76, 4), trim, 'standing'),
    [-24, -6, 12].map((y) =>
      flat(
        poly([
          [19, y, 0],
          [33, y - 9, 0],
          [33, y, 0],
          [19, y + 9, 0],
        ]),
        '#4a4058',
      ),
    ),
  ],
  // The panels end at y 0 or -2 and the base starts at -8, so the base comes last to cover their
  // uneven feet.
  deck: ({ body, frame, trim }) => [
    solid(poly('-92,0 -94,-30 -66,-33 -62,0', 2), frame, 'standing'),
    solid(poly('-58,-2 -38,-40,5 -16,-2', 2), trim),
    stroke(line('-38,-26 -38,-16'), INK, 5),
    flat(ball(-38, -8, 2.8), INK),
    solid(poly('-10,0 -8,-26 22,-24 24,0', 2), body),
    solid(ball(44, -6, 21), '#4a4560', 'ball'),
    solid(ball(44, -6, 9), pale('#4a4560', 0.4)),
    solid(poly('66,0 64,-28 86,-32 88,0', 2), frame, 'standing'),
    solid(rect(-98, -8, 188, 13, 3), dark(body, 0.25), 'lying'),
  ],
};

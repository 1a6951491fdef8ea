/*
 * Draws a war car with a deep-sea look: an eye for an emblem, whirlpool wheels, a toothed fish as
 * the ram and a jagged parapet. Each method builds its drawing from the colours it is given and
 * keeps nothing, so the calls can come in any order. Within a drawing the order does matter, as
 * later shapes cover earlier ones.
 */
import { mix } from '../../../core/colour';
import { ball, line, poly } from '../../../core/paths';
import { BONE, INK } from '../../ink/light';
import { flat, group, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { eye, spokes } from './fittings';

export const abyss: CarStyle = {
  // The slot's colour appears only in the thin veins, which is why `convoy.ts` lists this style
  // among those that get a coloured shield.
  front: ({ body, frame, trim }, cloth) => [
    solid(poly('-90,-60 70,-60 82,-30 74,60 -86,60 -99,24', 3), body),
    solid(poly('-90,-60 -46,-58 -60,-14,3 -96,-4', 2), mix(body, frame, 0.35)),
    solid(poly('40,58 52,12,3 80,4 74,58', 2), mix(body, frame, 0.35)),
    stroke(line('-92,20 -66,30 -52,52') + line('46,-56 56,-34 80,-24'), cloth, 6),
    spots('-72,48,4 66,-48,4 -78,-40,4 62,40,4', trim),
    solid(poly('-104,62 -100,22,1 -88,34 -78,12,1 -66,62', 2), frame),
    solid(poly('54,-58 62,-80,1 70,-66 84,-78,1 82,-50', 2), frame),
  ],
  // The four rays turn about 0,-4, which is also the centre of the iris, and are painted first so
  // that the eyeball hides their feet.
  emblem: ({ trim, glow }) => [
    // the eye
    [-50, -18, 14, 46].map((a) => group([solid(poly('-4,-22 0,-38 4,-22', 1), glow)], 0, -4, a)),
    solid(poly('-36,-4,2 -14,-24 14,-24 36,-4,2 14,16 -14,16', 14), '#fff6ff'),
    solid(ball(0, -4, 14), trim, 'ball'),
    flat(poly('0,-17 5,-4,3 0,9 -5,-4,3', 2), INK),
    flat(ball(-6, -10, 3), '#fff'),
  ],
  // Shapes scale with the radius, but the line widths of 6 and 3 do not. The second set of arms is
  // turned by 60, half the 120 between arms, so it falls between the first.
  wheel: ({ frame, trim, glow }, r) => [
    // whirl
    solid(ball(0, 0, r), frame, 'ball'),
    solid(ball(0, 0, r * 0.8), '#1f1640'),
    spokes(
      3,
      [stroke(`M0 ${-r * 0.12}C${r * 0.5} ${-r * 0.2} ${r * 0.62} ${r * 0.3} ${r * 0.2} ${r * 0.6}`, trim, 6)],
      0,
    ),
    spokes(
      3,
      [stroke(`M0 ${-r * 0.12}C${r * 0.4} ${-r * 0.16} ${r * 0.5} ${r * 0.2} ${r * 0.22} ${r * 0.4}`, glow, 3)],
      60,
    ),
    solid(ball(0, 0, r * 0.18), '#fff', 'glossy'),
  ],
  ram: ({ body, frame, trim }) => [
    // deep-sea fish with a lure
    stroke('M2-30C10-62 50-64 58-44', frame, 6, { rim: true }),
    solid(ball(60, -38, 9), trim, 'glossy'),
    solid(
      poly('-18,-30 14,-38,14 44,-26,10 50,-8,3 22,4 56,8,3 48,28,10 16,36,14 -18,32'),
      mix(body, frame, 0.45),
      'ball',
    ),
    eye(18, -18, 7),
    [
      [28, -1],
      [38, -5],
      [46, -9],
    ].map(([x, y]) =>
      flat(
        poly([
          [x - 4, y - 2, 0],
          [x + 4, y - 4, 0],
          [x + 1, y + 9, 0],
        ]),
        BONE,
      ),
    ),
    [
      [32, 8],
      [44, 10],
    ].map(([x, y]) =>
      flat(
        poly([
          [x - 4, y, 0],
          [x + 5, y + 1, 0],
          [x, y - 10, 0],
        ]),
        BONE,
      ),
    ),
  ],
  // Each triple is x, height and half width. The spikes end at y -6 and the slab starts at -10, so
  // it hides their feet.
  deck: ({ body, frame, trim, glow }) => [
    [
      [-80, 36, 13],
      [-48, 24, 10],
      [-18, 42, 13],
      [14, 26, 10],
      [44, 38, 13],
      [74, 28, 11],
    ].map(([x, h, w], i) =>
      solid(
        poly([
          [x - w, -6, 2],
          [x - w * 0.7, -h * 0.6, 2],
          [x, -h, 1],
          [x + w * 0.8, -h * 0.5, 2],
          [x + w, -6, 2],
        ]),
        i % 2 ? trim : frame,
        'standing',
      ),
    ),
    solid(poly('-98,-10 88,-10 82,6 -92,6', 3), body),
    stroke(line('-86,-2 76,-2'), glow, 3.4),
  ],
};

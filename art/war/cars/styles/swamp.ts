/*
 * Turns a palette into the vector shapes of one car style: front, emblem, wheel, ram and deck.
 * Each member builds a fresh list from its arguments, so no state is shared and the calls need no
 * order. Within a list the order matters, because later shapes are meant to lie over earlier ones.
 * Only the wheel scales, by r; the rest use fixed coordinates.
 */
import { mix } from '../../../core/colour';
import { arc, ball, blob, limb, line, poly, rect } from '../../../core/paths';
import { BONE, dark, INK, pale } from '../../ink/light';
import { flat, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { eye } from './fittings';

export const swamp: CarStyle = {
  // The arc at index 1 bends right and the other two bend left, so the lines don't look ruled.
  // Each mound at the end is a half circle standing on its y: -98, 12, 15 runs from x -113 to -83.
  front: ({ body, frame, trim }, cloth) => [
    solid(poly('-90,-56 74,-56 78,56,10 -94,56,10', 8), frame),
    [-52, -14, 26].map((x, i) => stroke(arc(x, -50, x + (i % 2 ? 8 : -8), 0, x + 3, 54), dark(frame, 0.42), 3.4)),
    solid(poly('-58,-30 -10,-48,14 42,-30 44,14,24 -8,52,3 -60,14,24', 20), cloth),
    stroke(line('-8,44 -8,-40'), dark(cloth, 0.34), 3),
    solid(
      blob(
        '-100,-50 -84,-66 -40,-62 0,-67 44,-62 80,-66 86,-48 70,-34 56,-46 34,-38 10,-48 -18,-40 -44,-48 -62,-32 -82,-40 -96,-30',
        0.42,
      ),
      body,
      'ball',
    ),
    solid(limb(-88, 58, -92, -6, 18, 10), dark(frame, 0.12), 'standing'),
    solid(limb(72, 58, 78, -4, 18, 10), dark(frame, 0.12), 'standing'),
    [
      [-98, 12, 15],
      [-94, 32, 12],
    ].map(([x, y, r]) => solid(`M${x - r} ${y}a${r} ${r} 0 0 1 ${2 * r} 0z`, trim)),
  ],
  // The eye bumps come before the head, which hides their lower halves, while the eyes come after
  // it. Bump and eye share a centre, so move them together.
  emblem: ({ body }) => [
    // toad
    solid(ball(-15, -20, 10), pale(body, 0.15), 'ball'),
    solid(ball(15, -20, 10), pale(body, 0.15), 'ball'),
    solid(blob('-28,2 -20,-18 20,-18 28,2 16,18 -16,18'), pale(body, 0.15), 'ball'),
    eye(-15, -20, 6),
    eye(15, -20, 6),
    stroke(arc(-18, 2, 0, 16, 18, 2), INK, 3.4),
    spots('-18,8,3.6 18,8,3.6', '#ff9ac8'),
  ],
  // Each arc starts where the last one ended, and all sweep the same way, which winds the line
  // inwards. A radius must be at least half its arc's span: 0.8 covers the 1.58 from -0.92 to
  // 0.66.
  wheel: ({ frame, trim }, r) => [
    // snail shell
    solid(ball(0, 0, r), mix(frame, '#ffc890', 0.5), 'ball'),
    stroke(
      `M${-r * 0.92} ${r * 0.1}A${r * 0.8} ${r * 0.8} 0 0 1 ${r * 0.66} ${r * 0.1}A${r * 0.62} ${r * 0.62} 0 0 1 ${-r * 0.56} ${r * 0.08}A${r * 0.45} ${r * 0.45} 0 0 1 ${r * 0.32} ${r * 0.06}A${r * 0.26} ${r * 0.26} 0 0 1 ${-r * 0.14} ${r * 0.06}`,
      dark(frame, 0.3),
      5.5,
    ),
    solid(ball(r * 0.04, 0, r * 0.15), trim, 'glossy'),
  ],
  // Upper teeth point down and lower teeth point up, each placed by its own x, y to follow the
  // slope of the jaw.
  ram: ({ body, trim }) => [
    // plant that bites
    stroke(arc(-14, 20, 6, 30, 16, 8), body, 15, { rim: true }),
    solid(poly('8,4,8 6,-26,16 36,-44,14 70,-28,3 48,-10,5 22,4'), trim),
    solid(poly('8,0,6 24,6 50,6,4 72,24 40,38,14 10,28,14', 3), trim),
    [
      [34, -8],
      [46, -13],
      [58, -21],
    ].map(([x, y]) =>
      flat(
        poly([
          [x - 5, y - 3, 0],
          [x + 6, y - 6, 0],
          [x + 3, y + 9, 0],
        ]),
        BONE,
      ),
    ),
    [
      [30, 5],
      [44, 6],
      [58, 13],
    ].map(([x, y]) =>
      flat(
        poly([
          [x - 5, y + 4, 0],
          [x + 6, y + 5, 0],
          [x, y - 8, 0],
        ]),
        BONE,
      ),
    ),
    spots('22,-26,3.4 36,-32,3.4 24,22,3.4 38,28,3.4', dark(trim, 0.3)),
  ],
  // Each row is x, height, cap radius. A stem starts at 4 - h and is h long, so it ends at y 4 for
  // any height, where the last blob covers it. The cap's base lies 2 below the stem's top, which
  // leaves no gap.
  deck: ({ body, trim }) => [
    [
      [-80, 20, 15],
      [-50, 30, 19],
      [-14, 22, 15],
      [20, 32, 20],
      [56, 24, 16],
      [80, 16, 11],
    ].map(([x, h, r], i) => [
      solid(rect(x - 5, -h + 4, 10, h, 3), BONE, 'standing'),
      solid(`M${x - r} ${-h + 6}a${r} ${r * 0.92} 0 0 1 ${2 * r} 0z`, i % 2 ? trim : '#ffb45a', 'ball'),
      flat(ball(x - r * 0.3, -h - r * 0.25, 2.8), '#fff'),
      flat(ball(x + r * 0.35, -h - 1, 2.2), '#fff'),
    ]),
    solid(blob('-98,0 -60,-12 -10,-8 40,-13 88,-2 84,8 -94,8', 0.4), body),
  ],
};

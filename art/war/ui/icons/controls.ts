/*
 * Draws the symbols for buttons as lists of shapes round 0,0, with y growing downwards. An entry
 * is a function, so nothing is built until a caller asks for it. Later shapes cover earlier ones,
 * and many symbols rely on that to hide joints and loose ends. The ink outline is added by the
 * callers, which pass the shapes through `inked`. The keys are joined with those of the other icon
 * tables and end up in picture names, so renaming one renames its picture.
 */
import { ball, line, points, poly, rect } from '../../../core/paths';
import { INK } from '../../ink/light';
import { flat, group, solid, stroke, type Side } from '../../ink/shapes';

/**
 * Corners as x, y and the radius of their rounding. The fingertip is at y -36, so this is the hand
 * that points up.
 */
const HAND = '-8,-36,7 6,-36,7 6,-4,2 16,-8,5 26,-4,5 32,4,5 30,24,8 18,38,6 -6,38,6 -18,24,4 -30,4,6 -22,-2,5 -8,10,2';

/** A hand that points up (1) or down (-1). */
export const hand = (up: Side) => [
  solid(poly(points(HAND).map(([x, y, radius]) => [x, y * up, radius])), '#fff3d8', 'ball'),
  stroke(line([6, 0], [6, 8 * up]) + line([17, 0], [17, 8 * up]), INK, 3),
];

/** The symbols on buttons. */
export const CONTROL_ICONS = {
  pause: () => [solid(rect(-17, -20, 12, 40, 4), '#fff', 'plain'), solid(rect(5, -20, 12, 40, 4), '#fff', 'plain')],
  // The dark ball on top makes the hub look like a hole.
  gear: () => [
    solid(
      poly(
        Array.from({ length: 32 }, (_, i) => {
          // 32 corners, one every 11.25 degrees. The added 0.1 turns the wheel by a little under 6
          // degrees.
          const a = (i * Math.PI) / 16 + 0.1;
          // Corners go two out, two in: i 0 and 1 lie at 27, i 2 and 3 at 20. With 32 corners that
          // makes eight teeth.
          const q = i % 4 < 2 ? 27 : 20;
          return [Math.cos(a) * q, Math.sin(a) * q, 2];
        }),
        2,
      ),
      '#fff',
      'plain',
    ),
    solid(ball(0, 0, 9), '#6a5490', 'plain'),
  ],
  video: () => [
    solid(rect(-25, -18, 50, 36, 9), '#ff5648'),
    solid(poly('-8,-11 12,0 -8,11', 2), '#fff', 'plain', { bare: true }),
  ],
  // The shackle comes first and ends at y -6, 2 units below the top of the body, which then covers
  // its open ends.
  lock: () => [
    stroke('M-13-6V-16a13 13 0 0 1 26 0V-6', '#c9c2da', 8, { rim: true }),
    solid(rect(-22, -8, 44, 36, 8), '#ffc22e'),
    flat(ball(0, 7, 5), INK),
    flat(rect(-2.5, 8, 5, 11, 2), INK),
  ],
  tick: () => [stroke(line('-20,2 -6,18 22,-16'), '#63cf3f', 13, { rim: true })],
  left: () => [solid(poly('-30,0 6,-32 6,-15,2 30,-15 30,15 6,15,2 6,32', 5), '#ffc22e')],
  // The rim of the second bar cuts across the first one. Painting the first bar again without a
  // rim covers that cut, and the cross looks like one piece.
  cross: () => [
    stroke(line('-16,-16 16,16'), '#fff', 12, { rim: true }),
    stroke(line('16,-16 -16,16'), '#fff', 12, { rim: true }),
    stroke(line('-16,-16 16,16'), '#fff', 12),
  ],
  // The balls come after the lines to cover their ends.
  share: () => [
    stroke(line('-18,2 18,-20'), '#fff', 8, { rim: true }),
    stroke(line('-18,2 18,22'), '#fff', 8, { rim: true }),
    solid(ball(-19, 1, 11), '#fff', 'plain'),
    solid(ball(20, -21, 11), '#fff', 'plain'),
    solid(ball(20, 23, 11), '#fff', 'plain'),
  ],
  music: () => [
    solid(poly('-12,-26 24,-36,3 24,14 15,14 15,-18,1 -3,-13,1 -3,22 -12,22', 2), '#ffc22e'),
    solid(ball(-13, 23, 12, 10), '#ffc22e', 'ball'),
    solid(ball(14, 16, 12, 10), '#ffc22e', 'ball'),
  ],
  sound: () => [
    solid(poly('-34,-12 -18,-12,2 2,-30 2,30 -18,12,2 -34,12'), '#6cc6ff'),
    stroke('M14-13a18 18 0 0 1 0 26', '#fff', 7, { rim: true }),
    stroke('M22-25a34 34 0 0 1 0 50', '#fff', 7, { rim: true }),
  ],
  // The marks are drawn upright at 26 to 34 from the origin, then turned about 0,20, the centre of
  // both half discs. They stay inside the green band, which runs from 15 to 36.
  protractor: () => [
    solid('M-36 20a36 36 0 0 1 72 0z', '#63cf3f', 'panel'),
    solid('M-15 20a15 15 0 0 1 30 0z', '#3a2358', 'plain'),
    [-60, -30, 0, 30, 60].map((a) => group([stroke(line('0,-34 0,-26'), INK, 3)], 0, 20, a)),
    solid(rect(-38, 18, 76, 9, 3), '#63cf3f', 'lying'),
  ],
  copy: () => [
    solid(rect(-22, -30, 36, 44, 6), '#d8d0ea'),
    solid(rect(-10, -18, 36, 46, 6), '#fff'),
    [-6, 4, 14].map((y) => stroke(line([-2, y], [18, y]), '#9a8ab8', 4)),
  ],
  clock: () => [
    solid(ball(0, 2, 31), '#fff', 'ball'),
    stroke(ball(0, 2, 28), '#9a6cf0', 7),
    stroke(line('0,3 0,-14') + line('0,3 12,9'), INK, 6),
  ],
  dice: () => [
    group(
      [
        solid(rect(-26, -26, 52, 52, 11), '#fff'),
        [
          [-12, -12],
          [12, 12],
          [0, 0],
          [12, -12],
          [-12, 12],
        ].map(([x, y]) => flat(ball(x, y, 5), '#ff5648')),
      ],
      0,
      0,
      -12,
    ),
  ],
  // The three bars share a foot at y 30: 4 + 26, -12 + 42 and -30 + 60.
  stats: () => [
    solid(rect(-30, 4, 15, 26, 3), '#43a5f5'),
    solid(rect(-8, -12, 15, 42, 3), '#ffc22e'),
    solid(rect(14, -30, 15, 60, 3), '#63cf3f'),
  ],
  // Wrapped because the icons are called without arguments, while `hand` needs its direction.
  hand: () => hand(1),
  speed: () => [solid(poly('-30,-24 0,-3 0,-24 33,0 0,24 0,3 -30,24', 3), '#ffc22e')],
  up: () => [
    solid(poly('0,-36 32,-4,4 15,-4,2 15,14 -15,14 -15,-4,2 -32,-4,4', 3), '#63cf3f'),
    solid(rect(-15, 21, 30, 12, 4), '#63cf3f'),
  ],
  question: () => [
    stroke('M-16-14C-16-36 20-36 18-14C17-2 0-4 0 10', '#fff', 12, { rim: true }),
    solid(ball(0, 29, 7), '#fff', 'plain'),
  ],
};

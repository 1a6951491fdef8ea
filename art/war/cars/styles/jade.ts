/*
 * Draws an ornate car wrapped in clouds. White or body-coloured cloud shapes come late in the
 * front and deck lists to hide the lower edges of the panel and beads. Curls are written as path
 * strings with relative arcs, so moving the start point moves the whole curl.
 */
import { arc, ball, blob, line, poly, rect, ring } from '../../../core/paths';
import { dark, INK } from '../../ink/light';
import { flat, group, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';

export const jade: CarStyle = {
  // The glowing brackets mirror about x -10: the outer pair stands at -80 and 60, the inner at -68
  // and 48. A curl listed at -74, 48 starts its path at -83, 51.
  front: ({ body, frame, trim, glow }, cloth) => [
    solid(rect(-95, -56, 172, 114, 10), body),
    stroke(line('-80,26 -80,-40 -40,-40') + line('60,26 60,-40 22,-40'), glow, 5),
    stroke(line('-68,14 -68,-28 -52,-28') + line('48,14 48,-28 32,-28'), glow, 4),
    solid(rect(-98, -62, 178, 13, 6), trim, 'lying'),
    stroke(arc(-92, -38, -10, -16, 74, -38), cloth, 7),
    solid(
      blob(
        '-104,58 -104,36 -86,28 -70,38 -56,24 -34,30 -26,42 -8,34 10,42 20,28 42,24 56,38 72,28 86,40 84,58 40,64 -60,64',
        0.42,
      ),
      '#fff',
    ),
    [
      [-74, 48],
      [-34, 46],
      [38, 44],
      [66, 50],
    ].map(([x, y]) => stroke(`M${x - 9} ${y + 3}a9 9 0 1 1 10 6a5 5 0 0 1-3-8`, frame, 3.4)),
  ],
  // The leaves come first so that the fruit covers where they meet.
  emblem: () => [
    // peach
    solid(poly('-2,14,3 -32,10 -16,24,6', 2), '#5ac88a'),
    solid(poly('2,14,3 32,10 16,24,6', 2), '#5ac88a'),
    solid('M0 20C-30 12-32-14-16-22C-8-26-2-22 2-32C4-22 14-26 20-18C32-4 26 14 0 20z', '#ff9ab0', 'ball'),
    stroke('M1-26C8-12 6 4 0 16', '#e8607a', 3),
  ],
  // The cosine repeats after 6 points, so 48 points give 8 whole lobes between 0.91r and 1.03r; a
  // count that is not a multiple of 6 would leave a broken lobe. The curl's path has literal minus
  // signs before two values, so r must not be negative, or the string would contain a double
  // minus.
  wheel: ({ body, frame, trim }, r) => [
    // clouds
    solid(poly(ring(48, (i) => r * (0.97 + 0.06 * Math.cos((i * Math.PI) / 3)), 5)), body, 'ball'),
    [0, 90, 180, 270].map((a) =>
      group(
        [
          stroke(
            `M${-r * 0.26} ${-r * 0.44}a${r * 0.26} ${r * 0.26} 0 1 1 ${r * 0.3} ${r * 0.16}a${r * 0.14} ${r * 0.14} 0 0 1-${r * 0.06}-${r * 0.2}`,
            frame,
            4.4,
          ),
        ],
        0,
        0,
        a,
      ),
    ),
    solid(ball(0, 0, r * 0.22), trim, 'glossy'),
  ],
  // The beak starts at x 30, inside the head, and is drawn first so the head hides its root.
  ram: ({ trim }) => [
    // crane
    solid(poly('30,-30 86,-22,1 32,-14', 3), trim),
    stroke(line('40,-21 70,-21'), dark(trim, 0.4), 2.6),
    solid(blob('-20,4 -8,-18 6,-36 26,-40 38,-26 30,-10 14,2 8,26 -20,32'), '#fff', 'ball'),
    solid('M6-36C14-52 32-48 36-32C26-34 18-30 6-36z', '#ff5a5a'),
    flat(ball(24, -24, 4), INK),
    flat(ball(23, -25.5, 1.4), '#fff'),
    stroke(arc(-14, 10, -4, 4, 2, 16), '#3a3a58', 7),
  ],
  // The beads alternate frame and glow, starting with frame. They step by 36 until the last, which
  // is pulled in to 76: its centre is 79 and its edge 87, within the rail's end at 88.
  deck: ({ body, frame, trim, glow }) => [
    solid(rect(-98, -32, 186, 9, 4), trim, 'lying'),
    [-86, -50, -14, 22, 58, 76].map((x, i) => solid(ball(x + 3, -16, 8, 12), i % 2 ? glow : frame, 'glossy')),
    solid(
      blob('-104,4 -100,-10 -80,-15 -58,-6 -38,-16 -10,-8 16,-16 44,-7 66,-15 88,-9 92,4 40,10 -50,10', 0.42),
      body,
    ),
  ],
};

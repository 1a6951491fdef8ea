/*
 * Draws a car of ice blocks topped with snow. The front works out its masonry from a table of
 * joints, and the emblem and wheel turn one bar three times to get six arms. Snow is laid after
 * the blocks so that it hides their upper edges.
 */
import { mix } from '../../../core/colour';
import { ball, blob, line, poly, rect, ring } from '../../../core/paths';
import { pale } from '../../ink/light';
import { flat, group, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { eye } from './fittings';

export const ice: CarStyle = {
  front: ({ body, glow }, cloth) => {
    // One row of x edges for each course of blocks. Rows start at -96 and end at 79 so the wall
    // has straight sides, and the inner edges differ from row to row so that joints do not line
    // up.
    const joints = [
      [-96, -34, 26, 79],
      [-96, -62, -4, 50, 79],
      [-96, -30, 34, 79],
    ];
    // Dropping the first edge leaves the right-hand sides, so edges[i] is the left side of the
    // same block. Row 1, block 0 runs from x -96 to -62 with its top at 39 - 58 = -19. The parity
    // of i + row alternates the two tints along a row.
    const blocks = joints.map((edges, row) =>
      edges
        .slice(1)
        .map((right, i) =>
          solid(rect(edges[i], row * 39 - 58, right - edges[i], 39, 7), mix(body, glow, (i + row) % 2 ? 0.25 : 0.55)),
        ),
    );
    // The snow comes last and spans -100 to 84, wider than the blocks, so it overhangs both sides.
    return [
      blocks,
      solid(poly('-46,-44 26,-44 26,22,3 -10,46 -46,22,3', 2), cloth),
      stroke(line('-46,-42 26,-42'), '#fff', 8),
      solid(
        poly('-100,-64,8 83,-64,8 84,-46 70,-32 58,-46,6 40,-48,4 30,-44,4 -54,-46,4 -66,-28 -78,-46,6 -100,-44', 7),
        '#fff',
      ),
    ];
  },
  // The bar has a barb at both ends, so turns of 0, 60 and 120 degrees complete the flake. The
  // groups are placed at y -6, and the centre dot must share that point to cover the crossing.
  emblem: ({ frame }) => [
    [0, 60, 120].map((a) =>
      group(
        [
          stroke(line('0,-24 0,24'), '#fff', 6),
          stroke(line('-8,-20 0,-12 8,-20'), '#fff', 4.5),
          stroke(line('-8,20 0,12 8,20'), '#fff', 4.5),
        ],
        0,
        -6,
        a,
      ),
    ),
    flat(ball(0, -6, 5), mix(frame, '#fff', 0.2)),
  ],
  // The bars reach 0.72r, just inside the inner disc at 0.76r. Their thickness of 9 does not scale
  // with r.
  wheel: ({ body, frame, glow }, r) => [
    solid(ball(0, 0, r), '#f4fbff', 'ball'),
    solid(ball(0, 0, r * 0.76), mix(frame, body, 0.4), 'ball'),
    [0, 60, 120].map((a) =>
      group([solid(rect(-r * 0.72, -4.5, r * 1.44, 9, 2), mix(glow, '#fff', 0.35), 'lying')], 0, 0, a + 14),
    ),
    solid(poly(ring(6, () => r * 0.3)), glow),
  ],
  // The tusk starts at x 30 and the body reaches 50, so the body is drawn later to bury the root.
  ram: ({ body }) => [
    // narwhal
    solid(poly('30,-30 84,-46,1 38,-14', 3), '#ffe9b8'),
    stroke(line('48,-33 54,-22') + line('60,-37 65,-27'), '#d8a860', 3.4),
    solid(blob('-18,-32 16,-38 46,-20 50,8 30,30 -18,32'), body, 'ball'),
    flat(poly('-12,14,6 30,12,8 44,12 28,28,12 -14,30'), pale(body, 0.65)),
    eye(24, -8, 7),
    flat(ball(10, 4, 5, 3.4), '#ff9aa8'),
  ],
  // Blocks are 34 wide and start 50 apart, so the fourth ends at 88. Their snow caps are 38 wide
  // and overhang by 2 on both sides. The icy ledge follows, covering the feet of the blocks.
  deck: ({ body, glow }) => [
    [0, 1, 2, 3].map((i) => [
      solid(rect(-96 + i * 50, -28, 34, 30, 5), mix(body, glow, 0.5)),
      solid(
        blob([
          [-98 + i * 50, -24],
          [-92 + i * 50, -34],
          [-78 + i * 50, -37],
          [-64 + i * 50, -33],
          [-60 + i * 50, -23],
          [-72 + i * 50, -20],
          [-86 + i * 50, -20],
        ]),
        '#fff',
      ),
    ]),
    solid(poly('-99,-11,4 89,-11,4 88,4 74,4 68,20,1 60,4 18,4 11,16,1 4,4 -40,4 -48,22,1 -56,4 -99,4', 3), '#f4fbff'),
  ],
};

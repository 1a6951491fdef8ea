/*
 * Draws a sleek car lit by glowing tubes, which are strokes laid over dark or tinted panels.
 */
import { mix } from '../../../core/colour';
import { ball, line, poly, rect } from '../../../core/paths';
import { flat, solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';

export const neon: CarStyle = {
  front: ({ body, frame, glow }, cloth) => [
    solid(poly('-96,-60,10 78,-60 78,38 60,60 -78,60 -96,42'), body),
    stroke(line('-84,-40 -50,-40 -38,-28 -38,36 -26,48 54,48'), glow, 4),
    stroke(line('66,-46 66,28'), cloth, 5),
    stroke(line('-84,-28 -84,34'), cloth, 5),
    solid(rect(-96, -60, 174, 12, 5), frame, 'lying'),
  ],
  emblem: ({ body, glow }) => [
    solid(ball(0, -2, 29), mix(body, glow, 0.2)),
    solid(poly('6,-36 -18,2 -3,2 -8,28 18,-12 3,-12', 1), glow),
  ],
  // The tube is 7 wide whatever r is. With r = 20 its inner edge is at 10.9 and the hub at 8.8; at
  // r = 12.5 the gap closes.
  wheel: ({ frame, trim, glow }, r) => [
    solid(ball(0, 0, r), '#2f2858', 'ball'),
    stroke(ball(0, 0, r * 0.72), glow, 7),
    solid(ball(0, 0, r * 0.44), frame, 'ball'),
    solid(ball(0, 0, r * 0.2), trim, 'glossy'),
  ],
  ram: ({ frame, trim, glow }) => [
    solid(poly('-16,-32 18,-28,6 66,26,2 -16,30'), frame),
    stroke(line('14,-18 52,20'), glow, 5),
    stroke(line('-6,10 36,14'), trim, 4),
  ],
  deck: ({ frame, glow }) => {
    // One outline feeds both the tinted fill and the bright edge, so the two cannot drift apart.
    const glass = poly('-88,-34,6 76,-34,6 84,0 -96,0', 3);
    return [flat(glass, glow, 0.35), stroke(glass, glow, 3.4), solid(rect(-98, -8, 186, 13, 6), frame, 'lying')];
  },
};

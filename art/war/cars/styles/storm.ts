/*
 * Draws a winged, storm-driven car with turbine wheels, an eagle for a ram and lightning strung
 * along the deck. The turbine turns one blade about the centre, and the emblem mirrors one wing,
 * so a change to either outline shows in every copy. Hubs, beams and the bolt come later to hide
 * inner ends.
 */
import { ball, line, poly, rect } from '../../../core/paths';
import { dark, pale } from '../../ink/light';
import { solid, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { eye, spokes } from './fittings';

export const storm: CarStyle = {
  // Four bars 12 high step by 16 on both sides, leaving gaps of 4. The cloth's lower edge
  // alternates between 42 and 32 to look torn. The top beam is last and covers the upper ends of
  // the straps.
  front: ({ body, frame, trim }, cloth) => [
    solid(poly('-84,-58 68,-58 84,0,30 66,60,16 -82,60,16 -100,0,30', 10), body),
    [-52, 34].map((x) => solid(rect(x, -60, 11, 120, 3), frame, 'standing')),
    [-84, 64].map((x) => [-26, -10, 6, 22].map((y) => solid(rect(x - 11, y, 22, 12, 6), '#e8965a', 'lying'))),
    solid(poly('-40,-44,3 32,-44,3 32,30,4 20,42 8,32 -4,42 -16,32 -28,42 -40,30,4', 2), cloth),
    solid(rect(-90, -62, 164, 13, 6), trim, 'lying'),
  ],
  // Multiplying the x values by f of -1 or 1 gives an exact mirror. The wings start 6 from the
  // middle, and the bolt is laid over the gap.
  emblem: ({ trim }) => [
    // winged bolt
    [-1, 1].map((f) =>
      solid(
        poly([
          [f * 6, -4, 3],
          [f * 14, -26, 3],
          [f * 36, -30, 2],
          [f * 30, -20, 2],
          [f * 34, -13, 2],
          [f * 26, -8, 2],
          [f * 28, 0, 2],
          [f * 12, 6, 4],
        ]),
        '#fff',
      ),
    ),
    solid(poly('5,-34 -13,0 -1,0 -6,24 14,-12 2,-12', 1), trim),
  ],
  // The five blades sit 72 degrees apart. With r = 20 they reach about 15.6, just inside the dark
  // disc at 16, and their roots at 2 are hidden by the hub of 4.8.
  wheel: ({ body, frame, trim }, r) => [
    // turbine
    solid(ball(0, 0, r), frame, 'ball'),
    solid(ball(0, 0, r * 0.8), dark(body, 0.45)),
    spokes(
      5,
      [
        solid(
          poly([
            [-2, -r * 0.1, 2],
            [-r * 0.3, -r * 0.62, 8],
            [r * 0.06, -r * 0.78, 5],
            [r * 0.24, -r * 0.5, 8],
            [r * 0.12, -r * 0.1, 2],
          ]),
          pale(body, 0.45),
        ),
      ],
      0,
    ),
    solid(ball(0, 0, r * 0.24), trim, 'glossy'),
  ],
  // The brow passes through 20,-20 and is 6 wide, so it cuts across the top of the eye centred at
  // 20,-12. It must come after the eye to give the stern look.
  ram: ({ trim, body }) => [
    // eagle
    solid(
      poly('-18,-26,4 -8,-46 4,-34,3 14,-46 30,-32,12 42,-14,8 34,14,8 22,32,3 12,22 2,36,3 -6,24 -18,32,4', 2),
      '#f6f4ff',
      'ball',
    ),
    solid(poly('32,-20,5 64,-14,12 70,18,2 54,6,6 34,8'), trim),
    eye(20, -12, 7),
    stroke(line('8,-24 32,-16'), body, 6),
    stroke(line('36,-2 52,0'), dark(trim, 0.4), 3),
  ],
  // The lightning is drawn first so that the poles stand in front of it. Poles step by 56 until
  // the last, which is at 76 because one at 88 would overhang the base, which ends there.
  deck: ({ body, frame, trim, glow }) => [
    stroke(line('-78,-32 -62,-24 -48,-36 -32,-26 -22,-36 -6,-24 8,-36 22,-26 34,-38 48,-26 62,-34'), glow, 4.5, {
      rim: true,
    }),
    [-80, -24, 32, 76].map((x) => [
      solid(rect(x - 4, -32, 8, 34, 2), frame, 'standing'),
      solid(ball(x, -36, 8), trim, 'glossy'),
    ]),
    solid(rect(-98, -11, 186, 16, 7), body, 'lying'),
  ],
};

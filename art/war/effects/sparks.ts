// Flashes and bursts. Light and dust are drawn without an ink outline.
import { mix } from '../../core/colour';
import { brush, fill, times } from '../../core/markup';
import { ball, line, points, polar, poly, star, type Points } from '../../core/paths';
import { at, joined, rimmed } from '../ink/markup';
import { flat, solid, type Drawing } from '../ink/shapes';

/** A muzzle flash or a hit: a small star of fire. */
export const flash = (r: number, colour = '#ffd84a') =>
  rimmed(poly(star(0, 0, r, 8, 0.5, 0), 1), colour, 3.5) + fill(poly(star(0, 0, r * 0.58, 8, 0.55, 20), 1), '#fffbe0');

/** A cloud of dust, 76 x 50. */
export const puff = (colour = '#fff6e4') =>
  at(0, 10, [
    fill('M-30 10a16 16 0 0 1 2-30a20 20 0 0 1 36-8a18 18 0 0 1 26 16a14 14 0 0 1-4 24z', colour),
    fill('M-30 10a16 16 0 0 1-8-12c16 8 56 8 74-2a14 14 0 0 1-6 14z', mix(colour, '#8a5ac0', 0.2)),
  ]);

export const gleam = (x: number, y: number, r: number, colour = '#fff') =>
  fill(poly(star(x, y, r, 4, 0.34), 1), colour);

/** Beams of light behind a prize; they fade outwards in steps. */
export const beams = (r: number, colour: string, count: number, opacity: number) =>
  times(count, (i) => {
    const [middle, half] = [(i * 360) / count, 90 / count];
    const wedge = (reach: number) => poly([[0, 0], polar(reach, middle - half), polar(reach, middle + half)], 0);
    return joined([1, 0.8, 0.6].map((share) => fill(wedge(r * share), colour, opacity / 3)));
  });

/** A glow in two flat steps. */
export const halo = (r: number) => fill(ball(0, 0, r), '#fff27a', 0.4) + fill(ball(0, 0, r * 0.7), '#fffbd0', 0.75);

/** A flame, 40 x 60, with its base at 0,0. */
export const flame = (colour = '#ff7a2e', heart = '#ffe46a'): Drawing => [
  solid(poly('-16,0,12 -21,-22,10 -12,-42,1 -6,-30,3 4,-60,1 12,-34,4 18,-40,1 21,-18,10 15,0,12'), colour, 'plain'),
  flat(poly('-9,-3,7 -11,-16,6 2,-34,1 11,-14,6 8,-3,7'), heart),
];

/** A bolt of lightning centred on x, y; 124 high at scale 1. */
export const bolt = (x: number, y: number, scale: number, colour = '#ffe04a') =>
  solid(
    poly(
      points('10,-62 -24,4 -2,2 -14,60 26,-16 4,-14 30,-62').map(([a, b]) => [x + a * scale, y + b * scale]),
      1,
    ),
    colour,
  );

/** A crackling line with a white core. */
export const zigzag = (list: Points, colour: string, width: number) =>
  brush(line(list), colour, width) + brush(line(list), '#fff', width * 0.4);

// Small parts that several styles of car share.
import { ball, polar, rect, type Point } from '../../../core/paths';
import { INK } from '../../ink/light';
import { flat, group, solid, type Drawing } from '../../ink/shapes';

export const STEEL = '#98a4be';

export const dots = (places: readonly Point[], colour: string, r = 2.6) =>
  places.map(([x, y]) => flat(ball(x, y, r), colour));

export const around = (n: number, r: number) => Array.from({ length: n }, (_, i) => polar(r, (i * 360) / n));

export const spokes = (n: number, shape: Drawing, turn = 12) =>
  Array.from({ length: n }, (_, i) => group(shape, 0, 0, turn + (i * 360) / n));

/** Two beams that hold a front panel at its top and bottom. */
export const rails = (colour: string, h = 17) => [
  solid(rect(-97, -60, 176, h, 5), colour, 'lying'),
  solid(rect(-97, 59 - h, 176, h, 5), colour, 'lying'),
];

export const eye = (x: number, y: number, r = 8) => [
  flat(ball(x, y, r, r * 1.15), '#fff'),
  flat(ball(x + 2, y + 1, r * 0.42), INK),
];

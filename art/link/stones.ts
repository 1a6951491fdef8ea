// Stones: four shapes in two colours. They roll, so their light does not come from one side but from their facets.
import { dice } from '../core/dice';
import { lerp } from '../core/keys';
import { pebble, round } from '../core/paths';
import { INK, STONE } from './palettes';

/** Corners of the four shapes for radius 1. */
const STONE_SHAPES = [40, 41, 42, 43].map((seed) => {
  const random = dice(seed);
  return Array.from({ length: 7 }, (_, i) => {
    const angle = ((i + random() * 0.45) / 7) * 6.283;
    const reach = 0.92 + random() * 0.16;
    return [Math.cos(angle) * reach, Math.sin(angle) * reach];
  });
});

/** By shape: where the upper facet lies. */
const TOP = [
  [0.1, 0.08],
  [-0.08, 0.12],
  [0.06, -0.12],
  [-0.12, -0.04],
];

/** By shape: the corner of the upper facet that shines. */
const CUT = [2, 5, 0, 4];

/** A stone in one of the four shapes. `look`: 1 is grey-blue, 2 is clay. */
export const stone = (
  x: number,
  y: number,
  turn: number,
  radius: number,
  shape: number,
  look: keyof typeof STONE = 1,
  rim = 3.2,
) => {
  const [side, top, bright] = STONE[look];
  const [ox, oy] = TOP[shape];
  const first = CUT[shape];
  const outer = STONE_SHAPES[shape].map((p) => [p[0] * radius, p[1] * radius]);
  const upper = outer.map((p) => [p[0] * 0.66 + radius * ox, p[1] * 0.66 + radius * oy]);
  const cut = [
    upper[first],
    upper[(first + 1) % 7],
    upper[(first + 2) % 7],
    [radius * (ox * 2 - 0.02), radius * oy * 2],
  ];
  return (
    `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)})">` +
    `<path d="${pebble(outer, 0.24)}" fill="${side}" stroke="${INK}" stroke-width="${rim * 2}" stroke-linejoin="round" paint-order="stroke"/>` +
    `<path d="${pebble(upper, 0.16)}" fill="${top}"/><path d="${pebble(cut, 0.14)}" fill="${bright}"/></g>`
  );
};

type Disc = [x: number, y: number, radius: number];

export interface Heap {
  count: number;
  /** The first stone's radius and the last one's. */
  radii: [number, number];
  /** The middles of the stones stay between these. */
  span: [left: number, right: number];
  floor: number;
  /** How much the heap rises for each pixel to the right. */
  slope?: number;
  /** What else the stones rest on. */
  props?: Disc[];
  seed: number;
}

/**
 * The stones of a heap that could really lie like that: each is lowered until it touches, at the place where it gets
 * deepest.
 */
export function stonesOf({ count, radii, span, floor, slope = 0, props = [], seed }: Heap): string[] {
  const random = dice(seed);
  const lying = [...props];
  const restingHeight = (x: number, radius: number) =>
    Math.min(
      floor - radius * 0.9,
      ...lying.map(([ox, oy, other]) => {
        const reach = (radius + other) * 0.85;
        return Math.abs(x - ox) < reach ? oy - Math.sqrt(reach ** 2 - (x - ox) ** 2) : Infinity;
      }),
    );
  return Array.from({ length: count }, (_, i) => {
    const radius = lerp(...radii, (i / count + random()) / 2);
    const places = Array.from({ length: 80 }, (_, n) => lerp(...span, n / 79)).map((x) => [
      x,
      restingHeight(x, radius),
    ]);
    const [x, y] = places.reduce((a, b) => (b[1] + b[0] * slope > a[1] + a[0] * slope ? b : a));
    lying.push([x, y, radius]);
    return stone(x, y, random() * 360, radius - 2, i % 4, 1, 5);
  });
}

export const heap = (it: Heap) => stonesOf(it).join('');

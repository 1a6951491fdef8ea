// A drawing is a nested list of shapes, from back to front.
import { arc, ball, blob, limb, line, points, poly, rect, type Point, type Points } from '../../core/paths';
import { INK, type Form } from './light';

interface ShapeOptions {
  /** Leaves out a solid's thin inner line. */
  bare?: boolean;
  /** For a line that sticks out of the body: gives it the ink outline too. */
  rim?: boolean;
  opacity?: number;
}

export interface Shape extends ShapeOptions {
  path: string;
  colour: string;
  /** Set only for solids. */
  form?: Form;
  /** Set only for lines. */
  width?: number;
}

export interface Group {
  shapes: Drawing;
  x: number;
  y: number;
  turn: number;
  scale: number;
}

export type Drawing = Shape | Group | Drawing[];

/** A solid shape: ink outline, thin inner line, three tones. */
export const solid = (path: string, colour: string, form: Form = 'panel', options?: ShapeOptions): Shape => ({
  path,
  colour,
  form,
  ...options,
});

/** A flat detail without a line: eyes, spots, rivets. */
export const flat = (path: string, colour: string, opacity?: number): Shape => ({ path, colour, opacity });

/** Flat round details of one colour: 'x,y,r x,y,rx,ry ...'. */
export const spots = (list: Points, colour: string, pen = facing(1)) =>
  points(list).map(([x, y, rx, ry]) => flat(pen.ball(x, y, rx, ry), colour));

export const stroke = (path: string, colour = INK, width = 3, options?: ShapeOptions): Shape => ({
  path,
  colour,
  width,
  ...options,
});

export const group = (shapes: Drawing, x = 0, y = 0, turn = 0, scale = 1): Group => ({ shapes, x, y, turn, scale });

export type Side = 1 | -1;

/**
 * Path makers for a figure that faces right (1) or left (-1). Only the points are mirrored, so the light does not flip.
 */
export function facing(side: Side) {
  const mirrored = (list: Points) => points(list).map(([x, ...rest]) => [side * x, ...rest]);
  return {
    rect: (x: number, y: number, w: number, h: number, radius?: number) => rect(side > 0 ? x : -x - w, y, w, h, radius),
    ball: (x: number, y: number, rx: number, ry?: number) => ball(side * x, y, rx, ry),
    poly: (list: Points, radius?: number) => poly(mirrored(list), radius),
    blob: (list: Points, tension?: number) => blob(mirrored(list), tension),
    limb: (x1: number, y1: number, x2: number, y2: number, w1: number, w2?: number) =>
      limb(side * x1, y1, side * x2, y2, w1, w2),
    line: (...list: [Points] | Point[]) => line(mirrored(list.length > 1 ? (list as Point[]) : (list[0] as Points))),
    arc: (x1: number, y1: number, cx: number, cy: number, x2: number, y2: number) =>
      arc(side * x1, y1, side * cx, cy, side * x2, y2),
    group: (shapes: Drawing, x = 0, y = 0, turn = 0, scale = 1) => group(shapes, side * x, y, side * turn, scale),
  };
}
export type Pen = ReturnType<typeof facing>;

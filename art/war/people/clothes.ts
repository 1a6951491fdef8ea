import type { Point } from '../../core/paths';
import { dark, INK, pale } from '../ink/light';
import { flat, solid, spots, stroke, type Drawing, type Pen } from '../ink/shapes';

/** From the shoulders down to a hem, which runs from the front to the back. */
const shirt = (m: Pen, w: number, ...hem: Point[]) => m.poly([[2 - w, -35, 9], [w - 3, -35, 9], ...hem]);

/**
 * The clothes between neck and hip: hip joint at 0,0, neck at y -34. `a` is the main and `b` the second colour, `w`
 * half the body's width.
 */
export const CLOTHES: Record<string, (m: Pen, a: string, b: string, w: number) => Drawing> = {
  fur: (m, a, b, w) => [
    solid(
      shirt(
        m,
        w,
        [w + 2, 6, 3],
        [w - 6, 1, 1],
        [w - 11, 9, 2],
        [3, 2, 1],
        [-4, 10, 2],
        [-11, 2, 1],
        [-w + 2, 9, 2],
        [-w - 2, 3, 3],
      ),
      a,
    ),
    spots('-7,-22,4,3.4 7,-12,4.4,3.6 -10,-7,3 9,-26,3', b, m),
  ],
  coat: (m, a, b, w) => [
    solid(shirt(m, w, [w + 1, -6, 3], [w + 4, 12, 3], [4, 6, 2], [-w - 3, 12, 3]), a),
    flat(
      m.poly([
        [2, -35, 2],
        [w - 5, -35, 4],
        [w - 6, -10, 2],
        [4, -4, 2],
      ]),
      '#fff1d6',
    ),
    stroke(m.line([-w + 4, -34], [w - 2, -10]), b, 5),
    spots('-1,-20,2.2 -1,-11,2.2', '#ffd24a', m),
  ],
  overall: (m, a, b, w) => [
    solid(shirt(m, w, [w, 5, 3], [-w, 5, 3]), b),
    solid(
      m.poly([
        [-w, -12, 2],
        [-w + 7, -14, 2],
        [-w + 8, -27, 3],
        [w - 7, -27, 3],
        [w - 7, -14, 2],
        [w, -12, 2],
        [w + 1, 6, 4],
        [-w - 1, 6, 4],
      ]),
      a,
    ),
    flat(m.rect(-4, -22, 12, 9, 2), dark(a, 0.35)),
    stroke(m.line([-w + 9, -27], [-w + 6, -34]) + m.line([w - 8, -27], [w - 8, -34]), a, 5),
  ],
  vest: (m, a, b, w) => [
    solid(shirt(m, w, [w, 5, 3], [-w, 5, 3]), b),
    solid(
      m.poly([
        [-w, -6, 3],
        [-w + 1, -32, 6],
        [w - 3, -32, 6],
        [w + 1, -6, 4],
      ]),
      a,
    ),
    flat(m.rect(-w + 5, -16, 9, 9, 2), dark(a, 0.4)),
    flat(m.rect(-1, -16, 9, 9, 2), dark(a, 0.4)),
    solid(m.rect(-w - 1, -5, 2 * w + 2, 7, 3), dark(a, 0.5)),
    flat(m.rect(2, -28, 10, 6, 1), pale(a, 0.35)),
  ],
  neon: (m, a, b, w) => [
    solid(
      m.poly([
        [-w, -36, 8],
        [w - 1, -36, 8],
        [w + 2, 5, 4],
        [-w - 2, 5, 4],
      ]),
      a,
    ),
    stroke(m.line([-w + 7, -30], [-2, -14], [-2, 3]) + m.line([w - 6, -30], [4, -14], [4, 3]), b, 3.5),
    flat(m.ball(1, -21, 4), b),
  ],
  space: (m, a, b, w) => [
    solid(m.rect(-w - 11, -36, 18, 34, 6), dark(a, 0.3)),
    solid(
      m.poly([
        [-w + 1, -36, 9],
        [w - 2, -36, 9],
        [w + 2, 6, 7],
        [-w - 2, 6, 7],
      ]),
      a,
    ),
    solid(m.rect(-5, -28, 18, 13, 4), dark(a, 0.45)),
    flat(m.rect(-2, -25, 5, 5, 1), b),
    flat(m.rect(5, -25, 5, 5, 1), '#ff6a5a'),
    solid(m.rect(-w - 1, -7, 2 * w + 2, 7, 3), b),
  ],
  magma: (m, a, b, w) => [
    solid(
      m.poly([
        [-w, -37, 6],
        [-4, -33, 2],
        [w, -38, 6],
        [w + 3, -8, 3],
        [w, 8, 2],
        [4, 2, 2],
        [-6, 9, 2],
        [-w - 3, 3, 3],
      ]),
      a,
    ),
    stroke(m.line([-w + 5, -30], [-3, -22], [-7, -10], [2, -1]) + m.line('-3,-22 9,-27'), b, 4),
    flat(m.ball(9, -12, 4), b),
  ],
  robe: (m, a, b, w) => [
    solid(shirt(m, w, [w + 1, -12, 3], [w + 6, 14, 3], [-w - 6, 14, 3], [-w, -12, 3]), a),
    stroke(m.line([w - 5, -34], [-2, -16]) + m.line('-5,-35 5,-20'), b, 5.5),
    solid(m.rect(-w - 1, -15, 2 * w + 2, 8, 3), b),
  ],
  patched: (m, a, b, w) => [
    solid(shirt(m, w, [w + 1, 6, 3], [6, 3, 1], [-4, 8, 2], [-w - 1, 5, 3]), a),
    flat(m.poly('1,-30 13,-28 11,-15 0,-17', 1), b),
    stroke(m.line('3,-31 -1,-33'), INK, 2),
    solid(m.rect(-w - 1, -6, 2 * w + 2, 7, 3), '#4a4560'),
    solid(m.ball(-w + 6, -29, 10, 8), '#4a4560', 'ball'),
  ],
  leaves: (m, a, b, w) => [
    solid(shirt(m, w, [w, 0, 3], [-w, 0, 3]), a),
    stroke(m.line([-w + 4, -32], [-2, -20], [w - 3, -24]), dark(a, 0.35), 4),
    [-w + 1, -w / 3, w / 3, w - 1].map((x, i) =>
      solid(
        m.poly([
          [x - 8, -9, 3],
          [x + 7, -10, 3],
          [x + 6, 4, 5],
          [x - 1, 13, 1],
          [x - 8, 3, 5],
        ]),
        i % 2 ? b : pale(b, 0.18),
      ),
    ),
  ],
  parka: (m, a, b, w) => [
    solid(
      m.poly([
        [-w, -35, 9],
        [w - 1, -35, 9],
        [w + 4, 7, 5],
        [-w - 4, 7, 5],
      ]),
      a,
    ),
    stroke(m.line('3,-32 4,4'), dark(a, 0.4), 3),
    solid(m.rect(-w - 6, 4, 2 * w + 12, 10, 5), b),
    solid(m.rect(-1, -25, 11, 5, 2), '#ffd24a'),
    solid(m.rect(-1, -13, 11, 5, 2), '#ffd24a'),
    solid(m.rect(-w + 1, -38, 2 * w - 3, 9, 5), b),
  ],
  straps: (m, a, b, w) => [
    solid(shirt(m, w, [w + 2, 8, 3], [3, 4, 2], [-w - 2, 8, 3]), a),
    stroke(m.line([-w + 4, -33], [w - 2, -8]) + m.line([w - 5, -34], [-w + 4, -8]), b, 6),
    solid(m.ball(1, -20, 6), '#ffd24a', 'glossy'),
    solid(m.rect(-w - 1, -7, 2 * w + 2, 7, 3), dark(b, 0.25)),
  ],
  shroud: (m, a, b, w) => [
    solid(
      shirt(
        m,
        w,
        [w + 3, -8, 3],
        [w + 5, 14, 1],
        [w - 5, 6, 1],
        [3, 16, 1],
        [-5, 6, 1],
        [-w + 2, 15, 1],
        [-w - 6, 5, 1],
      ),
      a,
    ),
    stroke(m.line([-w + 5, -32], [-1, -20], [w - 5, -33]), b, 4),
    flat(m.poly('1,-16 6,-8 1,0 -4,-8', 1), b),
  ],
  sash: (m, a, b, w) => [
    solid(shirt(m, w, [w + 3, 10, 4], [-w - 3, 10, 4]), '#fff1d6'),
    solid(
      m.poly([
        [-w + 1, -35, 8],
        [-2, -35, 2],
        [-6, -10, 2],
        [-w - 1, -8, 3],
      ]),
      a,
    ),
    solid(
      m.poly([
        [6, -35, 2],
        [w - 2, -35, 8],
        [w + 1, -8, 3],
        [9, -10, 2],
      ]),
      a,
    ),
    solid(m.rect(-w - 2, -12, 2 * w + 4, 11, 4), b),
    solid(m.poly('4,-4 13,-4 12,15 5,13', 2), b),
  ],
  scales: (m, a, b, w) => [
    solid(
      m.poly([
        [-w, -36, 8],
        [w - 1, -36, 8],
        [w + 3, 10, 4],
        [-w - 3, 10, 4],
      ]),
      a,
    ),
    [-27, -18, 2].flatMap((y, r) =>
      [-10, 0, 10].map((x) =>
        stroke(m.arc(x - 5 + (r % 2) * 4, y, x + (r % 2) * 4, y + 8, x + 5 + (r % 2) * 4, y), dark(a, 0.42), 2.8),
      ),
    ),
    solid(m.rect(-w - 2, -10, 2 * w + 4, 8, 3), b),
    solid(m.ball(1, -6, 5), '#ffd24a', 'ball'),
    solid(
      m.poly([
        [-w - 4, -34, 5],
        [-w + 11, -36, 6],
        [-w + 9, -20, 5],
        [-w - 6, -22, 4],
      ]),
      b,
    ),
  ],
  net: (m, a, b, w) => [
    solid(shirt(m, w, [w + 1, 7, 3], [-w - 1, 7, 3]), a),
    [-30, -20, -10].map((y) => stroke(m.line([-w + 3, y], [w - 3, y + 11]), b, 2.6)),
    [-30, -20, -10].map((y) => stroke(m.line([-w + 3, y + 11], [w - 3, y]), b, 2.6)),
    solid(m.rect(-w - 1, -4, 2 * w + 2, 7, 3), '#e8c88a', 'lying'),
    solid(m.ball(w - 5, 1, 5), '#e8c88a'),
  ],
};

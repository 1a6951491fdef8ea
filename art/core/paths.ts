// Shapes as the text of an SVG path. Design pixels, y down.

/** x, y and, for `poly`, the radius of this corner. */
export type Point = readonly number[];
/** Points may be written as text: 'x,y x,y,radius ...'. */
export type Points = string | readonly Point[];

export const round = (n: number) => Math.round(n * 10) / 10;

/** Numbers for a path or a transform: one decimal place, separated by blanks. */
export const nums = (...values: number[]) => values.map(round).join(' ');

export const points = (list: Points): readonly Point[] =>
  typeof list === 'string' ? list.split(' ').map((point) => point.split(',').map(Number)) : list;

/** Rectangle with round corners. */
export function rect(x: number, y: number, w: number, h: number, radius = 0): string {
  const r = Math.min(radius, w / 2, h / 2);
  if (!r) return `M${nums(x, y)}h${nums(w)}v${nums(h)}h${nums(-w)}z`;
  const corner = (dx: number, dy: number) => `a${nums(r, r, 0, 0, 1, dx, dy)}`;
  return (
    `M${nums(x + r, y)}h${nums(w - 2 * r)}${corner(r, r)}v${nums(h - 2 * r)}${corner(-r, r)}` +
    `h${nums(2 * r - w)}${corner(-r, -r)}v${nums(2 * r - h)}${corner(r, -r)}z`
  );
}

/** Circle or ellipse round x, y. */
export const ball = (x: number, y: number, rx: number, ry = rx) =>
  `M${nums(x - rx, y)}a${nums(rx, ry, 0, 1, 1, 2 * rx, 0)}a${nums(rx, ry, 0, 1, 1, -2 * rx, 0)}z`;

/** Polygon with rounded corners; a point may bring its own radius. */
export function poly(list: Points, radius = 4): string {
  const corners = points(list);
  const sides = corners.map((corner, i) => {
    const [x, y, own = radius] = corner;
    const neighbours = [corners.at(i - 1)!, corners[(i + 1) % corners.length]];
    const lengths = neighbours.map((other) => Math.hypot(other[0] - x, other[1] - y) || 1);
    const r = Math.min(own, lengths[0] / 2, lengths[1] / 2);
    const [from, to] = neighbours.map((other, n) =>
      nums(x + ((other[0] - x) / lengths[n]) * r, y + ((other[1] - y) / lengths[n]) * r),
    );
    return (i ? 'L' : 'M') + from + (r > 0.05 ? `Q${nums(x, y)} ${to}` : '');
  });
  return sides.join('') + 'z';
}

/** Polygon whose rounding takes the share `soft` (0 to 0.5) of each side. */
export function pebble(list: Points, soft = 0.28): string {
  const corners = points(list);
  const towards = (a: Point, b: Point) => nums(a[0] + (b[0] - a[0]) * soft, a[1] + (b[1] - a[1]) * soft);
  const sides = corners.map(
    (p, i) =>
      `${i ? 'L' : 'M'}${towards(p, corners.at(i - 1)!)}Q${nums(p[0], p[1])} ${towards(p, corners[(i + 1) % corners.length])}`,
  );
  return sides.join('') + 'z';
}

/** Capsule from one point to another, w1 wide at the first and w2 at the second. */
export function limb(x1: number, y1: number, x2: number, y2: number, w1: number, w2 = w1): string {
  const angle = Math.atan2(y2 - y1, x2 - x1);
  const [nx, ny, r1, r2] = [-Math.sin(angle), Math.cos(angle), w1 / 2, w2 / 2];
  return (
    `M${nums(x1 + nx * r1, y1 + ny * r1)}A${nums(r1, r1, 0, 0, 1, x1 - nx * r1, y1 - ny * r1)}` +
    `L${nums(x2 - nx * r2, y2 - ny * r2)}A${nums(r2, r2, 0, 0, 1, x2 + nx * r2, y2 + ny * r2)}z`
  );
}

/** Smooth closed curve through the points. */
export function blob(list: Points, tension = 0.5): string {
  const through = points(list);
  const k = tension / 3;
  const curves = through.map(([x, y], i) => {
    const [before, next, over] = [-1, 1, 2].map((step) => through.at((i + step) % through.length)!);
    const leave = nums(x + (next[0] - before[0]) * k, y + (next[1] - before[1]) * k);
    const arrive = nums(next[0] - (over[0] - x) * k, next[1] - (over[1] - y) * k);
    return `C${leave} ${arrive} ${nums(next[0], next[1])}`;
  });
  return `M${nums(through[0][0], through[0][1])}${curves.join('')}z`;
}

/** Open line through the points, given as one list or one by one. */
export function line(...list: [Points] | Point[]): string {
  const through = points(list.length > 1 ? (list as Point[]) : (list[0] as Points));
  return 'M' + through.map(([x, y]) => nums(x, y)).join('L');
}

/** Open curve from the first to the last point, pulled towards the middle one. */
export const arc = (x1: number, y1: number, cx: number, cy: number, x2: number, y2: number) =>
  `M${nums(x1, y1)}Q${nums(cx, cy, x2, y2)}`;

/** The point at a distance from 0,0; degrees clockwise from the right. */
export const polar = (radius: number, degrees: number): [number, number] => [
  Math.cos((degrees * Math.PI) / 180) * radius,
  Math.sin((degrees * Math.PI) / 180) * radius,
];

/** Points of a star for `poly`; `inner` is the inner radius as a part of the outer one. */
export const star = (x: number, y: number, r: number, tips = 5, inner = 0.45, turn = -90): Point[] =>
  Array.from({ length: tips * 2 }, (_, i) => {
    const [dx, dy] = polar(i % 2 ? r * inner : r, turn + (i * 180) / tips);
    return [x + dx, y + dy, 1];
  });

/** Points round 0,0 for `poly` or `blob`: n of them, their distance given by `radius(i)`. */
export const ring = (n: number, radius: (i: number) => number, corner = 2): Point[] =>
  Array.from({ length: n }, (_, i) => [...polar(radius(i), (i * 360) / n), corner]);

// The movable parts of the marble boards, each centred on 0,0. The game draws their numbers as labels.
import { mix } from '../../../core/colour';
import { brush, clipped, fill, times } from '../../../core/markup';
import { ball, limb, line, polar, poly, rect, ring, star } from '../../../core/paths';
import { BONE, dark, INK, pale } from '../../ink/light';
import { at, type Markup } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { flat, group, solid, spots, stroke, type Drawing, type Side } from '../../ink/shapes';
import { ACCENTS } from '../../ui/colours';
import { hand } from '../../ui/icons/controls';

export const WOOD = '#d08a48';
export const BRASS = '#ffb52e';
export const STEEL = '#b4bfd8';
export const IRON = '#59608c';
const STONE = '#cfc6dc';
const MARBLE = '#ffcf2e';

const marbleAt = (x: number, y: number) => solid(ball(x, y, 9), MARBLE, 'glossy', { bare: true });
export const heap = (list: [number, number][]) => list.map(([x, y]) => inked(marbleAt(x, y), 2.4));

export const marble = () => inked(marbleAt(0, 0), 2.4);

/** A laser bolt that flies to the right; 0,0 is near its tip. */
export const laserBolt = (): Markup => [
  brush('M-58 0H12', '#ff3fa0', 18, 0.35),
  brush('M-54 0H12', '#ff5fb0', 10),
  brush('M-42 0H12', '#ffffff', 4),
];

/** Higher factors get warmer colours, so that a player finds the best gate without reading. */
export const gateColour = (factor: number) => (factor < 3 ? '#3fb8ff' : factor < 5 ? '#5fdc4a' : '#ff5fb0');

/** A pane that balls fall through, 56 high. `flow` is 1 where they fall and -1 where they rise. */
export function gate(width: number, colour: string, flow: Side): Markup {
  const pane = rect(4 - width / 2, -24, width - 8, 48, 12);
  const chevron = (x: number) =>
    times(2, (i) => brush(`M${x - 8} ${flow * (i * 12 - 10)}l8 ${flow * 8}l8 ${flow * -8}`, '#fff', 4.5, 0.75));
  return [
    brush(pane, INK, 8),
    fill(pane, colour),
    clipped(
      pane,
      fill(rect(-width / 2, -24, width, 18), pale(colour, 0.4)) +
        fill(rect(-width / 2, 17, width, 8), dark(colour, 0.35)),
    ),
    width > 150 ? [-1, 1].map((side) => chevron(side * (width / 2 - 34))) : [],
  ];
}

/** The light that a gate throws downstream, behind the balls. */
export const gateLight = (width: number, colour: string, flow: Side): Markup =>
  [44, 72, 104].map((reach) =>
    fill(rect(8 - width / 2, flow > 0 ? 0 : -reach, width - 16, reach, 14), mix(colour, '#ffffff', 0.55), 0.13),
  );

export const post = () =>
  inked([solid(rect(-9, -26, 18, 52, 8), STEEL, 'standing'), spots('0,-13,3 0,13,3', IRON)], 3.6);

/** Small pegs look like nuts, large ones like log ends, so that neither is mistaken for a ball or a pin's head. */
export function peg(width: number): Markup {
  const r = width / 2;
  if (r < 13)
    return inked(
      [solid(poly(ring(6, () => r + 0.5, 2)), IRON, 'ball', { bare: true }), flat(ball(0, 0, 4.5), STEEL)],
      3.4,
    );
  return inked(
    [
      solid(ball(0, 0, r - 1.5), dark(WOOD, 0.2), 'ball', { bare: true }),
      flat(ball(-0.5, -0.5, r * 0.7), '#f6cf8a'),
      stroke(ball(-0.5, -0.5, r * 0.4), WOOD, 2.6),
      flat(ball(-0.5, -0.5, 2.4), WOOD),
    ],
    4.4,
  );
}

/** A cracked slab, 44 high. */
export function plank(width: number): Markup {
  const half = width / 2 - 4;
  const crack = (side: Side) =>
    stroke(
      line([side * (half - 24), -15], [side * (half - 17), -5], [side * (half - 27), 3], [side * (half - 20), 15]),
      dark(STONE, 0.6),
      3,
    );
  return inked([solid(rect(-half, -18, 2 * half, 36, 5), STONE, 'lying'), width > 150 ? [crack(1), crack(-1)] : []], 4);
}

/** The overlay of a plank, which the game fades in with the load. */
export const strain = (width: number) => fill(rect(5 - width / 2, -17, width - 10, 34, 4), ACCENTS.red, 0.75);

/** The dotted line at which a plank counts its balls. */
export const counter = (width: number) =>
  `<g stroke-dasharray="2 13">${brush(line([20 - width / 2, 0], [width / 2 - 16, 0]), '#fff', 5, 0.5)}</g>`;

/** An eater: a mouth that opens downwards, towards the rising balls. */
export function eater(width: number): Markup {
  const half = width / 2 - 5;
  const count = Math.round((2 * half - 16) / 27);
  const tooth = (i: number) => {
    const x = (i - (count - 1) / 2) * ((2 * half - 16) / count);
    return solid(
      poly(
        [
          [x - 11, 12],
          [x + 11, 12],
          [x, 33, 2],
        ],
        1,
      ),
      BONE,
      'plain',
    );
  };
  const eye = (side: Side): Drawing =>
    group(
      [
        solid(ball(0, 0, 15), '#fff', 'ball'),
        flat(ball(-side * 2, 4, 6), INK),
        stroke(line([side * 15, -15], [-side * 14, -4]), INK, 7, { rim: true }),
      ],
      side * (half - 30),
      -20,
    );
  return inked(
    [
      Array.from({ length: count }, (_, i) => tooth(i)),
      solid(rect(-half, -30, 2 * half, 48, 16), ACCENTS.red),
      eye(1),
      eye(-1),
    ],
    4.4,
  );
}

export const saw = () =>
  inked(
    [
      solid(
        poly(
          ring(20, (i) => (i % 2 ? 15 : 23), 1),
          1,
        ),
        '#e4ecf8',
        'ball',
        { bare: true },
      ),
      solid(ball(0, 0, 6.5), ACCENTS.red, 'glossy'),
    ],
    3.2,
  );

export const sawBed = (width: number) => inked(solid(rect(4 - width / 2, 2, width - 8, 20, 6), ACCENTS.red), 4);

export const pinShaft = (length: number) =>
  inked(solid(limb(8 - length / 2, 0, length / 2 + 4, 0, 16), '#ffe27a', 'lying', { bare: true }), 4);

/** The centre of a pin's head lies 26 beyond the shaft's end. */
export const pinHead = (): Markup => [
  brush(ball(0, 0, 19), INK, 20),
  brush(ball(0, 0, 19), dark(ACCENTS.red, 0.3), 11),
  brush(ball(-1, -1.2, 19), ACCENTS.red, 8),
  brush('M-17-8A19 19 0 0 1-4-19', '#fff', 4, 0.85),
];

/** The wheel has no collider, so it is drawn without ink. */
export const wheel = (radius: number, colour: string): Markup => [
  times(8, (i) => brush(line([0, 0], polar(radius, i * 45)), colour, i % 2 ? 5 : 8)),
  brush(ball(0, 0, radius), colour, 12),
  brush(ball(0, 0, radius * 0.56), colour, 5),
  times(16, (i) => fill(ball(...polar(radius, i * 22.5), 4), '#fff6a8')),
  fill(ball(0, 0, 27), colour),
  fill(poly(star(0, 0, 19), 1), BRASS),
];

/** The fingertip points at 0,0 from below. */
export const hintHand = () => at(36, 46, inked(hand(1), 4, 2), { turn: -35, scale: 1.05 });

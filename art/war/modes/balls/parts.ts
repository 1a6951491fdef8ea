// The movable parts of the marble boards, each centred on 0,0. The game draws their numbers as labels.
import { TANK_WINDOW } from '../../../../data/sub4/assets/QoC/tables/boards/Board';
import { mix } from '../../../core/colour';
import { brush, clipped, fill, times } from '../../../core/markup';
import { ball, limb, line, polar, poly, rect, ring, star } from '../../../core/paths';
import { beams, gleam } from '../../effects/sparks';
import { BONE, dark, INK, pale } from '../../ink/light';
import { at, rimmed, type Markup } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { flat, group, solid, spots, stroke, type Drawing, type Side } from '../../ink/shapes';
import { ACCENTS, SURFACES } from '../../ui/colours';
import { hand } from '../../ui/icons/controls';
import { icon } from '../../ui/icons/icons';
import { sunk } from '../../ui/surfaces';

export const WOOD = '#d08a48';
export const BRASS = '#ffb52e';
export const STEEL = '#b4bfd8';
const IRON = '#59608c';
const STONE = '#cfc6dc';
const MARBLE = '#ffcf2e';

const marbleAt = (x: number, y: number) => solid(ball(x, y, 9), MARBLE, 'glossy', { bare: true });
const heap = (list: [number, number][]) => list.map(([x, y]) => inked(marbleAt(x, y), 2.4));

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

const bubble = (colour: string, inside: Markup): Markup => [
  inked(solid(ball(0, 0, 29), colour, 'ball', { bare: true }), 4),
  brush('M-22-9A24 24 0 0 1-8-23', '#fff', 4, 0.9),
  inside,
];

const blaster = (): Drawing => [
  solid(poly('-22,2 -8,2 -12,24,4 -26,22,4', 2), '#8a4a28'),
  solid(rect(2, -10, 28, 13, 3), STEEL, 'lying'),
  solid(poly('-28,-14,8 8,-14,4 8,8,4 -26,8,5'), ACCENTS.red),
  solid(rect(24, -14, 10, 21, 4), BRASS, 'lying'),
  solid(ball(-10, -3, 5), '#ffe27a', 'plain'),
];

export const PRIZES = {
  weapon: () => bubble('#9af4ff', at(0, 0, inked(blaster(), 3), { turn: -18, scale: 0.92 })),
  skill: () => bubble(ACCENTS.violet, inked(solid(poly('6,-29 -16,3 -2,4 -7,29 17,-7 3,-7 12,-29', 1), '#ffe04a'), 3)),
  doubleCup: () =>
    bubble(
      ACCENTS.green,
      [-16, 16].map((x) => at(x, -1, cup(1), { scale: 0.38 })),
    ),
};

/** The backdrop of a locked prize, attached to its plank or eater. */
export const cage = (): Markup => [
  beams(84, '#fffbe0', 10, 1.1),
  fill(rect(-42, -38, 84, 76, 6), '#ffe98a'),
  [-21, 0, 21].map((x) => fill(rect(x - 3, -38, 6, 76), '#e89a3a')),
  inked(
    [
      [-45, 37].map((x) => solid(rect(x, -40, 8, 80, 3), BRASS, 'standing')),
      [-46, 35].map((y) => solid(rect(-50, y, 100, 11, 5), BRASS, 'lying')),
    ],
    3.4,
  ),
  icon('lock', 42, 30, 0.56),
  gleam(-44, -26, 13),
];

/** A keg of marbles whose spout ends 44 below 0,0. */
export function cup(spouts: 1 | 2): Markup {
  const nozzle = (x: number) =>
    solid(
      poly(
        [
          [x - 17, 22],
          [x + 17, 22],
          [x + 13, 44],
          [x - 13, 44],
        ],
        3,
      ),
      STEEL,
      'standing',
    );
  return [
    heap([
      [-24, -31],
      [24, -31],
      [-8, -36],
      [10, -37],
    ]),
    inked(
      [
        (spouts === 1 ? [0] : [-16, 16]).map(nozzle),
        solid(poly('-40,-26 40,-26 34,28,10 -34,28,10', 4), '#ff7a4a', 'standing'),
        solid(rect(-44, -31, 88, 13, 6), BRASS, 'lying'),
      ],
      4.4,
    ),
    at(0, 5, sunk(64, 36, SURFACES.sunk, 12, 3)),
  ];
}

/** The muzzle is 62 above 0,0. */
export const barrel = () =>
  inked([
    solid(poly('-23,-54 23,-54 32,26,16 -32,26,16', 3), IRON, 'standing'),
    solid(rect(-29, -66, 58, 17, 7), BRASS, 'standing'),
    solid(rect(-30, -22, 60, 10, 4), BRASS, 'standing'),
  ]);

export const carriage = (): Markup => [
  inked(solid(poly('-44,-26,8 44,-26,8 66,22,6 -66,22,6'), '#c9603c')),
  at(0, -1, sunk(66, 38, SURFACES.sunk, 12, 3)),
];

export const carriageWheel = () =>
  inked(
    [
      solid(ball(0, 0, 26), WOOD, 'ball'),
      flat(ball(0, 0, 17), dark(WOOD, 0.65)),
      [0, 60, 120].map((turn) => stroke(line(polar(18, turn), polar(-18, turn)), pale(WOOD, 0.3), 5)),
      solid(ball(0, 0, 7), BRASS, 'glossy'),
    ],
    4.4,
  );

/** The wheel has no collider, so it is drawn without ink. */
export const wheel = (radius: number, colour: string): Markup => [
  times(8, (i) => brush(line([0, 0], polar(radius, i * 45)), colour, i % 2 ? 5 : 8)),
  brush(ball(0, 0, radius), colour, 12),
  brush(ball(0, 0, radius * 0.56), colour, 5),
  times(16, (i) => fill(ball(...polar(radius, i * 22.5), 4), '#fff6a8')),
  fill(ball(0, 0, 27), colour),
  fill(poly(star(0, 0, 19), 1), BRASS),
];

/** The tank that collects and hides the balls. 0,0 is the middle of its opening. */
export const tank = (open: boolean): Markup => [
  inked([
    solid(rect(-42, 14, 84, 96, 16), '#4fb0f0', 'standing'),
    open
      ? solid(poly('-60,-14 60,-14 40,26 -40,26', 4), BRASS, 'standing')
      : solid(poly('-44,22 -36,-2,14 36,-2,14 44,22', 4), BRASS, 'standing'),
    open ? solid(rect(-64, -20, 128, 13, 6), BRASS, 'lying') : [],
    solid(rect(-46, 98, 92, 15, 6), BRASS, 'lying'),
  ]),
  at(0, TANK_WINDOW, [
    rimmed(ball(0, 0, 27), SURFACES.sunk, 3.5),
    clipped(
      ball(0, 0, 27),
      heap([
        [-18, 2],
        [17, 0],
        [0, -3],
        [-10, 14],
        [9, 14],
        [-25, 18],
        [26, 17],
        [0, 28],
      ]).join(''),
    ),
    brush('M-19-10A21 21 0 0 1-7-20', '#fff', 4, 0.8),
  ]),
];

/** The fingertip points at 0,0 from below. */
export const hintHand = () => at(36, 46, inked(hand(1), 4, 2), { turn: -35, scale: 1.05 });

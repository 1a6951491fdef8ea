// The fixed parts of a marble board, in the coordinates of a 750 x 1334 screen. They reach 145 beyond it for the
// tallest phones.
import {
  type Board,
  flowOf,
  type Gate,
  type Mode,
  piecesOf,
  reachOf,
  TANKS,
  type Wall,
  type XY,
} from '../../../../data/sub4/assets/QoC/tables/boards/Board';
import { mix } from '../../../core/colour';
import { dice } from '../../../core/dice';
import { brush, clipped, fill, times } from '../../../core/markup';
import { ball, line, nums, points, polar, poly, rect, ring, star } from '../../../core/paths';
import { dark, INK, pale } from '../../ink/light';
import { at, joined, rimmed, type Markup } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { solid } from '../../ink/shapes';
import { PROPS } from '../../lands/props/props';
import { SURFACES } from '../../ui/colours';
import { raised } from '../../ui/surfaces';
import { tank } from './machines';
import { BRASS, gateColour, gateLight, peg, STEEL, WOOD } from './parts';

/** The back wall's colours at its edge and at its centre. */
export const BACKS: Record<Mode, [rim: string, heart: string]> = {
  side: ['#3a62c4', '#86cdf6'],
  puller: ['#5f379f', '#c08ce8'],
  gunner: ['#1f6c86', '#74d0bc'],
};

const OUTLINES: Record<Mode, string> = {
  side: poly('0,-145 750,-145 750,750 142,864 130,935 0,935', 0),
  puller: rect(0, 396, 750, 1083),
  gunner: rect(0, 396, 750, 1083),
};

const BRICKS: Record<Mode, string> = { side: '#e0705a', puller: '#6fa8b8', gunner: '#e8a860' };
const CASING = SURFACES.panel;

const faded = (opacity: number, markup: Markup) => `<g opacity="${opacity}">${joined(markup)}</g>`;

const silhouette = (markup: Markup, colour: string) => joined(markup).replace(/"#\w+"/g, `"${colour}"`);

/** `rim` is the width of an outline, without which gears that overlap merge into one blot. */
function gear(radius: number, colour: string, hole: string, rim = 0): Markup {
  const teeth = 4 * Math.round(radius / 10);
  const outline = poly(ring(teeth, (i) => radius - (i % 4 < 2 ? 0 : 22), 2));
  return [
    rim ? rimmed(outline, colour, rim) : fill(outline, colour),
    times(5, (i) => fill(ball(...polar(radius * 0.5, i * 72), radius * 0.15), hole)),
    fill(ball(0, 0, radius * 0.13), hole),
  ];
}

/** The back wall: rings of flat tones like the sky's, with paper shapes of a clockwork, a cave or a mine. */
function backWall(mode: Mode): Markup {
  const [rim, heart] = BACKS[mode];
  const tone = (t: number) => mix(rim, heart, t);
  const [x, y] = mode === 'side' ? [375, 430] : [mode === 'puller' ? 414 : 375, 850];
  const next = dice(mode.length);
  const rings = [480, 370, 260, 150].map((radius, i) => fill(ball(x, y, radius), tone(0.2 + 0.19 * i)));
  const gears = [
    [40, 250, 120],
    [715, 640, 130],
    [690, 170, 80],
    [150, 760, 100],
    [560, 770, 66],
  ].map(([left, top, radius]) => at(left, top, gear(radius, dark(rim, 0.16), tone(0.2))));
  const drip = (i: number) => {
    const [left, long] = [60 + i * 62 + next() * 20, 70 + next() * 90];
    return fill(
      poly([
        [left - 36, 400],
        [left + 36, 400],
        [left, 400 + long, 9],
      ]),
      dark(rim, 0.35),
    );
  };
  const standing = (names: string[], foot: number, scale: number) =>
    names.map((name, i) =>
      at(120 + (i * 580) / (names.length - 1), foot, silhouette(PROPS[name](rim, heart), dark(rim, 0.4)), { scale }),
    );
  const things = {
    side: () => gears,
    puller: () => [times(12, drip), standing(['shards', 'bigshroom', 'rib', 'shards', 'bigshroom'], 1290, 1.25)],
    gunner: () => [times(12, drip), standing(['cactus', 'rib', 'shards', 'rib', 'cactus'], 1316, 1.2)],
  };
  const sparks = times(46, (i) => fill(ball(next() * 750, y - 440 + next() * 880, 2 + (i % 3)), '#fff', 0.22));
  return clipped(OUTLINES[mode], joined([fill(OUTLINES[mode], rim), rings, faded(0.55, things[mode]()), sparks]));
}

const pathOf = (wall: Wall) => line(wall.points);

/** Each tone is painted on all beams before the next tone, so beams that touch merge into one shape. */
function timber(beams: Wall[], colour: string, rim: number): Markup {
  const tone = (shift: number, paint: string, width: (full: number) => number) =>
    at(
      shift,
      shift,
      beams.map((beam) => brush(pathOf(beam), paint, width(beam.width))),
    );
  return [
    tone(0, INK, (full) => full + 2 * rim - 3),
    tone(0, dark(colour, 0.4), (full) => full - 3),
    tone(-1.6, colour, (full) => full - 7.5),
    tone(-2.8, mix(colour, '#fff2bf', 0.45), (full) => Math.min(3.5, full / 4)),
  ];
}

/** Points along a line, about `gap` apart. */
function along([x1, y1]: XY, [x2, y2]: XY, gap: number): XY[] {
  const count = Math.round(Math.hypot(x2 - x1, y2 - y1) / gap);
  return Array.from({ length: count + 1 }, (_, i) => [x1 + ((x2 - x1) * i) / count, y1 + ((y2 - y1) * i) / count]);
}

const bulbs = (from: XY, to: XY) =>
  along(from, to, 56).map(([x, y], i) => rimmed(ball(x, y, 4.5), i % 2 ? '#fff6a8' : '#ff9a5a', 2));

/** Rollers, and between them arrows that point to the left, where the balls go. */
function belt(from: XY, to: XY): Markup {
  const track = line(from, to);
  const mark = ([x, y]: XY, i: number) =>
    i % 2
      ? brush(`M${nums(x + 4, y - 6)}l-8 6l8 6`, BRASS, 4.5)
      : inked(solid(ball(x, y, 7.5), STEEL, 'glossy', { bare: true }), 2.4);
  return [
    brush(track, INK, 34),
    brush(track, '#6a6f9c', 26),
    brush(track, SURFACES.sunk, 20),
    along(from, to, 30).map(mark),
  ];
}

/** The glass of the lift, behind the balls. */
const liftBack = (mode: Mode): Markup => {
  if (mode === 'side') return [];
  const foot = mode === 'puller' ? 1290 : 440;
  const arrows = along([52, 250], [52, foot - 70], 74).map(([x, y]) =>
    brush(`M${x - 13} ${y + 7}l13-13l13 13`, '#fff', 6, 0.4),
  );
  return [fill(rect(14, 200, 78, foot - 200), '#4fa8dc'), fill(rect(68, 200, 24, foot - 200), '#4684c4'), arrows];
};

function liftFront(foot: number): Markup {
  const collar = ([x, y]: XY) => inked(solid(rect(x - 45, y - 8, 90, 16, 6), BRASS, 'standing'), 4);
  return [
    fill(rect(25, 210, 8, foot - 210, 4), '#fff', 0.45),
    [15, 90].map((x) => [brush(`M${x} 210V${foot}`, INK, 13), brush(`M${x} 210V${foot}`, '#c8f0ff', 5)]),
    (foot > 500 ? along([52, 400], [52, foot], 200) : [[52, foot - 16] as const]).map(collar),
  ];
}

/** A slab in the UI's striped plum colour, with an ink outline. */
const slab = (path: string): Markup => [
  brush(path, INK, 9),
  clipped(
    path,
    fill(path, CASING) + times(32, (i) => fill(`M${i * 80 - 1640} 1490l1320-1650h38l-1320 1650z`, '#664198')),
  ),
];

/** A window showing machinery, which fills the spare room on tall phones. */
function works(width: number): Markup {
  const half = width / 2;
  const pane = rect(7 - half, -47, width - 14, 94, 18);
  const gears = points('-300,22,74 -188,-26,58 -84,30,68 36,-22,76 148,34,56 246,-20,62 336,34,50').map(
    ([x, y, radius], i) => at(x, y, gear(radius, dark(i % 2 ? BRASS : STEEL, 0.3), SURFACES.sunk, 3), { turn: 11 * i }),
  );
  const shine = (x: number, wide: number) => fill(`M${x} 60l70-120h${wide}l-70 120z`, '#fff', 0.13);
  const screws = [-1, 1].map((side) => inked(solid(ball(side * (half - 3), 0, 8), BRASS, 'glossy', { bare: true }), 3));
  return [
    rimmed(rect(-half, -54, width, 108, 24), BRASS, 5),
    rimmed(pane, SURFACES.sunk, 2.4),
    clipped(pane, joined([gears, shine(-150, 46), shine(-88, 14)])),
    screws,
  ];
}

const beam = (width: number, ...points: XY[]): Wall => ({ kind: 'wall', points, width });

const CASINGS: Record<Mode, () => Markup> = {
  side: () => [
    slab(poly('760,746 760,800 170,900,14 140,866', 4)),
    timber([beam(40, [2, 60], [2, 915]), beam(40, [748, 60], [748, 770]), beam(16, [138, 862], [132, 930])], CASING, 5),
    belt([724, 753], [146, 862]),
    bulbs([720, 790], [190, 882]),
    bulbs([9, 130], [9, 890]),
    bulbs([741, 130], [741, 700]),
    slab(rect(-10, -155, 770, 245)),
    at(215, -68, works(370)),
    at(215, 45, raised(380, 80, '#c0487a', { radius: 22, lip: 6 })),
    [68, 362].map((x) => rimmed(poly(star(x, 41, 17), 1), '#ffe27a', 3)),
    bulbs([450, 45], [710, 45]),
  ],
  puller: () => [
    slab('M-10 1190H20Q22 1284 110 1296L760 1262V1490H-10z'),
    timber([beam(40, [748, 410], [748, 1270]), beam(26, [100, 402], [760, 402])], CASING, 5),
    fill(rect(0, 396, 12, 800), CASING),
    belt([724, 1280], [130, 1311]),
    timber([beam(16, [92, 1200], [130, 1228])], STEEL, 4),
    bulbs([130, 402], [741, 402]),
    bulbs([741, 458], [741, 1240]),
    at(375, 1404, works(694)),
  ],
  gunner: () => [
    slab('M-10 394H14V470H-10zM96 394H760V462L96 432z'),
    timber([beam(40, [2, 440], [2, 1340]), beam(40, [748, 440], [748, 1340])], CASING, 5),
    slab(rect(-10, 1316, 770, 180)),
    fill(rect(0, 1320, 750, 6), SURFACES.edge),
    belt([724, 447], [122, 419]),
    bulbs([9, 500], [9, 1290]),
    bulbs([741, 500], [741, 1290]),
    at(375, 1404, works(694)),
  ],
};

/** The hose from the tank to the hero's car. */
const hose = (path: string) => [
  brush(path, INK, 32),
  brush(path, '#d8563c', 23),
  `<g stroke-dasharray="1 11">${brush(path, '#ff9a6a', 5)}</g>`,
];

/** Everything behind the balls that a mode's boards share. */
export const cabinet = (mode: Mode): Markup => [
  backWall(mode),
  mode === 'side' ? [] : hose('M70 176C125 176 105 226 170 226'),
  liftBack(mode),
  CASINGS[mode](),
];

/** Drawn in front of the balls: the lift's glass, and the tank that hides them. */
export const tankAndGlass = (mode: Mode): Markup =>
  mode === 'side'
    ? at(...TANKS.side, tank(true))
    : [liftFront(mode === 'puller' ? 1190 : 436), at(...TANKS[mode], tank(false))];

const ownWalls = (board: Board) => piecesOf(board, 'wall').filter((wall) => !wall.casing);

/** Drawn on the back wall: the walls' shadows, the gates' light, and the tracks of sliding pieces. */
function backing(board: Board): Markup {
  const deep = dark(BACKS[board.mode][0], 0.5);
  const rail = (left: number, right: number, y: number) => [
    brush(line([left, y], [right, y]), deep, 14),
    brush(line([left, y], [right, y]), pale(BACKS[board.mode][1], 0.3), 4),
  ];
  const shadows = ownWalls(board).map((wall) => brush(`${pathOf(wall)}h0`, deep, wall.width + 6));
  const behindGate = ({ at: [x, y], width, factor, mover }: Gate) => {
    if (!mover) return at(x, y, gateLight(width, gateColour(factor), flowOf(board)));
    return 'by' in mover ? rail(x, x + mover.by, y) : [];
  };
  return [
    faded(0.34, at(7, 9, shadows)),
    board.drag && board.mode !== 'gunner' ? rail(...reachOf(board), board.spout[1] - 46) : [],
    piecesOf(board, 'gate').map(behindGate),
    piecesOf(board, 'pin').map(({ tip, head }) => brush(line(tip, head), INK, 12, 0.3)),
  ];
}

/** Masonry within a frame of beams. */
function masonry({ points }: Wall, colour: string): Markup {
  const [left, right, top, bottom] = [0, 1].flatMap((axis) => {
    const values = points.map((point) => point[axis]);
    return [Math.min(...values), Math.max(...values)];
  });
  const next = dice(left + top);
  const course = (row: number) =>
    times(Math.ceil((right - left) / 50) + 1, (i) => {
      const [x, y] = [left - (row % 2) * 25 + i * 50, top + row * 28];
      const brick = mix(colour, '#fff2bf', 0.3 * next());
      return fill(rect(x, y, 46, 24, 5), dark(brick, 0.22)) + fill(rect(x, y, 46, 19, 5), brick);
    });
  const outline = poly(points, 0);
  const courses = times(Math.ceil((bottom - top) / 28), course);
  return clipped(outline, fill(outline, dark(colour, 0.62)) + courses + at(5, 7, brush(outline, INK, 26, 0.28)));
}

/** A board's own walls and pegs, behind the balls. */
export function walls(board: Board): Markup {
  const beams = ownWalls(board).filter((wall) => wall.points.length > 1);
  const bolt = ([x, y]: XY) => inked(solid(ball(x, y, 4.4), '#ffe27a', 'ball', { bare: true }), 2);
  return [
    backing(board),
    beams.map((wall) => (wall.filled ? masonry(wall, BRICKS[board.mode]) : [])),
    timber(beams, WOOD, 4.5),
    beams.flatMap(({ points }) => points).map(bolt),
    ownWalls(board).map(({ points, width }) => (points.length === 1 ? at(...points[0], peg(width)) : [])),
  ];
}

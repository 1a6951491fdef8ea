// The enemy's towers: a corrupted version of the same era's car materials, with violet mixed in, green eyes and a
// violet flag.
import { mix } from '../../core/colour';
import { ball, blob, line, poly, rect } from '../../core/paths';
import type { CarColours } from '../cars/styles/CarStyle';
import type { StyleName } from '../cars/styles/carStyles';
import type { Era } from '../eras/eras';
import { dark, INK, pale } from '../ink/light';
import { flat, group, solid, stroke, type Drawing } from '../ink/shapes';

const EVIL = '#b8ff5a';
const OLD_BONE = '#efe6f8';
const HOLLOW = '#2f1c4a';

type Masonry = CarColours & { wall: string; beam: string };

const spoilt = (colours: CarColours): Masonry => ({
  wall: mix(colours.body, '#6a4aa8', 0.42),
  beam: mix(colours.frame, '#4a2c80', 0.5),
  ...colours,
});
const roof = (w: number, y: number, h: number, colour: string) =>
  solid(
    poly([
      [-w, y, 2],
      [-w * 0.62, y - h, 5],
      [w * 0.62, y - h, 5],
      [w, y, 2],
      [w * 0.6, y - h * 0.2, 6],
      [-w * 0.6, y - h * 0.2, 6],
    ]),
    colour,
  );

// The top of a tower, by style: 84 wide, with 0,0 slightly below the upper edge of its beam.
const TOPS: Record<StyleName, (colours: Masonry) => Drawing> = {
  log: ({ beam }) =>
    [-42, -14, 14].map((x) =>
      solid(
        poly([
          [x, 0, 1],
          [x + 14, -26, 1],
          [x + 28, 0, 1],
        ]),
        beam,
        'standing',
      ),
    ),
  plank: ({ wall }) => [-42, -12, 18].map((x) => solid(rect(x, -24, 24, 24, 3), wall, 'standing')),
  iron: ({ wall, beam }) => [
    solid(rect(-34, -46, 20, 46, 2), wall, 'standing'),
    solid(rect(-37, -50, 26, 9, 3), beam, 'lying'),
    solid(rect(2, -30, 16, 30, 2), wall, 'standing'),
  ],
  armour: ({ wall }) => [
    solid(rect(-40, -22, 80, 22, 5), wall),
    stroke(line('-28,-22 -28,-54'), '#8d86aa', 5, { rim: true }),
    solid(ball(-28, -56, 6), EVIL, 'glossy'),
  ],
  neon: ({ wall, glow }) => [
    stroke('M-34-16a34 12 0 0 1 68 0', glow, 7, { rim: true }),
    solid(rect(-28, -20, 56, 20, 5), wall),
  ],
  hull: ({ wall }) => [solid('M-38 0a38 36 0 0 1 76 0z', wall, 'ball'), solid(ball(0, -20, 9), EVIL, 'glossy')],
  scrap: ({ wall, beam, trim }) => [
    solid(rect(-40, -30, 26, 34, 4), wall, 'standing'),
    stroke(line('-40,-18 -14,-18'), dark(wall, 0.4), 3),
    stroke(line('8,0 20,-26'), beam, 7, { rim: true }),
    solid(poly('2,-36 36,-48,3 42,-24,3 8,-22'), trim),
    solid(ball(39, -36, 7, 12), EVIL),
  ],
  swamp: ({ trim }) => [
    solid('M-60 4C-58-34-30-50 2-50C34-50 58-32 60 4z', mix(trim, '#8a3a9a', 0.4), 'ball'),
    [
      [-28, -22, 8],
      [4, -34, 7],
      [32, -16, 7],
    ].map(([x, y, r]) => flat(ball(x, y, r), EVIL)),
  ],
  ice: ({ wall }) => [
    solid(poly('-44,0 -38,-36 -26,-8,2 -10,-52 2,-12,2 16,-44 28,-8,2 40,-30 44,0', 1), mix(wall, '#c8f4ff', 0.55)),
    stroke(line('-46,0 46,0'), '#fff', 9, { rim: true }),
  ],
  magma: ({ wall, glow }) => [
    solid(poly('-44,0 -34,-36 -18,-12,2 0,-44 16,-12,2 34,-32 44,0', 1), wall),
    stroke(line('-20,-4 0,-26 16,-4'), glow, 5),
  ],
  storm: ({ wall, trim }) => [
    [0, 1, 2].map((i) => solid(rect(-30 + i * 6, -14 - i * 12, 60 - i * 12, 13, 6), i % 2 ? wall : '#c87a5a', 'lying')),
    solid(ball(0, -50, 12), trim, 'glossy'),
    stroke(line('14,-54 28,-62 26,-52 40,-58'), trim, 4, { rim: true }),
  ],
  abyss: ({ wall, trim }) => [
    [-30, 0, 30].map((x, i) =>
      solid(
        poly([
          [x - 11, -20, 2],
          [x, -44 - (i % 2) * 18, 1],
          [x + 11, -20, 2],
          [x, -6, 2],
        ]),
        i % 2 ? trim : pale(wall, 0.2),
        'standing',
      ),
    ),
  ],
  court: ({ beam, trim }) => [
    solid(poly('-34,-6 -16,-40,5 16,-40,5 34,-6', 2), beam),
    solid(ball(0, -46, 7), trim, 'glossy'),
  ],
  caravan: ({ beam, trim }) => [
    solid('M-34 2C-44-22-16-32 0-54C16-32 44-22 34 2z', mix(beam, trim, 0.4), 'ball'),
    solid(ball(0, -56, 6), trim, 'glossy'),
  ],
  sword: ({ beam }) => [
    roof(58, 2, 34, beam),
    stroke(line('-34,-32 34,-32'), '#fff', 9, { rim: true }),
    solid(rect(-4, -66, 8, 30, 1), '#dfe8f4', 'standing'),
    solid(rect(-10, -44, 20, 6, 2), '#ffd24a'),
  ],
  junk: ({ beam }) => [
    solid(poly('-60,4 -22,-40,8 22,-40,8 60,4 0,-6,10'), mix('#d8b070', beam, 0.4)),
    [-24, 0, 24].map((x) => stroke(line([x * 0.6, -32], [x, -8]), dark('#b09070', 0.4), 3)),
    solid(ball(-46, 14, 8, 10), EVIL, 'ball'),
  ],
  palace: ({ beam, trim, wall }) => [
    roof(60, 2, 26, beam),
    solid(rect(-24, -38, 48, 16, 1), wall),
    roof(44, -34, 24, beam),
    stroke(line('-26,-60 26,-60'), trim, 6, { rim: true }),
  ],
  jade: ({ beam, trim }) => [
    stroke(ball(0, -48, 17), trim, 6, { rim: true }),
    roof(54, -2, 32, beam),
    solid(blob('-52,4 -44,-10 -26,-6 -10,-14 10,-6 28,-13 46,-7 52,4'), OLD_BONE),
  ],
};
// Marks on the wall of some styles.
const WALLS: Partial<typeof TOPS> = {
  magma: ({ glow }) => [stroke(line('-8,-130 4,-104 -6,-96') + line('-24,-40 -10,-26 -18,-6'), glow, 5)],
  neon: ({ glow }) => [stroke(line('-28,-132 28,-132') + line('-24,-30 24,-30'), glow, 5)],
  hull: ({ trim }) => [flat(rect(-33, -44, 66, 9), trim)],
  abyss: ({ trim }) => [stroke(line('-18,-124 -8,-112 -18,-102') + line('16,-44 6,-30 18,-16'), trim, 4)],
  swamp: ({ body }) => [
    stroke('M-30-136C-20-120-34-104-24-92M26-136C18-116 30-106 22-84', mix(body, '#3a6a4a', 0.3), 6),
  ],
};
const WITH_EAVES: StyleName[] = ['court', 'sword', 'palace', 'jade'];

const flag = (x: number, y: number) => [
  solid(rect(x - 3, y, 6, 50, 2), '#8a5a40', 'standing'),
  solid(
    poly([
      [x + 3, y + 2, 2],
      [x + 50, y + 8, 2],
      [x + 38, y + 21, 2],
      [x + 50, y + 36, 2],
      [x + 3, y + 40, 2],
    ]),
    '#9a4ad0',
  ),
  flat(ball(x + 19, y + 21, 5.5), '#f4eaff'),
];

/** Slim watchtower, 250 high; feet at 0,0. */
export const watchtower = ({ style, palette }: Era): Drawing => {
  const c = spoilt(palette.car);
  const { wall, beam } = c;
  return [
    flag(0, -240),
    solid(poly('-36,0 -28,-140 28,-140 36,0', 3), wall),
    [-100, -50].map((y) => stroke(line([-33, y], [33, y]), dark(wall, 0.35), 3)),
    WALLS[style]?.(c) ?? [],
    solid(rect(-9, -92, 18, 30, 8), HOLLOW, 'plain'),
    flat(ball(0, -76, 4), EVIL),
    WITH_EAVES.includes(style) ? roof(60, -128, 34, beam) : [],
    group(TOPS[style](c), 0, -160),
    solid(rect(-46, -166, 92, 28, 6), beam, 'lying'),
  ];
};

const fangs = (y: number, length: number, ...places: number[]) =>
  places.map((x) =>
    solid(
      poly([
        [x - 7, y, 1],
        [x + 7, y, 1],
        [x, y + length, 1],
      ]),
      OLD_BONE,
    ),
  );
const mouth = () => [
  solid('M-34 0V-38a34 30 0 0 1 68 0V0z', HOLLOW, 'plain'),
  fangs(-66, 22, -21, 0, 21),
  fangs(0, -18, -13, 13),
];
const glowing = (x: number, y: number) => [
  flat(ball(-x, y, 12, 14), INK),
  flat(ball(x, y, 12, 14), INK),
  flat(ball(2 - x, y + 2, 5), EVIL),
  flat(ball(2 + x, y + 2, 5), EVIL),
];
// The gate is a face, one for each universe: skull, horned demon, old guard.
const GATES: Record<number, () => Drawing> = {
  1: () => [solid(blob('-44,-92 -34,-126 0,-136 34,-126 44,-92 30,-62 -30,-62'), OLD_BONE, 'ball'), glowing(17, -92)],
  2: () => [
    [-1, 1].map((f) =>
      solid(
        poly([
          [f * 24, -116, 4],
          [f * 54, -126, 10],
          [f * 60, -156, 1],
          [f * 70, -116, 10],
          [f * 38, -92, 4],
        ]),
        OLD_BONE,
      ),
    ),
    solid(poly('-46,-116 -20,-134 20,-134 46,-116 36,-66 -36,-66', 8), '#7a4aa0', 'ball'),
    glowing(18, -96),
    stroke(line('-34,-114 -8,-104') + line('34,-114 8,-104'), INK, 6),
  ],
  3: () => [
    [-50, 50].map((x) => solid(ball(x, -96, 11, 15), '#c84a7a', 'ball')),
    solid(poly('-46,-112 -24,-134 24,-134 46,-112 38,-62,8 -38,-62,8', 10), '#c84a7a', 'ball'),
    solid(ball(0, -128, 10), '#ffd24a', 'glossy'),
    glowing(18, -94),
    stroke(line('-36,-112 -10,-108') + line('36,-112 10,-108'), '#ffe0a0', 7),
  ],
};
/** Fortress with a gate that is a face, 180 wide; feet at 0,0. */
export const keep = ({ style, palette, universe }: Era): Drawing => {
  const c = spoilt(palette.car);
  const { wall, beam } = c;
  const top = TOPS[style](c);
  return [
    solid(poly('-84,0 -74,-150 74,-150 84,0'), wall),
    [-118, -84, -50, -18].map((y) => stroke(line([-78, y], [78, y]), dark(wall, 0.35), 3)),
    style === 'log'
      ? [-78, -38, 2, 42].map((x, i) =>
          solid(
            poly([
              [x, -150, 1],
              [x + 4, -180, 2],
              [x + 18, -206 - (i % 2) * 10, 1],
              [x + 32, -180, 2],
              [x + 36, -150, 1],
            ]),
            beam,
            'standing',
          ),
        )
      : [group(top, -44, -158, 0, 0.86), group(top, 44, -158, 0, 0.86)],
    solid(rect(-90, -164, 180, 20, 7), beam, 'lying'),
    GATES[universe](),
    mouth(),
  ];
};

// A sky that stands still, and a land in two layers that repeat sideways, of which the far one scrolls more slowly. y = 0
// is the origin of the convoy.
import { mix } from '../../core/colour';
import { dice } from '../../core/dice';
import { brush, clipped, fill, times } from '../../core/markup';
import { ball, line, nums, poly, rect, round } from '../../core/paths';
import type { Era } from '../eras/eras';
import type { Palette } from '../eras/palettes';
import { pale } from '../ink/light';
import { at, joined, type Markup } from '../ink/markup';
import { cloud, twoTone } from './props/paper';
import { PROPS } from './props/props';

export const TILE_WIDTH = 1000;
const LEFT = -TILE_WIDTH / 2;
const HORIZON = 50;
const MIDDLE = 104;
const ROAD_TOP = 156;
const ROAD_BOTTOM = 356;
const DEPTH = 1000;

export interface Sun {
  x: number;
  y: number;
  size: number;
}
export const SUN_Y = -270;

/** Repeats the markup one tile to each side, so that the tile wraps seamlessly. */
const wrapped = (markup: Markup) => [-1, 0, 1].map((i) => at(i * TILE_WIDTH, 0, markup));

/** Fills everything below a wavy line of amplitude `height`. */
function stratum(y: number, height: number, colour: string, bottom = DEPTH): string {
  const waves = times(12, (i) => `q125 ${i % 2 ? 2 * height : -2 * height} 250 0`);
  return fill(`M${3 * LEFT} ${y}${waves}V${bottom}H${3 * LEFT}z`, colour);
}

/** Spreads `count` things across the tile, each with a small random offset. */
const spread = (count: number, next: () => number, draw: (x: number, i: number) => Markup, jitter = 0.8) =>
  wrapped(times(count, (i) => joined(draw(LEFT + (TILE_WIDTH * (i + 0.5 + (next() - 0.5) * jitter)) / count, i))));

function propRow(era: Era, layer: number, count: number, y: number, size: number, next: () => number): Markup {
  const { sky, far, mid, near, accent } = era.palette;
  const colour = mix([far, mid, near][layer], sky[3], [0.3, 0.3, 0.16][layer]);
  const second = mix(accent, sky[3], [0.45, 0.25, 0.15][layer]);
  const names = era.scenery[layer];
  const draw = (x: number, i: number) =>
    at(x, y, PROPS[names[i % names.length]](colour, second), { scale: size * (0.8 + 0.2 * next()) });
  return spread(count, next, draw, layer === 2 ? 0.6 : 0.3);
}

const mist = ({ air, palette }: Era, y: number, next: () => number): Markup =>
  air === 'mist'
    ? spread(3, next, (x, i) =>
        brush(`M${round(x - 110)} ${y - (i % 2) * 16}h220`, pale(palette.sky[3], 0.5), 24, 0.55),
      )
    : [];

/**
 * The sky with its sun at 0,`y`: the game enlarges the picture around the sun. It ends at `MIDDLE`, since the land hides
 * what is below, which would only fill the atlas.
 */
export function sky(era: Era, y = SUN_Y, size = 92): Markup {
  const { sky: tones, sun } = era.palette;
  const discs = [
    [6.6, tones[1]],
    [3.25, tones[2]],
    [2, tones[3]],
    [1.32, mix(tones[3], sun, 0.55)],
    [1, sun],
  ] as const;
  const above = rect(3 * LEFT, -DEPTH, 3 * TILE_WIDTH, DEPTH + MIDDLE);
  return clipped(
    above,
    [fill(above, tones[0]), ...discs.map(([factor, colour]) => fill(ball(0, y, size * factor), colour))].join(''),
  );
}

export function farLayer(era: Era): Markup {
  const { sky: tones, far, mid } = era.palette;
  const next = dice(era.serial);
  const starry = era.air === 'stars';
  return [
    starry ? spread(70, next, (left, i) => fill(ball(left, -880 * next(), 1.5 + (i % 3)), '#fff', 0.8)) : [],
    spread(starry ? 4 : 8, next, (left, i) =>
      cloud(left, -270 - ((i * 3) % 8) * 76, 0.55 + next() * 0.7, mix(tones[2], '#fff', starry ? 0.2 : 0.5)),
    ),
    propRow(era, 0, 3, HORIZON, 1.8, next),
    stratum(HORIZON - 14, 10, mix(mix(far, tones[3], 0.3), mid, 0.3)),
    mist(era, HORIZON - 30, next),
  ];
}

function road({ road: colour, roadEdge, roadMark }: Palette, next: () => number): Markup {
  const height = ROAD_BOTTOM - ROAD_TOP;
  const stone = [
    fill(ball(6, 2, 36, 8), roadMark),
    twoTone(poly('-34,0,4 -26,-20 -4,-30 22,-24 36,0,5', 8), mix(colour, '#8a6a9a', 0.4), 0.2, 0.55),
    brush(line('-16,-17 -4,-21'), pale(colour, 0.5), 5),
  ];
  const mark = (x: number) => {
    const near = 0.12 + 0.78 * next();
    const y = ROAD_TOP + height * near;
    return next() < 0.55
      ? brush(`M${nums(x, y)}h${round(14 + near * 34 * next())}`, roadMark, round(4 + near * 4))
      : fill(ball(x, y, 4 + near * 5, 2.4 + near * 2.6), roadMark);
  };
  return [
    stratum(ROAD_TOP - 3, 0, roadEdge),
    stratum(ROAD_TOP + 9, 0, colour),
    [0.42, 0.74].map((share, i) =>
      spread(
        5,
        next,
        (x) =>
          brush(
            `M${nums(x, ROAD_TOP + height * share)}h${round(60 + next() * 80)}`,
            mix(colour, roadMark, 0.55),
            9 + 4 * i,
          ),
        0.2,
      ),
    ),
    spread(5, next, (x) => at(x, ROAD_TOP + height * (0.25 + next() * 0.6), stone, { scale: 0.3 + next() * 0.3 })),
    spread(38, next, mark),
    stratum(ROAD_BOTTOM - 9, 0, roadEdge),
  ];
}

const GRASS =
  'M-26 0C-30-16-24-24-18-28C-18-18-12-16-10-14C-10-28-4-38 2-42C2-26 8-20 10-16C14-24 20-26 26-26C22-16 26-8 24 0z';

/** These props would overlap the road in the foreground, so bushes replace them. */
const TOO_TALL = ['bamboo', 'pine', 'peachtree', 'crookpine', 'tentacle'];
/** The banks are placed where the battle's tray ends: with and without its upper row, on short and on tall phones. */
const BANKS = [
  { y: 88, size: 0.68, count: 5 },
  { y: 186, size: 1.1, count: 4 },
  { y: 328, size: 1.5, count: 4 },
];

/**
 * The ground in front of the road: banks that get darker and larger towards the viewer, with the land's props on them.
 */
function foreground({ palette, scenery }: Era, next: () => number): Markup {
  const { near, accent } = palette;
  const ground = mix(palette.ground, palette.road, 0.3);
  const deeper = (colour: string, amount: number) => mix(colour, '#2e1650', amount);
  const names = scenery[2].map((name) => (TOO_TALL.includes(name) ? 'bush' : name));
  const banks = BANKS.map(({ y, size, count }, row) => {
    const [foot, shade] = [ROAD_BOTTOM + y + 6, 0.2 * (row + 1)];
    const [colour, second] = [pale(near, 0.22), mix(accent, near, 0.5)].map((it) => deeper(it, 0.06 * row));
    const thing = (x: number, i: number) =>
      at(x + row * 110, foot, PROPS[names[(i + row + 1) % names.length]](colour, second), { scale: size });
    const tuft = (x: number) =>
      at(x, foot, fill(GRASS, deeper(mix(near, ground, 0.25), shade + 0.1 * next())), {
        scale: size * (0.7 + 0.5 * next()) + 0.2,
      });
    return [
      spread(10, next, tuft),
      spread(count, next, thing, 0.4),
      stratum(foot - 6, row % 2 ? -5 : 5, deeper(ground, shade)),
    ];
  });
  return [stratum(ROAD_BOTTOM + 2, 0, deeper(ground, 0.4)), stratum(ROAD_BOTTOM + 15, 0, ground), banks];
}

export function nearLayer(era: Era): Markup {
  const { palette } = era;
  const next = dice(100 + era.serial);
  return [
    propRow(era, 1, 4, MIDDLE + 6, 1.14, next),
    stratum(MIDDLE - 6, -6, mix(palette.mid, palette.sky[3], 0.34)),
    mist(era, MIDDLE - 16, next),
    propRow(era, 2, 7, ROAD_TOP + 4, 1, next),
    road(palette, next),
    foreground(era, next),
  ];
}

/** The whole land for a still picture, moved so that 0,0 is where wheels touch the road. */
export const landscape = (era: Era, { x, y, size }: Sun) =>
  at(0, -320, [at(x, 0, sky(era, y, size)), farLayer(era), nearLayer(era)]);

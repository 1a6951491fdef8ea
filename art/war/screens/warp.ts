// The art of the universe jump: its page, the warp itself, and the rain of silver before it.
import type { Art } from '../../core/content';
import { dice } from '../../core/dice';
import { phase, track } from '../../core/keys';
import { fill, times } from '../../core/markup';
import { arc, ball, blob, limb, polar, rect, round } from '../../core/paths';
import { effectsIn } from '../effects/effectsIn';
import { actor, during, plays, several } from '../effects/moves';
import { INK } from '../ink/light';
import { at, joined, picture, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid, stroke } from '../ink/shapes';
import { ACCENTS } from '../ui/colours';
import { icon } from '../ui/icons/icons';

/** Sea and land of each universe's planet. */
const PLANETS = [
  ['#7fc8a0', '#f0d49c'],
  ['#9a6ae0', '#ffb46a'],
  ['#e8685a', '#ffe0a0'],
];

const planet = ([sea, land]: string[]) =>
  inked(
    [
      solid(ball(0, 0, 108), sea, 'ball'),
      solid(blob('-93,-22 -43,-45 0,-32 -6,2 -54,17'), land, 'plain'),
      solid(blob('17,26 60,2 89,28 45,71 9,63'), land, 'plain'),
      stroke(arc(-71, -54, -54, -82, -22, -91), '#fff', 9, { opacity: 0.8 }),
    ],
    6,
    3,
  );

const BLADE = 'M0-100C62-100 100-50 92 24C72-24 40-50 0-50z';
const whirl = (r: number, ground: string, colour: string, turn: number) => [
  fill(ball(0, 0, r), ground),
  [0, 120, 240].map((angle) => at(0, 0, fill(BLADE, colour), { turn: angle + turn, scale: r / 104 })),
];
const portal = (): Markup => [
  fill(ball(0, 0, 262), INK),
  whirl(250, '#7a4ad8', '#9a6cf0', 0),
  whirl(180, '#4a8af0', '#6ac8f8', 34),
  whirl(112, '#8af0f0', '#fff', 10),
  fill(ball(0, 0, 44), '#fff'),
];

/** The portal swallows the screen, stars rush by, the planet left behind falls away, and all ends in light, which the game fades. */
const WARP = plays(
  2,
  actor('night', (t) => ({ scale: 240, opacity: phase(t, 0, 0.12) - phase(t, 0.97, 1) })),
  during(0, 0.97, 'portal', (u) => ({
    scale: track(u, [
      [0, 0],
      [0.2, 1.2, 'back'],
      [0.6, 1.4],
      [1, 4.6, 'late'],
    ]),
    turn: 800 * u,
  })),
  several(18, (i) => {
    const start = 0.08 + (i % 6) * 0.11;
    return during(start, start + 0.3, 'streak', (u) => {
      const [x, y] = polar(120 + 1000 * u * u, i * 137.5);
      // A wide window shows where they end.
      return { x, y, turn: i * 137.5, scaleX: 0.3 + 3 * u, opacity: 5 - 5 * u };
    });
  }),
  during(0.08, 0.8, 'planet', (u) => {
    const [x, y] = polar(330 * (1 - u), 130 + 480 * u);
    return {
      x,
      y,
      scale: track(u, [
        [0, 0],
        [0.15, 1.3, 'fast'],
        [1, 0, 'even'],
      ]),
      turn: 200 * u,
    };
  }),
  actor('light', (t) => ({ scale: 240, opacity: phase(t, 0.82, 0.96) })),
);

export function warp(): Art {
  const next = dice(8);
  const sheet = (colour: string) => fill(rect(-10, -10, 20, 20), colour);
  const {
    pictures,
    figures: [figure],
  } = effectsIn(
    'warp',
    { warp: WARP },
    {
      night: sheet('#1a0e28'),
      light: sheet('#e8fcff'),
      portal: portal(),
      streak: fill(limb(-40, 0, 40, 0, 2, 9), '#fff'),
      planet: planet(PLANETS[0]),
    },
  );
  const skinWith = (picture: string) =>
    figure.skins.default.map((part) => (part.bone === 'planet0' ? { ...part, pictures: [picture] } : part));
  const skins = Object.fromEntries(PLANETS.map((_, i) => [`yz${i + 1}`, skinWith(`warp/planet${i + 1}`)]));
  return {
    figures: [{ ...figure, skins: { ...figure.skins, ...skins } }],
    pictures: [
      ...pictures,
      ...PLANETS.map((colours, i) => picture(`warp/planet${i + 1}`, planet(colours), 230)),
      picture('warp/portal', `<g transform="scale(.78 1)">${joined(portal())}</g>`, 420, 530),
      picture(
        'warp/arrow',
        at(
          -6,
          2,
          inked(solid('M-80 20C-40-30 20-40 52-26L42-50L96-22L60 26L60 2C20-10-20 0-50 40z', ACCENTS.gold), 6),
          { turn: -4 },
        ),
        200,
        120,
      ),
      picture(
        'warp/stars',
        times(46, () =>
          fill(ball(next() * 740 - 370, next() * 870 - 435, 1.6 + next() * 3), '#fff', round(0.3 + next() * 0.6)),
        ),
        750,
        880,
      ),
    ],
  };
}

export function silverRain(): Art {
  const next = dice(3);
  const drops = several(22, (i) => {
    const [start, size, spin] = [0.4 * next(), 0.7 + 0.5 * next(), next() - 0.5];
    const x = ((i * 7) % 22) * 33 - 346;
    return during(start, start + 0.6, i % 4 ? 'silver' : 'gleam', (u) => ({
      x: x + 90 * spin * u,
      y: -950 + 1900 * u * (0.45 + 0.55 * u),
      scale: i % 4 ? size : 1.8 * size,
      turn: 600 * spin * u,
    }));
  });
  return effectsIn('silver', { rain: plays(1.4, drops) }, { silver: icon('silver') });
}

// The battlefield effects of the hero's skills.
import { allOf, type Art } from '../../core/content';
import { EASE, phase, wave } from '../../core/keys';
import { brush, fill } from '../../core/markup';
import { ball, blob, line, points, poly } from '../../core/paths';
import { INK } from '../ink/light';
import { at, picture, rimmed, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid } from '../ink/shapes';
import { ACCENTS } from '../ui/colours';
import { icon } from '../ui/icons/icons';
import { comet } from '../weapons/missiles';
import { effectsIn } from './effectsIn';
import { actor, burst, during, explosion, fountain, looping, plays, ripple, several, shifted, swell } from './moves';

const ICE = '#bfefff';

/** A block of ice. `pen` thins the lines of a block that is shown enlarged. */
const ice = (pen = 1): Markup => {
  // The same outline is filled and then inked, so the two can't drift apart. The fills are
  // translucent and let what lies behind show through. For the boss, pen 0.55 at scale 2 gives an
  // outline of 4.4, close to the normal 4.
  const block = poly('-42,60 -45,-18 -30,-48 -14,-40,2 4,-62,2 20,-42,2 36,-50 45,-12 42,60', 5);
  return [
    fill(block, ICE, 0.55),
    fill(poly('12,-30 36,-48 44,-12 41,59 20,59', 3), '#5aa8f0', 0.4),
    brush(block, '#2f5aa8', 4 * pen),
    brush(line('-32,-12 -22,-30') + line('-33,10 -32,2'), '#fff', 6 * pen),
    rimmed(poly('-46,61 -40,40 -28,52 -16,36 -4,52 12,42 24,52 38,36 46,61', 1), '#eafaff', 2.5 * pen),
  ];
};

/**
 * The ellipse takes two half arcs, because one SVG arc can't end where it starts. The thick white
 * line follows the near, lower edge and the thin one the far edge, which makes the ring look
 * tilted.
 */
const whirl = (): Markup => [
  fill('M-70 0a70 20 0 1 0 140 0a70 20 0 1 0-140 0z', '#c9f5ea', 0.8),
  brush('M-70 0a70 20 0 0 0 128 11', '#fff', 10),
  brush('M-40-8a50 12 0 0 1 90 4', '#6ad0c0', 6),
];

/** A wing of flames on each side of the hero. The wings end below the HP bar and do not cover the hero. */
function aura(): Markup {
  // The right wing only, as x, y and corner radius. It stands on y 0 and rises to -128.
  const wing = points('30,0,4 52,-34,20 46,-74,1 60,-62,6 68,-128,1 82,-78,8 98,-98,1 98,-42,30 70,0,14');
  // Shrinks the wing towards x 68 on the ground line, so the inner flames keep the same base; side
  // -1 mirrors it. At size 0.4 the tip at -128 comes down to -51.2.
  const tongues = (size: number, colour: string) =>
    [-1, 1].map((side) =>
      fill(poly(wing.map(([x, y, r]) => [side * (68 + (x - 68) * size), y * size, r * size])), colour),
    );
  // Largest first, or the outer flame would cover the inner ones.
  return [tongues(1, '#ff5648'), tongues(0.72, '#ffb52e'), tongues(0.4, '#fff2bf')];
}

/**
 * Narrows as it grows taller and the reverse. The base lies at y 0, so scaling leaves it on the
 * ground.
 */
const blaze = (t: number) => ({ scaleX: 1 - 0.04 * wave(t, 2), scaleY: 1 + 0.07 * wave(t, 2) });

/**
 * A fraction of the scene: 0.7 of 0.6 seconds is 0.42. The meteor reaches 0, 0 then and is hidden,
 * while the explosion starts 0.04 earlier so that no empty frame falls between them.
 */
const METEOR_LANDS = 0.7;

/**
 * `size` is called for each pose. The pillar takes it as width only and keeps its height, while
 * the disc grows both ways.
 */
const underFeet = (size: (t: number) => number) => [
  actor('pillar', (t) => ({ scaleX: size(t), opacity: 0.85 + 0.15 * wave(t, 2) })),
  actor('disc', (t) => ({ scale: size(t) })),
];

/**
 * Repeated actors differ by a lag of i divided by their count, which spreads them evenly over the
 * cycle: the six whirls sway one after another like a snake, from y 100 at scale 0.4 up to y -100
 * at 1.25. `looping` sets opacity itself, so an opacity in the pose passed to it would be lost.
 * The list of x positions in xuhuanfaguang has one entry for each of its four gleams; a higher
 * count needs more entries.
 */
const EFFECTS = {
  wave: plays(
    0.5,
    several(3, (i) =>
      actor('crest', (t) => ({
        x: (i - 2) * 34 * EASE.fast(t),
        scale: (0.6 + i * 0.2) * (0.6 + 0.5 * EASE.fast(t)),
        opacity: (0.5 + i * 0.25) * (1 - phase(t, 0.75, 1)),
      })),
    ),
  ),
  meteor: plays(
    0.6,
    during(0, METEOR_LANDS, 'meteor', (u) => ({ x: -260 * (1 - u), y: -620 * (1 - u), turn: 67 })),
    explosion(1.1, METEOR_LANDS - 0.04),
  ),
  gust: plays(
    0.5,
    several(6, (i) =>
      actor('whirl', (t) => ({
        x: (6 + i * 3) * wave(t, 1, i / 6),
        y: 100 - i * 40,
        scale: 0.4 + i * 0.17,
        turn: 7 * wave(t, 1, i / 6 + 0.25),
      })),
    ),
    several(3, (i) =>
      actor('leaf', (t) => ({
        x: (50 + i * 22) * wave(t, 1, i / 3),
        y: 50 - i * 64 + 14 * wave(t, 1, i / 3 + 0.25),
        turn: 360 * t,
      })),
    ),
  ),
  explosion: plays(0.8, explosion(1.7), fountain('plank', 6, 200, 1), fountain('bean', 4, 150, 1)),
  craze: plays(
    0.6,
    actor('aura', blaze),
    several(4, (i) =>
      looping('flame', i / 4, (u) => ({
        x: (i % 2 ? 1 : -1) * (70 + 12 * u),
        y: -70 - 110 * u,
        scale: 0.6 * swell(u),
      })),
    ),
  ),
  halo: {
    dengchang: {
      seconds: 0.6,
      actors: [
        underFeet((t) => EASE.back(t)),
        ripple(170, 0.1, 0.8, 0.25),
        shifted(0, -100, burst('gleam', 6, 130, 1.5, { start: 0.2, flatness: 1.2 })),
      ],
    },
    xuhuanfaguang: {
      seconds: 1.2,
      actors: [
        underFeet((t) => 1 + 0.04 * wave(t)),
        several(4, (i) => looping('gleam', i / 4, (u) => ({ x: [-66, 40, -30, 70][i], y: -240 * u, scale: swell(u) }))),
      ],
    },
  },
};

/**
 * The ice blocks are listed apart because no scene here uses them as actors; the boss block
 * doubles both the scale and the picture size. The two nested pillars are translucent, so their
 * overlap looks brighter in the middle. On the disc, gold of width 6 over ink of width 12 leaves 3
 * of ink on either side.
 */
export const skillEffects = (): Art =>
  allOf(
    {
      pictures: [
        picture('skill/ice', ice(), 100, 130),
        picture('skill/iceBoss', at(0, 0, ice(0.55), { scale: 2 }), 200, 260),
      ],
    },
    effectsIn('skill', EFFECTS, {
      crest: [
        rimmed('M-24-80C56-60 56 60-24 80C20 40 20-40-24-80z', '#6ad0ff', 4),
        fill('M-4-66C46-40 46 40-4 66C30 30 30-30-4-66z', '#fff'),
      ],
      meteor: inked(comet('#ff8f2a', '#ffe066', '#7a6a90', 2.6), 1.8, 1),
      whirl: whirl(),
      leaf: inked(solid(blob('-13,0 0,-7 13,0 0,7'), ACCENTS.green), 2.6),
      bean: icon('bean', 0, 0, 0.5),
      aura: aura(),
      pillar: [1, 0.68].map((share) =>
        fill(
          poly(
            [
              [-84 * share, 0],
              [-100 * share, -290 * share, 60],
              [100 * share, -290 * share, 60],
              [84 * share, 0],
            ],
            0,
          ),
          '#fff27a',
          0.28,
        ),
      ),
      disc: [
        fill(ball(0, 0, 96, 22), '#fff27a', 0.6),
        brush(ball(0, 0, 96, 22), INK, 12),
        brush(ball(0, 0, 96, 22), ACCENTS.gold, 6),
      ],
    }),
  );

// The effects of a titan's steps and attacks on road and sky. 0,0 is on the ground.
import type { Scene } from '../../core/choreography';
import type { Art } from '../../core/content';
import { EASE, lerp, phase, wave } from '../../core/keys';
import { brush, fill } from '../../core/markup';
import { ball, blob, line, points, poly, rect, ring } from '../../core/paths';
import { effectsIn } from '../effects/effectsIn';
import { actor, burst, during, explosion, fountain, plays, ripple, shifted, swell } from '../effects/moves';
import { bolt, flash, zigzag } from '../effects/sparks';
import { dark, INK } from '../ink/light';
import { inked } from '../ink/passes';
import { solid, spots, stroke } from '../ink/shapes';

const ROCK = '#c9834e';
const DANGER = '#ff3a30';
const COURSE = '-20,-860 40,-700 -24,-560 30,-500 -34,-300 26,-250 -18,-90 0,0';

const DRAWINGS = {
  boulder: inked(
    [
      solid(poly(ring(9, (i) => (i % 2 ? 80 : 92), 16)), ROCK, 'ball'),
      stroke(line('-42,-28 -11,-6 -22,32'), dark(ROCK, 0.42), 6),
      spots('34,-26,11 28,34,7', dark(ROCK)),
    ],
    6,
  ),
  clod: inked(solid(poly('-22,-10 -5,-24 20,-15 24,10 -2,22 -20,14', 5), ROCK, 'ball'), 4),
  lightning: [brush(line(COURSE), INK, 34), zigzag(COURSE, '#ffe04a', 24), flash(46, '#ffe04a')],
  cloud: inked(
    [
      solid(blob('-116,14 -104,-24 -62,-30 -36,-60 16,-62 46,-34 92,-34 118,4 88,34 0,40 -80,38'), '#5f5490', 'ball'),
      bolt(0, 34, 0.5),
    ],
    5,
  ),
  zone: [fill(ball(0, 0, 120, 84), DANGER, 0.3), brush(ball(0, 0, 120, 84), DANGER, 8)],
  crack: brush(line('-130,6 -70,-12 -30,8 0,0 44,-16 84,8 140,-6') + line('-40,-56 -14,-24 0,0 22,30 4,62'), INK, 8),
  sky: fill(rect(-8, -8, 16, 16, 0), '#fffbd0'),
};

/** Marks the ground that is about to be hit: a blinking ring, which fills as the time runs out. */
const warning = () => [
  during(0, 1, 'zone', (t) => ({ scale: EASE.back(phase(t, 0, 0.2)), opacity: 0.8 + 0.2 * wave(t, 4) })),
  during(0, 1, 'zone', (t) => ({ scale: t })),
];

/** The crack and dust of a heavy impact on the road. */
const crash = (size: number, start = 0, end = 1) => [
  during(start, end, 'crack', (u) => ({ scale: size * EASE.fast(phase(u, 0, 0.2)), opacity: 1.6 - 1.6 * u })),
  ripple(260 * size, start, lerp(start, end, 0.6), 0.35),
  ...burst('puff', 8, 190 * size, 1.3 * size, { start, end, flatness: 0.25 }),
  ...fountain('clod', 7, 220 * size, 0.85 * size, start, end),
];

const strike = (start: number, end: number) => [
  during(start, end, 'ring', (u) => ({ scale: 0.6 + 1.4 * EASE.fast(u), scaleY: 0.3, opacity: 2 - 2 * u })),
  during(start, end, 'lightning', (u) => ({ scaleX: 1.2 * swell(u) * (u > 0.3 && u < 0.6 ? -1 : 1) })),
];

/** Centred on the titan, who stands near the view's right edge, yet it must reach the left one of the widest window. */
const skyFlash = (end: number) => during(0, end, 'sky', (u) => ({ scale: 700, opacity: 0.55 * (1 - u) }));

const clouds = (size: (t: number, i: number) => number) =>
  points('540,-470 360,-560 480,-580').map(([x, y], i) =>
    actor('cloud', (t) => ({ x: x + 3 * wave(t, 6, i / 3), y, scale: size(t, i) })),
  );

const step = (x: number): Scene => ({
  seconds: 0.6,
  actors: shifted(x, 0, ripple(130, 0, 0.7, 0.25), burst('puff', 6, 100, 0.75, { flatness: 0.15 })),
});

/** Keyed by the event names in the titans' clips; 0,0 lies between the feet. */
const IMPACTS: Record<string, Scene> = {
  farStep: step(110),
  nearStep: step(-30),
  stonesAhead: { seconds: 1, actors: shifted(125, 0, warning()) },
  landing: { seconds: 0.6, actors: [ripple(300, 0, 0.7, 0.25), burst('puff', 8, 210, 1.3, { flatness: 0.12 })] },
  trample: { seconds: 0.8, actors: shifted(150, 0, crash(1.15)) },
  lightningAhead: {
    seconds: 1.6,
    actors: clouds((t, i) => EASE.back(phase(t, 0.04 * i, 0.2 + 0.04 * i)) * (1 - phase(t, 0.85, 1))),
  },
  bolts: {
    seconds: 0.7,
    actors: [
      skyFlash(0.4),
      points('190,-30 400,50 300,-70 500,0 260,60').flatMap(([x, y], i) =>
        shifted(x, y, strike(0.07 * i, 0.55 + 0.07 * i)),
      ),
      clouds((t) => 1 - phase(t, 0.7, 1)),
    ],
  },
  reeling: {
    seconds: 1.3,
    actors: points('40,-300 -90,-180 90,-460 110,-150 -60,-380').flatMap(([x, y], i) =>
      shifted(x, y, explosion(1.1, 0.14 * i, 0.14 * i + 0.4)),
    ),
  },
  collapse: { seconds: 1.1, actors: crash(1.4) },
};

const EFFECTS = {
  impacts: IMPACTS,
  // The game moves the stone down by 500; this clip adds the distance from above the screen.
  stone: plays(
    0.5,
    points('-90,-330,0.4 96,-220,0.5 0,0,1').map(([x, y, scale]) =>
      during(0, 1, 'boulder', (u) => ({ x, y: (y - 380) * (1 - u) - 60, turn: 110 * u + x, scale })),
    ),
  ),
  stoneCrash: plays(
    0.8,
    crash(1),
    [-1, 1, -0.4, 0.5].map((side) =>
      actor('boulder', (u) => ({
        x: side * (30 + 190 * u),
        y: -60 + (520 - 260 * Math.abs(side)) * u * (u - 1) + 70 * u,
        turn: side * 260 * u,
        scale: 0.5 * (1 - phase(u, 0.7, 1)),
      })),
    ),
  ),
  // Must outlast the five small strikes: when this clip ends, the game returns the whole effect to its pool.
  thunderbolt: plays(1.1, strike(0, 0.45), crash(0.7, 0, 0.7)),
  skyFlash: plays(0.3, skyFlash(1)),
  lightning: plays(0.4, strike(0, 1)),
  trampleZone: plays(1, warning()),
};

export const titanEffects = (): Art => effectsIn('titan/effects', EFFECTS, DRAWINGS);

// The effects and drops that every battle shows.
import type { Scene } from '../../core/choreography';
import { allOf, type Art } from '../../core/content';
import { EASE, phase, track, wave } from '../../core/keys';
import { lettering } from '../../core/lettering';
import { brush, fill } from '../../core/markup';
import { ball, limb, line, points, rect } from '../../core/paths';
import { BONE, dark, INK } from '../ink/light';
import { picture, rimmed, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid, stroke, type Drawing } from '../ink/shapes';
import { ACCENTS } from '../ui/colours';
import { icon } from '../ui/icons/icons';
import { effectsIn } from './effectsIn';
import { actor, burst, during, explosion, flicker, fountain, plays, pop, ripple, shifted, swell } from './moves';
import { bolt, flash, gleam, halo, puff } from './sparks';

/** The dust around pieces that join a car; they reach `width` to the right. */
const bodiesJoin = (width: number): Scene => ({
  seconds: 0.45,
  actors: [
    shifted(width / 2, 0, ripple(150, 0, 0.6), burst('gleam', 5, 130 + width / 2, 1.2)),
    shifted(width / 2, 52, burst('puff', 6, 110 + width / 2, 0.75, { flatness: 0.12 })),
  ],
});

/** Explosions and debris. The smoke appears at once, to hide the object while the game fades it out. */
const ruin = (pieces: string, smoke: string): Scene => ({
  seconds: 1.3,
  actors: [
    points('-50,30 60,-50 -30,-80 50,60').flatMap(([x, y], i) =>
      shifted(x, y, pop('flash', 1.2, i * 0.06, i * 0.06 + 0.22)),
    ),
    burst(smoke, 7, 140, 2),
    explosion(1.9, 0, 0.7),
    fountain(pieces, 9, 250, 1.4, 0.1),
  ],
});

/**
 * The ribbon with notched ends goes first, then the narrower panel, whose top 18 of 56 units are
 * lightened. The letters get a wide ink line, a thin white one and a white fill; in any other
 * order the ink would eat into the letters.
 */
const banner = (): Markup => {
  // One outline serves all three passes below, which keeps border and fill aligned.
  const words = lettering('尸潮来袭', 0, -4, 38, 3);
  return [
    rimmed('M-178-26H178L160 0L178 26H-178L-160 0z', '#b8264a', 5.5),
    rimmed(rect(-144, -32, 288, 56), '#ff5648', 3),
    fill(rect(-144, -32, 288, 18), '#ff8a70'),
    brush(words, INK, 9),
    brush(words, '#fff', 1.6),
    fill(words, '#fff'),
  ];
};

/**
 * The banner slides in from the right, rests at 0 and leaves to the left. In the 2.4 seconds of
 * its scene it arrives after about 0.34 and starts to leave at about 2.1.
 */
const bannerX = (t: number) =>
  track(t, [
    [0, 620],
    [0.14, 0, 'back'],
    [0.88, 0],
    [1, -900, 'late'],
  ]);
/**
 * The absolute value turns the dips of the wave into swellings too, so the scale never drops below
 * 1. The span from 0.14 to 0.88 is the rest in bannerX; change both together, or the banner will
 * throb while it slides.
 */
const throb = (t: number) => 1 + 0.06 * Math.abs(wave(phase(t, 0.14, 0.88), 2));
/**
 * Motion shared by the banner and its skulls. The smaller of the two fades wins: the opacity is
 * 0.5 at t = 0.02 and again at 0.98, and 1 in between once the fades are over.
 */
const carried = (t: number) => ({
  x: bannerX(t),
  scale: throb(t),
  opacity: Math.min(phase(t, 0, 0.04), 1 - phase(t, 0.96, 1)),
});

/**
 * The uprights follow the plank lines to cover their ends. Those lines, at y -11 and 11, cut the
 * height of 66 into three equal planks of 22.
 */
const crate = (): Drawing => [
  solid(rect(-38, -33, 76, 66, 5), '#d08a48'),
  stroke(line('-30,-11 30,-11') + line('-30,11 30,11'), dark('#d08a48', 0.35), 3),
  [-40, 26].map((x) => solid(rect(x, -35, 14, 70, 4), '#9a5c30', 'standing')),
  solid(ball(0, 0, 19), BONE, 'ball'),
  stroke(line('-10,0 10,0') + line('0,-10 0,10'), ACCENTS.green, 8),
];

/**
 * Drawn around the crate's centre, not its own: the cords end at y -32, just inside the top of the
 * crate. That is why the scenes can give both actors the same origin. The canopy comes after the
 * cords and covers their upper ends, and the pale middle panel repeats the canopy's central
 * scallop so that their lower edges match.
 */
export const parachute = (): Drawing => [
  stroke(
    line('-66,-108 -30,-32') + line('66,-108 30,-32') + line('-22,-108 -12,-32') + line('22,-108 12,-32'),
    BONE,
    2,
    { rim: true },
  ),
  solid('M-72-104C-70-186 70-186 72-104Q48-120 24-104Q0-120-24-104Q-48-120-72-104z', ACCENTS.red, 'ball'),
  solid('M-24-104C-26-140-12-160 0-166C12-160 26-140 24-104Q0-120-24-104z', BONE, 'ball'),
];

/**
 * Two gleams at opposite corners that twinkle in turn, since the wave is added to one scale and
 * subtracted from the other: where it reaches 1 they are 0.95 and 0.1. A reach of 48 puts them at
 * -48, -28.8 and 43.2, 33.6.
 */
const shine = (reach: number) => [
  actor('gleam', (t) => ({ x: -reach, y: -reach * 0.6, scale: 0.55 + 0.4 * wave(t, 2) })),
  actor('gleam', (t) => ({ x: reach * 0.9, y: reach * 0.7, scale: 0.45 - 0.35 * wave(t, 2) })),
];

/**
 * Outer keys become figure names, such as battle/CarShow, and inner keys the names of their
 * animations; `plays` supplies the key "animation", also when it is spread into crate. The scenes
 * of one entry share a rig, and a bone without an actor in a scene gets opacity 0, which is how
 * the parachute disappears in `landed`. In hordes each skull replaces the x from `carried` and
 * multiplies its distance by throb, so it keeps its place on the growing banner: 118 becomes about
 * 125 at scale 1.06.
 */
const EFFECTS = {
  CarShow: { yigexiangzi: bodiesJoin(0), '03gexiangzi': bodiesJoin(84), '05gexiangzi': bodiesJoin(126) },
  CarHide: plays(0.5, burst('puff', 6, 84, 1.1), fountain('plank', 6, 150, 1), pop('flash', 1, 0, 0.5)),
  WeaponShow: plays(0.3, ripple(40), pop('gleam', 1.7)),
  WeaponHide: plays(0.35, burst('puff', 3, 20, 0.45), fountain('plank', 2, 50, 0.5)),
  carDeath: { zhanchedaota: ruin('plank', 'smoke') },
  collapse: { baoleibeitan: ruin('rubble', 'puff') },
  storm: plays(
    1.2,
    points('-50,-10,-20 46,-30,16 0,-70,4').map(([x, y, turn], i) =>
      during(i / 3, i / 3 + 0.25, 'bolt', (u) => ({ x, y, turn, scale: swell(u) })),
    ),
  ),
  dust: plays(
    0.5,
    ripple(190, 0, 0.7, 0.2),
    burst('puff', 8, 150, 1.05, { flatness: 0.1 }),
    fountain('rubble', 4, 130, 0.6),
  ),
  hit: plays(0.2, pop('spark', 0.8)),
  heroHit5: plays(0.35, ripple(60), burst('bolt', 4, 46, 0.4), pop('spark', 1.3)),
  heroHit6: plays(
    0.35,
    [-40, 40].map((turn, i) =>
      during(i * 0.2, 0.8 + i * 0.2, 'slash', (u) => ({ turn, scaleX: 0.6 + 0.6 * EASE.fast(u), scaleY: swell(u) })),
    ),
    pop('spark', 1.1),
  ),
  burn: {
    ranshao: {
      seconds: 0.6,
      events: [{ at: 0.99, name: 'end' }],
      // The game attaches this effect at the enemy's belt; it is drawn lower, so that the face stays visible.
      actors: [
        flicker('flame', -16, 22, 0.5, 0.3),
        flicker('flame', 20, 16, 0.75, 0.6),
        flicker('flame', 2, 26, 0.6, 0),
      ],
    },
  },
  hordes: {
    animation2: {
      seconds: 2.4,
      actors: [
        actor('banner', carried),
        [-1, 1].map((side) =>
          actor('skull', (t) => ({
            ...carried(t),
            x: bannerX(t) + side * 118 * throb(t),
            y: -6,
            turn: side * 12 * wave(t, 6),
          })),
        ),
      ],
    },
  },
  bean: plays(
    1.2,
    actor('glow', (t) => ({ scale: 1 + 0.1 * wave(t, 2) })),
    actor('bean', (t) => ({ y: 3 * wave(t), turn: 9 * wave(t, 1, 0.25) })),
    shine(38),
  ),
  crate: {
    falling: {
      seconds: 1.6,
      actors: [
        actor('glow', () => ({ scale: 1.5 })),
        actor('parachute', (t) => ({ turn: -7 * wave(t, 1, 0.1) })),
        actor('crate', (t) => ({ turn: -5 * wave(t) })),
        shine(48),
      ],
    },
    // The landing: the parachute sinks down behind the crate.
    ...plays(
      0.4,
      actor('glow', () => ({ scale: 1.5 })),
      actor('parachute', (t) => ({ scaleY: 1 - t, turn: 25 * t })),
      actor('crate', (t) => ({
        y: 6 * wave(t, 0.5),
        scaleX: 1 + 0.16 * wave(t, 0.5),
        scaleY: 1 - 0.18 * wave(t, 0.5),
      })),
      shine(48),
    ),
    landed: {
      seconds: 0.8,
      actors: [
        actor('glow', (t) => ({ scale: 1.5 + 0.12 * wave(t) })),
        actor('crate', (t) => ({ y: -8 * Math.max(0, wave(t)), scaleY: 1 + 0.06 * wave(t) })),
        shine(48),
      ],
    },
  },
  speed: plays(
    0.6,
    actor('speed', (t) => ({ x: 4 * wave(t), scaleX: 1 + 0.08 * wave(t, 1, -0.2) })),
  ),
};

/**
 * Every picture that an actor in EFFECTS names must be among the common drawings or those passed
 * here; otherwise its lookup yields undefined. effectsIn puts an underscore before its picture
 * names, so battle/_spark for the actors and the separate battle/spark below can exist side by
 * side.
 */
export const battleEffects = (): Art =>
  allOf(
    effectsIn('battle', EFFECTS, {
      bolt: inked(bolt(0, 0, 0.7), 3.4),
      slash: rimmed('M-70 0Q0-22 70 0Q0 8-70 0z', '#fff', 3),
      banner: banner(),
      skull: icon('skull', 0, 0, 0.66),
      bean: icon('bean', 0, 3, 0.74),
      speed: icon('speed', 0, 0, 0.9),
      crate: inked(crate(), 4),
      parachute: inked(parachute(), 3),
    }),
    {
      pictures: [
        picture('battle/coin', icon('coin', 0, 0, 0.45), 40),
        picture('battle/energy', icon('bean', 0, 3, 0.56), 44, 52),
        picture('battle/trail', fill(limb(-44, 0, 40, 0, 1.5, 9), '#fffbe6', 0.75), 90, 10),
        picture('battle/spark', flash(15, '#fff27a'), 48),
        picture('battle/puff', puff(), 90, 64),
        picture('enemy/enemyCom/enemy_tag', [halo(31), icon('bean', 0, 3, 0.6), gleam(-21, -20, 10)], 64, 72),
      ],
    },
  );

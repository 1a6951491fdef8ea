// The curtain between home and battle: a gate of planks that snaps shut like a pair of jaws.
import type { Actor } from '../../core/choreography';
import type { Art } from '../../core/content';
import { phase, track } from '../../core/keys';
import { clipped, fill, times } from '../../core/markup';
import { ball, poly, rect } from '../../core/paths';
import { effectsIn } from '../effects/effectsIn';
import { actor, several } from '../effects/moves';
import { BONE, INK } from '../ink/light';
import { at, joined, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid, type Side } from '../ink/shapes';
import { ACCENTS, SURFACES } from '../ui/colours';
import { icon } from '../ui/icons/icons';
import { medal } from '../ui/surfaces';

/** A leaf is drawn this wide and shown several times side by side. */
const SECTION = 300;
const LEAF_HEIGHT = 960;
const OPEN = 1060;

/** The upper leaf (side -1) or the lower one (1), with its teeth at y 0. */
function leaf(side: Side): Markup {
  const band = (from: number, height: number) => rect(-SECTION, side > 0 ? from : -from - height, 2 * SECTION, height);
  const top = side > 0 ? 40 : -LEAF_HEIGHT;
  const planks = times(
    3,
    (i) =>
      fill(rect(i * 100 - 147, top, 94, LEAF_HEIGHT - 40), i === 1 ? '#664198' : SURFACES.panel) +
      fill(rect(i * 100 - 77, top, 24, LEAF_HEIGHT - 40), SURFACES.page),
  );
  const teeth = [-1, 0, 1, 2].map((i) => {
    const x = i * 100 - (side > 0 ? 50 : 0);
    return solid(
      poly([
        [x - 44, side * 44, 2],
        [x, side * -34, 6],
        [x + 44, side * 44, 2],
      ]),
      BONE,
      'standing',
    );
  });
  const beam = (y: number, height: number, colour: string) => [
    solid(band(y, height), colour, 'lying'),
    [-100, 0, 100].map((x) => solid(ball(x, side * (y + height / 2), 10), ACCENTS.gold, 'glossy')),
  ];
  // The dark mouth is part of the upper leaf, which is drawn first, so that it covers no teeth.
  return [
    fill(band(side > 0 ? 40 : -44, LEAF_HEIGHT + 44), INK),
    planks,
    inked([teeth, beam(40, 64, '#b8264a'), beam(430, 48, '#8a5a40')]),
  ];
}

const gate = (gap: (t: number) => number, crest: Actor['pose']) => [
  ...(['upper', 'lower'] as const).map((name) =>
    several(4, (i) =>
      actor(name, (t) => ({
        x: (i - 1.5) * SECTION,
        y: (name === 'upper' ? -1 : 1) * gap(t),
        scaleX: 1.01,
        opacity: gap(t) < OPEN ? 1 : 0,
      })),
    ),
  ),
  actor('crest', crest),
];

export function curtain(): Art {
  const section = (markup: Markup, from: number, height: number) =>
    clipped(rect(-SECTION / 2, from, SECTION, height), joined(markup));
  const scenes = {
    enter: {
      seconds: 0.5,
      actors: gate(
        (t) =>
          track(t, [
            [0, OPEN],
            [0.55, 0, 'late'],
            [0.7, 22, 'fast'],
            [0.85, 0, 'late'],
          ]),
        (t) => ({ scale: phase(t, 0.55, 1, 'back') }),
      ),
    },
    /** The medal beats like a heart while the battle is loading. */
    wait: {
      seconds: 0.9,
      actors: gate(
        () => 0,
        (t) => ({
          scale: track(t, [
            [0, 1],
            [0.15, 1.12, 'fast'],
            [0.3, 1],
            [0.45, 1.07, 'fast'],
            [0.65, 1],
            [1, 1],
          ]),
        }),
      ),
    },
    exit: {
      seconds: 0.45,
      actors: gate(
        (t) => OPEN * phase(t, 0.15, 1, 'soft'),
        (t) => ({
          scale: track(t, [
            [0, 1],
            [0.15, 1.15],
            [0.45, 0],
          ]),
        }),
      ),
    },
  };
  return effectsIn(
    'curtain',
    { curtain: scenes },
    {
      upper: section(leaf(-1), -LEAF_HEIGHT, LEAF_HEIGHT + 44),
      lower: section(leaf(1), -44, LEAF_HEIGHT + 44),
      crest: [at(0, 0, medal(ACCENTS.gold), { scale: 2.5 }), icon('sword', 0, -4, 2.1)],
    },
  );
}

// The pickups on the marble boards, and the cage that locks them.
import { brush, fill } from '../../../core/markup';
import { ball, poly, rect } from '../../../core/paths';
import { beams, gleam } from '../../effects/sparks';
import { at, type Markup } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { solid, type Drawing } from '../../ink/shapes';
import { ACCENTS } from '../../ui/colours';
import { icon } from '../../ui/icons/icons';
import { cup } from './machines';
import { BRASS, STEEL } from './parts';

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

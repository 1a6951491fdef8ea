// The art that several small modes share: the charged cannon, and the grade of a kill streak.
import type { Scene } from '../../core/choreography';
import { allOf } from '../../core/content';
import { phase, track } from '../../core/keys';
import { inked } from '../ink/passes';
import { barrel, carriage, shell } from './pieces/cannons';
import { type Grade, GRADES, gradeSeal } from './pieces/grades';
import { dragBanner } from './pieces/hints';
import { byKey, inFolder, staged } from './pieces/packing';

/**
 * The seal is stamped, holds, then vanishes, because the battle never hides it. A result popup freezes it at "jiesuan".
 */
const stamp = (grade: string): Scene => ({
  seconds: 1.4,
  events: [{ at: 0.4, name: 'jiesuan' }],
  actors: [
    {
      picture: grade,
      pose: (t) => ({
        scale: track(t, [
          [0, 2.6],
          [0.1, 0.88, 'late'],
          [0.2, 1, 'fast'],
        ]),
        turn: 10 - 30 * (1 - phase(t, 0, 0.1)),
        opacity: phase(t, 0, 0.06) - phase(t, 0.85, 1),
      }),
    },
  ],
});

export default allOf(
  {
    pictures: inFolder('cannon', {
      barrel: inked(barrel()),
      carriage: inked(carriage(), 4),
      shell: inked(shell(), 3.4),
      banner: inked(dragBanner(), 4),
    }),
  },
  staged(
    'grade/grade',
    byKey(Object.keys(GRADES), (grade) => gradeSeal(grade as Grade)),
    byKey(Object.keys(GRADES), stamp),
  ),
);

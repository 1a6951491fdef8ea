/*
 * Draws a tank-like look for the war car, with a striped panel, a star, treaded wheels and a hook
 * as the ram. The parapet is borrowed from the `iron` style, so a change to that one shows here
 * too.
 */
import { ball, line, poly, rect, ring, star } from '../../../core/paths';
import { dark, INK, pale } from '../../ink/light';
import { flat, solid, spots, stroke } from '../../ink/shapes';
import type { CarStyle } from './CarStyle';
import { around, dots } from './fittings';
import { iron } from './iron';

export const armour: CarStyle = {
  front: ({ body }, cloth) => [
    solid(poly('-96,-44 -82,-60 66,-60 78,-44 78,44 66,60 -82,60 -96,44'), body),
    flat(poly('-92,-20 -60,-34,10 -40,-10 -62,8,10 -92,6,2', 8), dark(body, 0.25)),
    flat(poly('30,56 36,26,10 60,18,8 74,34 66,56', 2), dark(body, 0.25)),
    solid(rect(-88, -58, 158, 13, 4), cloth, 'lying'),
    solid(rect(-88, 45, 158, 13, 4), cloth, 'lying'),
    spots('-76,-36,3.4 58,-36,3.4 -76,36,3.4 58,36,3.4', pale(body, 0.5)),
  ],
  emblem: ({ glow }) => [solid(poly(star(0, -4, 30), 1), glow)],
  // The outline takes its 48 points in pairs, two out and two in, which makes 12 treads. At radius
  // 48 they lie at about 49.9 and 45.6.
  wheel: ({ body, frame }, r) => [
    solid(poly(ring(48, (i) => r * (i % 4 < 2 ? 1.04 : 0.95))), '#4a4560', 'ball'),
    solid(ball(0, 0, r * 0.58), body, 'ball'),
    dots(around(6, r * 0.4), dark(body, 0.55), 3.4),
    solid(ball(0, 0, r * 0.2), frame, 'glossy'),
  ],
  ram: ({ frame }) => [
    solid(rect(-16, -10, 40, 16, 4), frame, 'lying'),
    solid(poly('20,-42 34,-46 30,-6,18 52,34,2 24,34,4 16,0,10', 3), '#ffc22e'),
    stroke(line('22,-26 32,-29') + line('20,-8 29,-11') + line('24,10 33,6'), INK, 5),
  ],
  deck: (c) => iron.deck(c),
};

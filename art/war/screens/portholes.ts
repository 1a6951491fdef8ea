// The round windows of the evolution track. Each has a folder of its own, so that only those in view are loaded.
import type { Picture } from '../../core/content';
import { clipped, fill } from '../../core/markup';
import { ball } from '../../core/paths';
import { smallCar } from '../cars/convoy';
import { beams } from '../effects/sparks';
import type { Era } from '../eras/eras';
import { dark, INK } from '../ink/light';
import { at, joined, picture, type Markup } from '../ink/markup';
import { landscape } from '../lands/landscape';
import { ACCENTS, SURFACES } from '../ui/colours';
import { icon } from '../ui/icons/icons';

const porthole = (view: Markup): Markup => [
  fill(ball(0, 5, 246), INK),
  fill(ball(0, 0, 238), dark(ACCENTS.gold, 0.4)),
  fill(ball(0, -5, 238), ACCENTS.gold),
  fill(ball(0, 0, 229), INK),
  clipped(ball(0, 0, 224), joined(view)),
];

function eraView(era: Era): Markup {
  return [
    at(0, 190, landscape(era, { x: 0, y: -90, size: 110 }), { scale: 0.62 }),
    at(-18, 180, smallCar(era, 1), { scale: 0.9 }),
  ];
}

export const portholeOf = (era: Era) => picture(`era/t${era.id}/porthole`, porthole(eraView(era)), 500, 510);

/** The porthole of an era not yet reached; the game shows it at twice its size. */
export function unknownPorthole(): Picture {
  const view = [fill(ball(0, 0, 230), SURFACES.sunk), beams(300, SURFACES.edge, 12, 0.5), icon('question', 0, 0, 3.2)];
  return picture('ui/porthole_unknown', at(0, 0, porthole(view), { scale: 0.5 }), 250, 256);
}

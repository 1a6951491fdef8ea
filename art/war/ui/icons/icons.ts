import { at } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { CONTROL_ICONS } from './controls';
import { EMBLEM_ICONS } from './emblems';
import { TREASURE_ICONS } from './treasure';

/** The icons for buttons and counters, about 70 x 70, centred on 0,0. */
export const ICONS = { ...TREASURE_ICONS, ...CONTROL_ICONS, ...EMBLEM_ICONS };

export type IconName = keyof typeof ICONS;

/** Small icons get a relatively thicker rim, large ones a thinner one. */
export function icon(name: IconName, x = 0, y = 0, scale = 1): string {
  const weight = scale < 1 ? Math.max(0.5, scale) : scale ** 0.7;
  return at(x, y, inked(ICONS[name](), 4.5 / weight, 2.2 / weight), { scale });
}

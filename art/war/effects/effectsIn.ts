// Builds a folder of effects from the drawings that all effects share.
import { castOf, choreograph, type Scene } from '../../core/choreography';
import type { Art, Figure } from '../../core/content';
import { brush } from '../../core/markup';
import { ball, poly } from '../../core/paths';
import { picture, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid } from '../ink/shapes';
import { flame, flash, gleam, halo, puff } from './sparks';

const COMMON: Record<string, Markup> = {
  flash: flash(44, '#ff9a2e'),
  spark: flash(20, '#fff27a'),
  puff: puff(),
  smoke: puff('#8a7a9c'),
  ring: brush(ball(0, 0, 50), '#fff', 7),
  gleam: gleam(0, 0, 18),
  glow: halo(46),
  flame: inked(flame(), 3),
  rubble: inked(solid(poly('-13,-6 -3,-14 12,-9 14,6 -1,13 -12,8', 3), '#8f7aa8', 'ball'), 3.4),
  plank: inked(solid(poly('-20,-6 19,-6 15,0 21,6 -20,6', 1), '#c98548', 'lying'), 3.4),
};

/**
 * A folder of effects, each with its own rig. It includes only those of `own` and the common pictures that are used.
 */
export function effectsIn(
  folder: string,
  effects: Record<string, Record<string, Scene>>,
  own: Record<string, Markup> = {},
): Art {
  const drawings = { ...COMMON, ...own };
  const used = new Set<string>();
  const figures = Object.entries(effects).map(([name, scenes]): Figure => {
    const dance = choreograph(`${folder.replaceAll('/', '-')}-${name}`, scenes);
    dance.cast.forEach((drawing) => used.add(drawing));
    return {
      name: `${folder}/${name}`,
      rig: dance.rig,
      skins: { default: castOf(dance, (each) => `${folder}/_${each}`) },
    };
  });
  return { figures, pictures: [...used].map((name) => picture(`${folder}/_${name}`, drawings[name])) };
}

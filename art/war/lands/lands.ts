// The pictures of a land: its scenery and the enemy's fortress.
import type { Picture } from '../../core/content';
import type { Era } from '../eras/eras';
import { at, picture, shadow, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import type { Drawing } from '../ink/shapes';
import { farLayer, nearLayer, sky, SUN_Y, TILE_WIDTH } from './landscape';
import { keep, watchtower } from './towers';

/** Both layers together cover y -900 to 790: the tallest phones. */
const LAYER_HEIGHT = 1020;

const layer = (name: string, centreY: number, markup: Markup): Picture => ({
  ...picture(name, at(0, -centreY, markup), TILE_WIDTH, LAYER_HEIGHT),
  tiled: 'x',
});

const tower = (name: string, drawing: Drawing, scale: number, halfWidth: number) =>
  picture(name, at(0, 200, [shadow(0, 2, halfWidth, 11), inked(drawing)], { scale }), 300, 440);

export function landPictures(era: Era): Picture[] {
  const folder = `enemy/l${era.id}`;
  return [
    { ...picture(`${folder}/sky`, at(0, -SUN_Y, sky(era)), 1200, 1280), density: 0.75 },
    layer(`${folder}/farBg`, -390, farLayer(era)),
    layer(`${folder}/bg`, 280, nearLayer(era)),
    tower(`${folder}/ta01`, keep(era), 1.06, 112),
    tower(`${folder}/ta02`, watchtower(era), 1, 54),
    tower(`${folder}/ta`, watchtower(era), 0.86, 54),
  ];
}

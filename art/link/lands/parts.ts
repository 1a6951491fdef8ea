// What most backgrounds are made of.
import { mix } from '../../core/colour';
import type { Box } from '../../core/content';
import { dice } from '../../core/dice';
import { fill, times } from '../../core/markup';
import { ball, nums, points, poly, round } from '../../core/paths';
import { FAR, SKY } from '../palettes';
import { cloud, hills, sky } from '../scenery';
import { spark } from '../symbols';

/** What the picture shows. It reaches up over tall phones. */
export const LAND_BOX: Box = [0, -350, 750, 1486];

interface Air {
  top: string;
  bottom: string;
  ring?: string;
  sun?: string;
}

/** The sky with its light at x, y. Things that are further away take on more of the sky's lower colour. */
export function air({ top, bottom, ring = SKY.ring, sun = SKY.sun }: Air, x = 400, y = 686) {
  return {
    view: sky(986, x, y, [400, 300, 214, 140], { top, bottom, ring, sun }),
    far: (colour: string, distance: number) => mix(colour, bottom, distance),
  };
}

/** A cloud for the play screen; on the menu, which has clouds that move, the level's sign covers it. */
export const cloudlet = cloud(375, 608, 0.8, 0.7);

/** A range of mountains with its feet at y, from points of [x, height]. */
export const range = (y: number, peaks: string, colour: string) =>
  fill(poly([[-40, y], ...points(peaks).map(([x, height]) => [x, y - height]), [790, y]], 14), colour);

/** Snow on a mountain top, `size` wide, hanging down in teeth. */
export const snowCap = (x: number, y: number, size: number, colour: string) =>
  fill(
    `M${nums(x, y)}l${nums(size * 0.5, size * 0.52)}l${nums(-size * 0.2, -size * 0.12)}l${nums(-size * 0.13, size * 0.2)}l${nums(-size * 0.17, -size * 0.2)}l${nums(-size * 0.16, size * 0.16)}l${nums(-size * 0.34, -size * 0.04)}Z`,
    colour,
  );

/** Small things that hang in the air, at random places above y 900. */
export function adrift(seed: number, count: number, thing: (x: number, y: number, chance: number) => string): string {
  const random = dice(seed);
  return times(count, () => thing(round(random() * 750), round(random() * 1300 - 420), random()));
}

export const stars = (seed: number, colour: string) =>
  adrift(seed, 70, (x, y, chance) =>
    chance > 0.8 ? spark(x, y, 6 + chance * 8, colour) : fill(ball(x, y, 1.5 + chance * 2), colour, 0.8),
  );

/** The ground in front: a bright rise and a darker one before it. */
export const ground = (y: number, hill: string, meadow: string, height = 1) =>
  hills(y, 750, height, { ...FAR, hill, meadow });

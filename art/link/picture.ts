// The game places every picture by its centre, so all of them have their pivot there.
import { centred, type Box, type Picture } from '../core/content';
import { place } from '../core/markup';

type Options = Omit<Picture, 'name' | 'svg' | 'box'>;

/** A drawing made round 0,0. */
export const picture = (name: string, width: number, height: number, svg: string, options?: Options): Picture => ({
  name,
  svg,
  box: centred(width, height),
  ...options,
});

/** A piece of a drawing made elsewhere, mostly on the screen of 750 x 1334 with its corner at 0,0. */
export const cutOut = (name: string, [x, y, width, height]: Box, svg: string, options?: Options): Picture =>
  picture(name, width, height, place(svg, -x - width / 2, -y - height / 2), options);

/** A part of a backdrop figure, whose 0,0 is the middle of the screen. */
export const onScreen = (name: string, [x, y, width, height]: Box, svg: string, options?: Options): Picture => ({
  name,
  svg: place(svg, -375, -667),
  box: [x - 375, y - 667, width, height],
  ...options,
});

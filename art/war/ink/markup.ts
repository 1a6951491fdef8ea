// Finished SVG markup, which can be nested freely until it becomes a picture.
import { centred, type Art, type Picture } from '../../core/content';
import { brush, fill, place } from '../../core/markup';
import { ball, round } from '../../core/paths';
import { gradientsOf, INK } from './light';

export type Markup = string | Markup[];

export const joined = (markup: Markup): string => (typeof markup === 'string' ? markup : markup.map(joined).join(''));

export const at = (x: number, y: number, markup: Markup, { turn = 0, scale = 1 } = {}) =>
  place(joined(markup), round(x), round(y), scale, turn);

/** One flat colour with a rim of ink. */
export const rimmed = (path: string, colour: string, rim = 4) => brush(path, INK, 2 * rim) + fill(path, colour);

/** The shadow on the ground under an object. */
export const shadow = (x: number, y: number, rx: number, ry = rx * 0.2, opacity = 0.32) =>
  fill(ball(x, y, rx, ry), INK, opacity);

/** Without a size the picture is cropped to the drawing; with one it has that size, centred on 0,0. */
export function picture(name: string, markup: Markup, width?: number, height = width): Picture {
  const svg = joined(markup);
  return { name, svg: `<defs>${gradientsOf(svg)}</defs>${svg}`, box: width ? centred(width, height) : undefined };
}

/**
 * Keeps pictures at 1x on dense screens, for a quarter of the memory. Suits large pictures with thick lines or none.
 */
export const coarse = ({ pictures = [], figures }: Partial<Art>): Partial<Art> => ({
  figures,
  pictures: pictures.map((each) => ({ ...each, coarse: true })),
});

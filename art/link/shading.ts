// How a flat path becomes a toy: an ink rim outside its edge and three flat tones inside,
// all made by shifting the same path. The light always comes from the top left.
import { mix } from '../core/colour';
import { emoji } from '../core/emoji';
import { brush, clipped, fill, place } from '../core/markup';
import { INK } from './palettes';

export const darkOf = (colour: string) => mix(mix(colour, '#5a1e78', 0.3), '#000000', 0.06);

export const lightOf = (colour: string) => mix(colour, '#fff6d8', 0.42);

/**
 * A square that reaches `reach` from 0,0 on every side. With a shape cut out of it, it paints that shape's dark tone.
 */
const around = (reach: number) => `M${-reach}${-reach}H${reach}V${reach}H${-reach}Z`;

type Shift = [x: number, y: number];

export interface Shading {
  /** Width of the ink rim; 0 for none. */
  rim?: number;
  /** The rim runs along this path instead: open at a joint. */
  rimPath?: string;
  rimCap?: 'round' | 'butt';
  /** How far the shape is moved to leave the dark tone; 0 for none. */
  shadow?: Shift | 0;
  dark?: string;
  /** How far it is moved to leave the light tone; 0 for none. */
  glint?: Shift | 0;
  light?: string;
  /** Further markup, cut off at the edge of the shape. */
  inside?: string;
  /** How far from 0,0 the shape reaches at most; small numbers draw much faster. */
  reach?: number;
}

export const SHADOW: Shift = [-5, -6];
export const GLINT: Shift = [2.5, 3.5];

export function shaded(d: string, colour: string, shading: Shading = {}): string {
  const { rim = 5, shadow = SHADOW, glint = GLINT, rimPath = d, rimCap = 'round', inside = '', reach = 1500 } = shading;
  const { light = lightOf(colour), dark = darkOf(colour) } = shading;
  const outline = `<path d="${rimPath}" fill="none" stroke="${INK}" stroke-width="${rim * 2}" stroke-linejoin="round" stroke-linecap="${rimCap}"/>`;
  const lit = glint ? fill(d, light) + place(fill(d, colour), ...glint) : fill(d, colour);
  const shade = shadow ? place(`<path d="${around(reach)}${d}" fill="${dark}" fill-rule="evenodd"/>`, ...shadow) : '';
  return (rim ? outline : '') + clipped(d, lit + shade + inside);
}

/** A flat shape with an ink rim, for small things that need no light. */
export const flat = (d: string, colour: string, rim = 4) =>
  `<path d="${d}" fill="${colour}" stroke="${INK}" stroke-width="${rim * 2}" stroke-linejoin="round" paint-order="stroke"/>`;

/** A line without filling. */
export const stroke = (d: string, width = 3, colour = INK) => brush(d, colour, width);

/** A picture of the icon set with an ink rim; x, y = middle. */
export const icon = (name: string, x: number, y: number, size: number, rim: number) =>
  emoji(name, x, y, size, rim, INK);

export const mirrored = (svg: string) => `<g transform="scale(-1 1)">${svg}</g>`;

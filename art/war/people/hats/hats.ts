import type { Drawing, Pen } from '../../ink/shapes';
import { FIRST_HATS } from './firstUniverse';
import { SECOND_HATS } from './secondUniverse';
import { THIRD_HATS } from './thirdUniverse';

/**
 * Hats are what tells the enemies apart. A hat is drawn on a head that faces +x: centre 0,0, skull 62 x 60, eyes
 * between y -14 and 8. `a` is its main and `b` its second colour.
 */
export type Hat = (m: Pen, a: string, b: string) => Drawing;

export const HATS = { ...FIRST_HATS, ...SECOND_HATS, ...THIRD_HATS };

/** The hats that hide the whole face. */
export const MASKS = ['bucket', 'gasmask', 'fox'];

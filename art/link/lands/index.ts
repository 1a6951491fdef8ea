import { autumn } from './autumn';
import { beach } from './beach';
import { blossoms } from './blossoms';
import { camp } from './camp';
import { desert } from './desert';
import { fair } from './fair';
import { meadow } from './meadow';
import { mushrooms } from './mushrooms';
import { space } from './space';
import { sweets } from './sweets';
import { volcano } from './volcano';
import { winter } from './winter';

/**
 * The backgrounds, in the order of the shop. The menu and the play screen show the same picture, whose ground begins
 * between y 820 and 900. What makes a land stands above that, where the figures and the stones of both screens leave it
 * in sight.
 */
export const LANDS = [
  meadow,
  blossoms,
  beach,
  autumn,
  winter,
  desert,
  mushrooms,
  fair,
  volcano,
  sweets,
  camp,
  space,
].map((draw) => draw());

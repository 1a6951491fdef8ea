// Tiles of the board, their pictures and the links between them.
import { place } from '../core/markup';
import { ball } from '../core/paths';
import { LINK, TILE } from './palettes';
import { blank } from './plates';
import { flat, icon, stroke } from './shading';

/**
 * Names of the pictures in the order of the kinds 1, 2, 3 ... They were chosen so that no two look alike,
 * by shape or by colour, also to colour-blind eyes.
 */
export const FACES_1 = [
  'lollipop',
  'crown',
  'cherries',
  'panda',
  'top-hat',
  'key',
  'blueberries',
  'penguin',
  'magnet',
  'snail',
  'alarm-clock',
  'wrapped-gift',
  'trophy',
  'crab',
  'candy',
  'tulip',
  'tropical-fish',
  'butterfly',
  'high-heeled-shoe',
  'eggplant',
  'hot-pepper',
  'ice-cream',
  'avocado',
  'rocket',
];

export const FACES_2 = [
  'bat',
  'parrot',
  'frog',
  'circus-tent',
  'kite',
  'telescope',
  'thread',
  'lady-beetle',
  'rooster',
  'rainbow',
  'balloon',
  'jellyfish',
  'basketball',
  'owl',
  'whale',
  'sauropod',
  'hatching-chick',
  'musical-note',
  'honeybee',
  'socks',
  'sailboat',
  'boomerang',
  'accordion',
  'robot',
  'fire',
  'lion',
  'bullseye',
  'sunglasses',
];

/** The width of a cell. The tile in it is 91 wide and starts at 3,3. */
export const CELL = 97.3;
/** The middle of a tile, from the corner of its cell. */
export const MIDDLE = 48.6;

/** The picture on a tile that lies round 0,0. */
export const tileFace = (name: string) => icon(name, 0, -5, 68, 2.6);

/** A tile with its corner at 0,0; without a name it is blank. */
export const tile = (name: string | null, look: keyof typeof TILE = 'plain') =>
  blank(TILE[look]) + (name ? place(tileFace(name), MIDDLE, MIDDLE) : '');

/** A tile round 0,0. */
export const centredTile = (...what: Parameters<typeof tile>) => place(tile(...what), -MIDDLE, -MIDDLE);

/** A link along a path. */
export function linkLine(d: string, look: keyof typeof LINK, width = 21): string {
  const [wide, narrow] = LINK[look];
  return stroke(d, width) + stroke(d, width - 8, wide) + stroke(d, width - 16, narrow);
}

export const linkCorner = (x: number, y: number, r = 11) => flat(ball(x, y, r), '#fff');

// What the player collects: cards, skills, heaps of diamonds, and the frames of the days that bring a card.
import type { Picture } from '../../core/content';
import { emoji } from '../../core/emoji';
import { fill } from '../../core/markup';
import { ball, poly, rect, star } from '../../core/paths';
import { gleam } from '../effects/sparks';
import { eraNamed } from '../eras/eras';
import { dark, INK, pale } from '../ink/light';
import { at, picture, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { group, solid, type Drawing } from '../ink/shapes';
import { hatOf, headOf } from '../people/body';
import { heroCostume } from '../people/heroOutfits';
import { ACCENTS, QUALITIES } from './colours';
import { inset } from './controls';
import { icon, ICONS } from './icons/icons';
import { medal, raised, sliced } from './surfaces';

/** By card id, in five groups by what they raise. */
const CARDS = [
  'dagger axe hammer bow-and-arrow bomb crossed-swords firecracker rocket', // weapon attack
  'shield brick castle anchor chains military-helmet', // weapon hit points
  'red-heart meat-on-bone poultry-leg sparkling-heart heart-on-fire', // hero's hit points
  'seedling green-apple cheese-wedge honey-pot battery', // energy
  'coin money-bag purse trophy crown dragon', // coins
].flatMap((names) => names.split(' '));

/**
 * One crescent at three sizes, with the largest last and furthest right. The sizes 0.6, 0.8 and 1
 * give heights of about 43, 58 and 72, so the row seems to grow as it flies.
 */
const crests = (): Drawing =>
  [
    [-26, 0.6],
    [-10, 0.8],
    [10, 1],
  ].map(([x, size]) => group(solid('M-10-36C32-26 32 26-10 36C10 18 10-18-10-36z', '#d8f6ff'), x, 0, 0, size));

/**
 * Four flat discs, listed from the narrow foot up to the wide top. Each is 20 high but only 16 or
 * 17 above the one before, so they overlap and the wider one covers the edge below it.
 */
const twister = (): Drawing =>
  [
    [4, 27, 11],
    [-3, 11, 19],
    [3, -6, 27],
    [0, -23, 35],
  ].map(([x, y, r]) => solid(ball(x, y, r, 10), '#e4fff6', 'lying'));

/**
 * The bean comes second so that it lies on the burst, small enough at 0.62 for the points to show
 * around it.
 */
const blownUp = (): Drawing => [
  solid(poly(star(0, 0, 42, 9, 0.62), 1), '#ffd84a', 'plain'),
  group(ICONS.bean(), 0, 3, 0, 0.62),
];

/**
 * Called only when the skill's picture is made, like the other entries of the table, so the
 * costume is not built on import.
 */
function secondHero(): Drawing {
  const hero = heroCostume(eraNamed('1_1'));
  // The hat follows the head so that it sits on top of it. The pair is moved down by 8, as the hat
  // adds height above the face.
  return group([headOf(hero, 'shout'), hatOf(hero)], 0, 8, 0, 0.92);
}

/** By skill id. Id 7 has no skill yet. */
const SKILLS: Record<number, [colour: string, draw: () => Drawing]> = {
  1: [ACCENTS.blue, ICONS.ice],
  2: ['#5a6ae8', crests],
  3: [ACCENTS.orange, ICONS.meteor],
  4: ['#2fb89a', twister],
  5: [ACCENTS.red, blownUp],
  6: [ACCENTS.gold, secondHero],
  8: [ACCENTS.violet, ICONS.craze],
};

/**
 * The order gives the picture's number, so the cart becomes store/4. The number is the icon's
 * scale; without the constant assertion, name and scale would both be typed as string or number.
 */
const HEAPS = [
  ['gem', 1.1],
  ['gems', 1.3],
  ['bag', 1.25],
  ['cart', 1.1],
] as const;

/**
 * The pane of 122 by 140 has a fixed size and suits only this frame of 150 by 204. Raised by 18,
 * it spans -88 to 52, which leaves 14 at the top and sides and 50 free at the bottom. The gleams
 * are painted last and must stay within the pane to lie on it.
 */
const dayFrame = (name: string, colour: string, gleams: Markup = []): Picture =>
  sliced(`sign/${name}`, 150, 204, [42, 42, 78], (width, height) => [
    raised(width, height, colour, { radius: 20, lip: 9 }),
    at(0, -18, inset(122, 140, pale(colour, 0.62), pale(colour, 0.8))),
    gleams,
  ]);

/** A card is three layers, so that the game can tint its plate without touching the ink or the glass. */
const cardLayers = (): Picture[] => [
  sliced('card/frame', 70, 70, [26, 26, 30], (w, h) => [
    fill(rect(-w / 2, -h / 2, w, h, 25), INK),
    fill(rect(6 - w / 2, 6 - h / 2, w - 12, h - 15, 19), '#fff'),
  ]),
  sliced('card/plate', 60, 64, [21, 21, 30], (w, h) => [
    fill(rect(-w / 2, -h / 2, w, h, 20), dark('#ffffff', 0.42)),
    fill(rect(-w / 2, -h / 2, w, h - 9, 20), '#fff'),
  ]),
  sliced('card/window', 142, 128, [16, 16], (w, h) => [
    fill(rect(-w / 2, -h / 2, w, h, 14), '#fff', 0.62),
    fill(
      `M${-w / 2} ${14 - h / 2}a14 14 0 0 1 14-14H${w / 2 - 14}a14 14 0 0 1 14 14V-6Q0 18 ${-w / 2}-6z`,
      '#fff',
      0.5,
    ),
  ]),
];

/** A single draw and the detail popups show these pictures enlarged. */
const enlarged = (small: Picture): Picture => ({ ...small, density: 1.5, coarse: true });

/**
 * Names are built from positions and keys, so they are what ties a picture to its id. Cards count
 * from 1 through all the groups: the shield follows eight weapons and becomes icon/9, so inserting
 * a name shifts every later card. Skills use their own key, which lets id 7 stay empty. Qualities
 * also count from 1, hence the index minus one. Only the card layers, card icons and skill icons
 * pass through enlarged; the level medal, heaps and day frames keep their normal density.
 */
export const collectionPictures = (): Picture[] => [
  ...cardLayers().map(enlarged),
  ...CARDS.map((name, i) => picture(`icon/${i + 1}`, emoji(name, 0, 0, 110, 6, INK), 128)).map(enlarged),
  ...Object.entries(SKILLS)
    .map(([id, [colour, draw]]) =>
      picture(
        `icon/skiilIcon_${id}`,
        at(0, 0, [medal(colour), at(0, -2, inked(draw(), 5, 2.5), { scale: 0.8 })], { scale: 1.08 }),
        112,
      ),
    )
    .map(enlarged),
  picture('card/level', at(0, 0, medal(ACCENTS.gold), { scale: 1.08 }), 112),
  ...HEAPS.map(([name, scale], i) =>
    picture(`store/${i + 1}`, icon(name, 0, name === 'cart' ? 7 : 0, scale), 140, 120),
  ),
  dayFrame('plain', ACCENTS.blue),
  ...[3, 4].map((quality) =>
    dayFrame(`quality${quality}`, QUALITIES[quality - 1], [gleam(-46, -70, 9), gleam(46, 36, 8)]),
  ),
];

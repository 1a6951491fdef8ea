// Icons, arrows and the other small things that lie on controls.
import type { Picture } from '../../core/content';
import { fill, times } from '../../core/markup';
import { ball, points, polar, poly, rect, star } from '../../core/paths';
import { beams, gleam } from '../effects/sparks';
import { INK } from '../ink/light';
import { at, picture, rimmed, shadow } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid, stroke } from '../ink/shapes';
import { ACCENTS } from './colours';
import { hand } from './icons/controls';
import { icon, ICONS } from './icons/icons';

/** These icons appear only inside other pictures. */
const PARTS_ONLY = ['open', 'cart', 'bag', 'question'];

/**
 * Degrees, counted clockwise on the screen, because y grows downwards. 0 is the arrow as its
 * outline is written.
 */
const ARROWS = { right: 0, down: 90, left: 180, up: 270 };

/** The points are turned, not the picture, so that the light stays at the upper left. */
function arrow(turn: number): string {
  // The cosine and sine of the turn, taken as the x and y of a point at distance 1.
  const [cos, sin] = polar(1, turn);
  // This arrow points right, with its tip at 36,0. The third number is the rounding of the corner.
  const outline = points('36,0,6 -8,38,6 -8,18,3 -32,18,6 -32,-18,6 -8,-18,3 -8,-38,6');
  // A plain rotation about 0,0. For `down`, 90 degrees take the tip from 36,0 to 0,36. The
  // rounding passes through unchanged, since turning doesn't affect it.
  return inked(solid(poly(outline.map(([x, y, r]) => [x * cos - y * sin, x * sin + y * cos, r])), ACCENTS.gold), 5.5);
}

/**
 * Names come from keys and positions. Icons in `PARTS_ONLY` get no `ui/icon_` picture, though
 * `open` still appears in `ui/box_taken`. The currencies are numbered by their place in the list:
 * coin 1, gem 2, silver 3, so reordering it swaps pictures. Calls to `icon` divide the rim by the
 * scale before shrinking, so at 0.76 a rim of about 5.9 comes out as 4.5 again. The three box
 * pictures share the size 150, so they can replace one another in place.
 */
export const markPictures = (): Picture[] => [
  // The outline suits the sizes at which icons are mostly shown: half to full size.
  ...Object.entries(ICONS)
    .filter(([name]) => !PARTS_ONLY.includes(name))
    .map(([name, draw]) => picture(`ui/icon_${name}`, inked(draw(), 5.6, 2.7), 100)),
  ...Object.entries(ARROWS).map(([name, turn]) => picture(`ui/arrow_${name}`, arrow(turn), 90)),
  ...(['coin', 'gem', 'silver'] as const).map((name, i) => picture(`currency/${i + 1}`, icon(name, 0, 0, 0.76), 64)),
  picture('ui/dot', [rimmed(ball(0, 0, 10.5), '#ff3b3b'), fill(ball(-3.2, -3.8, 3.3), '#fff', 0.85)], 30),
  picture(
    'ui/grip',
    times(3, (i) => fill(rect(-27, i * 17 - 21, 54, 8, 4), '#fff', 0.75)),
    54,
    42,
  ),
  picture(
    'ui/done',
    [
      fill(ball(0, 2, 39), INK),
      fill(ball(0, -2, 32), ACCENTS.green),
      inked(stroke('M-14-1L-4 10L15-14', '#fff', 10, { rim: true }), 4),
    ],
    80,
    84,
  ),
  picture('ui/box_closed', icon('chest', 0, 4, 0.82), 150),
  picture(
    'ui/box_ready',
    [
      fill(poly(star(0, 0, 72, 8, 0.43), 1), '#ffd84a'),
      icon('chest', 0, 0, 0.98),
      gleam(-32, -30, 14),
      gleam(36, 18, 10),
    ],
    150,
  ),
  picture('ui/box_taken', [icon('open', 0, 4, 0.8), icon('tick', 20, 16, 0.62)], 150),
  picture('ui/finger', at(1, 0, inked(hand(-1), 3.6, 1.8), { scale: 1.5 }), 120, 140),
  picture('ui/beams', beams(254, '#fff', 14, 0.9), 512),
  picture('ui/gleam', gleam(0, 0, 24), 48),
  picture('ui/disc', fill(ball(0, 0, 63), '#fff'), 128),
  picture('ui/confetti', rimmed(rect(-7, -4, 14, 8, 2), '#fff', 2), 20, 14),
  picture('ui/shadow', shadow(0, 0, 99, 19), 200, 40),
];

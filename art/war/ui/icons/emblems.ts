/*
 * Draws a second table of icons, in the same form as the one for buttons: functions that return
 * shapes round 0,0, listed from back to front. Parts that repeat or stand at an angle are drawn
 * upright first and then placed by `group`, which moves and turns them. The ink outline isn't part
 * of the shapes but comes from `inked` in the code that calls them. When the tables are merged,
 * this one is spread last, so a key that is also in another table would replace that icon.
 */
import { ball, blob, limb, line, poly, rect, star } from '../../../core/paths';
import { INK } from '../../ink/light';
import { flat, group, solid, spots, stroke } from '../../ink/shapes';

/** Tabs, entries, skills and the marks of the journey. */
export const EMBLEM_ICONS = {
  // An arm reaches from -33 to 33 and has a barb at both ends, so three turns of 60 degrees give
  // six points. The white ball hides the crossing.
  ice: () => [
    ...[0, 60, 120].map((a) =>
      group(
        [
          solid(limb(0, -33, 0, 33, 9), '#d8f6ff', 'standing'),
          solid(poly('-12,-30 0,-20 12,-30 12,-22 0,-11 -12,-22', 1), '#d8f6ff', 'plain'),
          solid(poly('-12,30 0,20 12,30 12,22 0,11 -12,22', 1), '#d8f6ff', 'plain'),
        ],
        0,
        0,
        a,
      ),
    ),
    solid(ball(0, 0, 9), '#fff', 'plain'),
  ],
  // The pale flame lies inside the orange one, and the stone covers the lower left of both.
  meteor: () => [
    solid(
      poly('36,-40 26,-16,4 40,-10 16,10,5 -2,30,10 -26,26,12 -32,4,12 -14,-10,8 6,-30,2 8,-18,3', 1),
      '#ff8f2a',
      'plain',
    ),
    flat(poly('26,-28 18,-8,3 24,-4 2,22,8 -16,-6,6 6,-14,3', 1), '#ffe066'),
    solid(ball(-11, 10, 17), '#7a6a90', 'ball'),
    spots('-16,6,4 -5,14,5', '#5a4a70'),
  ],
  // The order counts at the end: the short limb is painted after the three ink lines and covers
  // the lower ends of the first two.
  craze: () => [
    solid(
      poly('-28,30,6 -34,0,6 -24,-12 -22,-34,1 -8,-20 4,-42,1 14,-20 28,-32,1 26,-8 34,6,6 26,30,8', 3),
      '#ff5648',
      'plain',
    ),
    flat(poly('-18,26 -22,4 -10,-6,2 2,-22,1 12,-4,2 22,-8,1 20,26', 5), '#ffc22e'),
    solid(rect(-17, 0, 34, 24, 8), '#ffd9b0'),
    stroke(line('-6,2 -6,11') + line('3,2 3,11') + line('11,2 11,11'), INK, 3),
    solid(limb(-14, 14, 4, 15, 9), '#ffd9b0', 'plain'),
  ],
  // One upright sword, turned by 45 degrees either way about 0,0. The one turned by -45 is painted
  // last and lies on top. Guard and grip overlap by a unit, so no gap shows between them.
  sword: () =>
    [45, -45].map((turn) =>
      group(
        [
          solid(poly('-6,16 -6,-34 0,-46 6,-34 6,16', 1), '#e6eef8', 'standing'),
          solid(rect(-15, 14, 30, 8, 3), '#ffc22e'),
          solid(rect(-4, 21, 8, 16, 3), '#b9753a'),
        ],
        0,
        0,
        turn,
      ),
    ),
  // The bars must stay inside the dark arch, which is 40 wide with its top at y -22. At x 8 the
  // arch still reaches up to about -20, and the bars begin at -14.
  gate: () => [
    solid(poly('-34,32 -34,-8 -18,-32,10 18,-32,10 34,-8 34,32', 3), '#9a93b4'),
    solid('M-20 32V-2a20 20 0 0 1 40 0V32z', '#3a2358', 'plain'),
    stroke(line('-8,-14 -8,30') + line('8,-14 8,30') + line('-18,8 18,8'), '#8d86aa', 5),
  ],
  // The violet card is painted first and leans left, and the cream one overlaps it and leans
  // right. The star is inside the second group, so it tilts with its card.
  cards: () => [
    group([solid(rect(-19, -29, 38, 54, 6), '#9a6cf0')], -10, 2, -14),
    group(
      [
        solid(rect(-20, -30, 40, 58, 6), '#fff3d8'),
        solid(poly(star(0, -1, 14, 5, 0.48), 1), '#ff8f2a', 'plain', { bare: true }),
      ],
      10,
      2,
      10,
    ),
  ],
  // The awning is painted after the wall and hides its upper edge. Door and window start at y 8
  // and 6, just below the scallops.
  shop: () => [
    solid(rect(-28, -4, 56, 36, 4), '#fff3d8'),
    solid(rect(-6, 8, 18, 24, 2), '#b9753a'),
    flat(rect(-22, 6, 11, 11, 2), '#6cc6ff'),
    solid(poly('-28,-32 28,-32 37,-8 30,4,7 18,-2,1 9,5,7 0,-2,1 -9,5,7 -18,-2,1 -30,4,7 -37,-8', 3), '#ff5648'),
    flat(poly('-10,-30 10,-30 11,-6 0,0,3 -11,-6', 0), '#fff3d8'),
  ],
  cal: () => [
    solid(rect(-29, -24, 58, 54, 8), '#fff3d8'),
    solid(rect(-29, -26, 58, 20, 8), '#ff5648'),
    solid(rect(-18, -34, 8, 16, 4), '#c9c2da'),
    solid(rect(10, -34, 8, 16, 4), '#c9c2da'),
    stroke(line('-13,10 -3,20 15,0'), '#63cf3f', 9),
  ],
  phone: () => [
    solid(rect(-21, -34, 42, 68, 9), '#6a5490'),
    solid(rect(-15, -25, 30, 46, 3), '#8fdcff', 'panel'),
    stroke(line('0,-14 0,10') + line('-12,-2 12,-2'), '#fff', 7),
    flat(ball(0, 27.5, 2.6), '#fff'),
  ],
  // Both strokes of the plus have their middle at -17,-4. Move them together.
  pad: () => [
    solid(poly('-24,-20,10 24,-20,10 38,20,9 24,26,8 12,10 -12,10 -24,26,8 -38,20,9'), '#9a6cf0'),
    stroke(line('-17,-12 -17,4') + line('-25,-4 -9,-4'), '#fff', 6),
    flat(ball(13, -9, 4.6), '#ffc22e'),
    flat(ball(21, 0, 4.6), '#63cf3f'),
  ],
  // i % 2 picks the column and i < 2 the row: red and gold on top, blue and green below. The
  // squares leave a gap of 6, from -3 to 3.
  grid: () =>
    ['#ff5648', '#ffc22e', '#43a5f5', '#63cf3f'].map((colour, i) =>
      solid(rect(i % 2 ? 3 : -33, i < 2 ? -33 : 3, 30, 30, 8), colour),
    ),
  // The jaw starts at y 4, above the lower edge of the head at 10, so the two overlap.
  skull: () => [
    solid(blob('-27,-6 -20,-28 0,-34 20,-28 27,-6 16,10 -16,10'), '#a4d64e', 'ball'),
    solid(rect(-14, 4, 28, 18, 5), '#a4d64e'),
    spots('-10,-8,7.5,9 10,-8,7.5,9', INK),
    stroke(line('-5,12 -5,21') + line('5,12 5,21'), INK, 3),
  ],
  // The outline climbs to three merlons: the outer two reach y -24, the middle one -30.
  fort: () => [
    solid(
      poly('-34,30 -34,-24 -20,-24 -20,-14,1 -7,-14,1 -7,-30 7,-30 7,-14,1 20,-14,1 20,-24 34,-24 34,30', 2),
      '#9a6cf0',
    ),
    solid('M-10 30V12a10 10 0 0 1 20 0V30z', '#34204f', 'plain'),
  ],
  // The wheels come last and cover the lower edge of the body. They reach down to y 30.
  wagon: () => [
    solid(poly('-28,-28 -28,12,4 22,12,4 22,-28 12,-20 2,-28 -8,-20 -18,-28', 2), '#ff9f3a'),
    solid(rect(18, -8, 20, 10, 3), '#43a5f5', 'lying'),
    solid(ball(-14, 18, 12), '#8d8aa0', 'ball'),
    solid(ball(12, 18, 12), '#8d8aa0', 'ball'),
  ],
};

// Buttons, panels and bars. Their words are live text.
import type { Picture } from '../../core/content';
import { brush, clipped, fill, times } from '../../core/markup';
import { poly, rect } from '../../core/paths';
import { dark, INK } from '../ink/light';
import { at, picture, rimmed, type Markup } from '../ink/markup';
import { ACCENTS, QUALITIES, SLOT_COLOURS, SURFACES } from './colours';
import { liquid, raised, sliced, slicedGroove, slicedLiquid, slicedPlate, sunk } from './surfaces';

/**
 * Two swallow tails are painted first, then the glossy band over them, so the band hides their
 * inner ends. At width 300 the band is 206 wide and ends at x 103, while a tail runs from 81 to
 * 143, which leaves 22 units tucked underneath.
 */
function ribbon(width: number, colour: string): Markup {
  // Stops 7 units short of the box, which leaves room for the tail's ink rim.
  const end = width / 2 - 7;
  // `side` is -1 or 1 and mirrors x, so one outline serves both ends. The third corner, pulled in
  // by 22, cuts the notch.
  const tail = (side: number) =>
    poly(
      [
        [side * (end - 62), -22],
        [side * end, -22],
        [side * (end - 22), 9],
        [side * end, 40],
        [side * (end - 62), 40],
      ],
      1,
    );
  return [
    [-1, 1].map((side) => rimmed(tail(side), dark(colour, 0.4), 5)),
    at(0, -3.5, raised(width - 94, 85, colour, { radius: 16, lip: 9, glossy: true })),
  ];
}

/**
 * One accent gives five pictures. The buttons stretch both ways, the square has a fixed size, and
 * the ribbon stretches sideways alone, because its single border number leaves top and bottom at
 * 0. That 80 must cover the tail, the band's round corner and its small highlight, which ends
 * about 72 units from the picture's edge.
 */
const inColour = ([name, colour]: [string, string]): Picture[] => [
  slicedPlate(`ui/button_${name}`, 130, 91, colour, { radius: 24, lip: 9, glossy: true }),
  slicedPlate(`ui/button_big_${name}`, 150, 125, colour, { radius: 34, lip: 12, glossy: true }),
  slicedPlate(`ui/button_small_${name}`, 100, 61, colour, { radius: 14, lip: 6, glossy: true }),
  picture(`ui/square_${name}`, raised(94, 93, colour, { radius: 23, lip: 10, glossy: true }), 94, 93),
  sliced(`ui/ribbon_${name}`, 300, 92, [80], (width) => ribbon(width, colour)),
];

/**
 * The keys become the ends of picture names, and the numbered ones count from 1. The order of the
 * colour arrays therefore matters: the first quality is always `ui/plate_quality1`.
 */
const PLATES = {
  ...Object.fromEntries(SLOT_COLOURS.map((colour, i) => [`slot${i + 1}`, colour])),
  ...Object.fromEntries(QUALITIES.map((colour, i) => [`quality${i + 1}`, colour])),
  off: '#8f88a4',
  pink: '#c0487a',
  blue: '#3f6ac0',
};

/**
 * The keys name the `ui/fill_` pictures. The thin, tiny and health fillings read their colours
 * from here too, so a key they use can't be dropped.
 */
const FILLS = { green: ACCENTS.green, gold: ACCENTS.gold, red: ACCENTS.red, mint: '#46d27c', white: '#ffffff' };
const GROOVE = '#4b3566';

/** The glossy window behind a weapon or a card. */
export function inset(w: number, h: number, colour: string, shine: string): Markup {
  // The same outline is painted as the ground and used as the clip for the shine, so the two have
  // to stay one shape.
  const pane = rect(-w / 2, -h / 2, w, h, 18);
  // The shine starts at -h, well above the pane, and the clip cuts it to the rounded top. Its
  // lower edge is a curve from y -5 at the sides to y 6 in the middle.
  return [fill(pane, colour), clipped(pane, fill(`M${-w / 2} ${-h}H${w / 2}V-5Q0 17 ${-w / 2}-5z`, shine))];
}

/**
 * The knob is 74 wide and sits 42 off centre, so its outer side ends at 79, exactly the end of the
 * 158 wide track. The tick or the cross lies in the half that the knob leaves free.
 */
const toggle = (on: boolean): Markup => [
  sunk(158, 68, on ? dark(ACCENTS.green, 0.18) : SURFACES.sunk),
  on ? brush('M-45 0l12 12l22-24', '#fff', 9) : brush('M25-10l20 20m0-20l-20 20', '#b9aecb', 9),
  at(on ? 42 : -42, -1, raised(74, 75, on ? '#ffffff' : ACCENTS.grey, { radius: 31, lip: 7 })),
];

/** The top edge of the tab bar and of the battle's tray: ink, a light line, then the page's plum colour. */
const ledge = (w: number, h: number, radius: number) =>
  [INK, SURFACES.edge, SURFACES.page].map((colour, i) =>
    fill(rect(-w / 2, -h / 2 + i * 6.5, w, 2 * h, radius), colour),
  );

/**
 * The tile repeats without a seam because a stripe moves 160 sideways over the height of 200,
 * which is two steps of 80 and also the tile's width. Keep these numbers in step when changing
 * one. Stripes start as far left as -240 so that the upper left corner is covered as well.
 */
const stripes = (): Picture => ({
  ...picture(
    'ui/stripes',
    [
      fill(rect(-80, -100, 160, 200), SURFACES.page),
      times(5, (i) => fill(`M${i * 80 - 240} 100l160-200h38l-160 200z`, '#583688')),
    ],
    160,
    200,
  ),
  tiled: 'xy',
});

/**
 * Grooves and fillings are sized in pairs: the filling is as high as the groove less its rim on
 * both sides. The bar has 34 - 2 * 4 = 26, the thin one 25 - 8 = 17 and the tiny one 14 - 2 * 3 =
 * 8. Change the two together.
 */
export const controlPictures = (): Picture[] => [
  ...Object.entries(ACCENTS).flatMap(inColour),
  ...Object.entries(PLATES).map(([name, colour]) =>
    slicedPlate(`ui/plate_${name}`, 90, 100, colour, { radius: 24, lip: 10 }),
  ),
  slicedPlate('ui/panel', 90, 100, SURFACES.panel, { radius: 22, lip: 7 }),
  slicedPlate('ui/panel_popup', 100, 110, SURFACES.panel, { radius: 34, lip: 8 }),
  slicedPlate('ui/panel_plum', 90, 100, SURFACES.page, { radius: 22, lip: 5 }),
  slicedPlate('ui/cream', 60, 60, SURFACES.cream, { radius: 16, lip: 5 }),
  slicedPlate('ui/toast', 100, 84, SURFACES.cream, { radius: 26, lip: 0 }),
  slicedPlate('ui/bubble', 120, 100, SURFACES.cream, { radius: 26, lip: 0 }),
  picture(
    'ui/bubble_tail',
    [fill('M-22-17H22V-8L3 16H-3L-22-8z', INK), fill('M-20-17H20L0 8z', SURFACES.cream)],
    44,
    34,
  ),
  sliced('ui/inset', 212, 90, [18, 18], (w, h) => inset(w, h, '#ffe9b8', '#fffaed')),
  sliced('ui/inset_off', 212, 90, [18, 18], (w, h) => inset(w, h, '#b9b3c9', '#cac4d7')),
  sliced('ui/sunk', 70, 70, [28, 28], (w, h) => sunk(w, h, SURFACES.sunk, 22)),
  sliced('ui/glow', 110, 110, [42, 42], (w, h) => [
    fill(rect(-w / 2, -h / 2, w, h, 42), '#ffe84a', 0.3),
    fill(rect(6 - w / 2, 6 - h / 2, w - 12, h - 12, 36), '#fff6a8'),
  ]),
  sliced('ui/ring', 84, 84, [34, 34], (w, h) => [
    brush(rect(4 - w / 2, 4 - h / 2, w - 8, h - 8, 26), '#ffe84a', 8, 0.45),
    brush(rect(9.5 - w / 2, 9.5 - h / 2, w - 19, h - 19, 20), '#fff2a0', 7),
  ]),
  slicedGroove('ui/pill', 80, 42, SURFACES.page),
  slicedGroove('ui/bar', 80, 34, GROOVE),
  slicedGroove('ui/bar_thin', 60, 25, GROOVE),
  slicedGroove('ui/bar_tiny', 30, 14, GROOVE, 3),
  ...Object.entries(FILLS).map(([name, colour]) => slicedLiquid(`ui/fill_${name}`, 72, 26, colour)),
  ...(['red', 'green', 'gold', 'white'] as const).map((name) =>
    slicedLiquid(`ui/fill_thin_${name}`, 52, 17, FILLS[name]),
  ),
  slicedLiquid('ui/fill_tiny_green', 24, 8, FILLS.green),
  // All of one size, so that ground and filling can share a node.
  picture('ui/hp', sunk(52, 14, GROOVE, 14, 3), 52, 14),
  picture('ui/hp_red', liquid(46, 8, FILLS.red), 52, 14),
  picture('ui/hp_green', liquid(46, 8, FILLS.green), 52, 14),
  ...(['red', 'gold', 'blue'] as const).map((name) =>
    slicedPlate(`ui/tag_${name}`, 56, 42, ACCENTS[name], { radius: 10, lip: 4 }),
  ),
  slicedPlate('ui/stamp', 60, 46, ACCENTS.red, { radius: 10, lip: 4 }, 2),
  sliced('ui/tab_bar', 32, 118, [4, 16, 4], (w, h) => ledge(w, h, 0)),
  sliced('ui/tray', 80, 60, [24, 40, 4], (w, h) => ledge(w, h, 22)),
  picture(
    'ui/tab_chosen',
    [
      at(0, 25, raised(174, 200, ACCENTS.gold, { radius: 26, lip: 0 })),
      fill('M-74-44a18 18 0 0 1 18-18H56a18 18 0 0 1 18 18V-16Q0 10-74-16z', '#ffe07a'),
    ],
    174,
    150,
  ),
  picture('ui/tab_line', fill(rect(-2, -38, 4, 76, 2), '#3a2160'), 4, 76),
  stripes(),
  picture('ui/toggle_on', toggle(true), 162, 80),
  picture('ui/toggle_off', toggle(false), 162, 80),
];

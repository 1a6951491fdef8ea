// Small signs: the white symbols on buttons, the pointing hand, sparks and stars.
import { place, times } from '../core/markup';
import { ball, nums, pebble, polar, rect } from '../core/paths';
import { GOLD, INK } from './palettes';
import { flat, stroke } from './shading';

/** White symbols with an ink rim, about 60 wide, 0,0 = middle. lines = strokes, areas = filled parts. */
const symbol = (lines: string, width: number, areas = '') =>
  (lines ? stroke(lines, width + 9) : '') +
  (areas ? `<path d="${areas}" fill="${INK}" stroke="${INK}" stroke-width="9" stroke-linejoin="round"/>` : '') +
  (lines ? stroke(lines, width, '#fff') : '') +
  (areas ? `<path d="${areas}" fill="#fff" fill-rule="evenodd"/>` : '');

const at = (radius: number, degrees: number) => nums(...polar(radius, degrees));

const gearPath =
  times(
    8,
    (i) =>
      `${i ? 'L' : 'M'}${at(20, i * 45 - 17.2)}L${at(28, i * 45 - 11.5)}L${at(28, i * 45 + 11.5)}L${at(20, i * 45 + 17.2)}`,
  ) + 'Z';

const flakePath = times(
  6,
  (i) => `M0 0L${at(28, i * 60)}M${at(15, i * 60)}L${at(25, i * 60 + 24)}M${at(15, i * 60)}L${at(25, i * 60 - 24)}`,
);

export const SYMBOLS = {
  shuffle: symbol(
    'M-27 -13H-16C-2 -13 2 13 15 13H18M-27 13H-16C-11 13 -8 10 -5 6M4 -6C7 -10 10 -13 15 -13H18',
    8.5,
    'M17 -25L32 -13L17 -1ZM17 1L32 13L17 25Z',
  ),
  undo: symbol('M-14 -11H8A15.5 15.5 0 0 1 8 20H-12', 9.5, 'M-11 -27L-31 -11L-11 5Z'),
  gear: `<path d="${gearPath}${ball(0, 0, 9)}" fill="#fff" fill-rule="evenodd" stroke="${INK}" stroke-width="9" stroke-linejoin="round" paint-order="stroke"/>`,
  flake: symbol(flakePath, 6),
  pause: symbol('', 0, rect(-19, -22, 13, 44, 5) + rect(6, -22, 13, 44, 5)),
  bulb:
    flat('M-11 14C-12 6 -21 2 -21 -10A21 21 0 0 1 21 -10C21 2 12 6 11 14Z', '#ffe14d', 4.5) +
    stroke('M-14 -12a14 14 0 0 1 10 -12', 5, '#fff') +
    '<path d="M-6 13V2L0 -4L6 2V13" fill="none" stroke="#e0801a" stroke-width="3.6" stroke-linejoin="round"/>' +
    flat(rect(-11, 15, 22, 13, 5), '#e9edfb', 4.5) +
    '<path d="M-11 21.5H11" stroke="#98a0cf" stroke-width="3"/>',
  close: symbol('M-15 -15L15 15M15 -15L-15 15', 11),
  home: symbol('', 0, 'M0 -26L28 -2Q30 2 25 3H20V19Q20 23 16 23H6V9H-6V23H-16Q-20 23 -20 19V3H-25Q-30 2 -28 -2Z'),
  music: symbol('M-9 15V-17L18 -23V9', 7, 'M-16 8a9 8 0 1 0 7 15a9 8 0 0 0 2 -8ZM11 2a9 8 0 1 0 7 15a9 8 0 0 0 2 -8Z'),
  sound: symbol('M11 -11Q18 0 11 11M20 -20Q33 0 20 20', 7, 'M-27 -9H-16L-2 -21V21L-16 9H-27Z'),
  vibrate: symbol('M-24 -12V12M24 -12V12M-33 -6V6M33 -6V6', 6, rect(-14, -25, 28, 50, 7) + rect(-8, -18, 16, 30, 3)),
  share: symbol('M-14 2L12 -14M-14 2L12 17', 7, ball(-15, 2, 9) + ball(15, -16, 9) + ball(15, 18, 9)),
  arrow: symbol('M-14 0H26', 13, 'M-8 -22L-32 0L-8 22Z'),
  back: symbol('M9 -18L-9 0L9 18', 12),
  lock: symbol('M-11 -4V-12a11 11 0 0 1 22 0V-4', 7, rect(-20, -5, 40, 30, 8) + rect(-3.5, 4, 7, 12, 3.5)),
  check: symbol('M-18 1L-5 14L19 -13', 12),
  plus: symbol('M0 -16V16M-16 0H16', 12),
};

/** The gloved hand that shows where to tap; 0,0 = its finger tip. */
export const hand = place(
  flat(
    'M-13 -6C-13 -24 13 -24 13 -6V52C18 46 32 46 36 56C44 50 56 54 58 64C68 60 80 66 80 80V112C80 138 62 154 36 154H16C-2 154 -12 146 -22 130L-46 92C-56 76 -36 62 -24 74L-13 86Z',
    '#fffaf0',
    6,
  ) +
    `<path d="M80 96V112C80 138 62 154 36 154H16C-2 154 -12 146 -22 130L-30 117C-12 136 8 142 34 140C60 138 76 122 80 96Z" fill="#ead9c6"/>` +
    `<path d="M13 52V84M36 58V86M58 66V90" fill="none" stroke="${INK}" stroke-width="6" stroke-linecap="round"/>` +
    flat('M-10 148L66 146Q72 146 72 152V172Q72 178 66 178L-8 180Q-14 180 -14 174V154Q-14 148 -10 148Z', GOLD.base, 6) +
    `<path d="M-8 156L66 154" stroke="${GOLD.light}" stroke-width="6" stroke-linecap="round"/>`,
  0,
  12,
  1,
  -6,
);

export const spark = (x: number, y: number, r: number, colour = '#fff') =>
  `<path d="M${x} ${y - r}Q${x + r * 0.14} ${y - r * 0.14} ${x + r} ${y}Q${x + r * 0.14} ${y + r * 0.14} ${x} ${y + r}Q${x - r * 0.14} ${y + r * 0.14} ${x - r} ${y}Q${x - r * 0.14} ${y - r * 0.14} ${x} ${y - r}Z" fill="${colour}"/>`;

export const star = (x: number, y: number, r: number, turn = 0, colour = '#ffd94d', rim = 4) =>
  flat(
    pebble(
      Array.from({ length: 10 }, (_, i) => {
        const angle = ((i * 36 - 90 + turn) * Math.PI) / 180;
        const reach = i % 2 ? r * 0.5 : r;
        return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach];
      }),
      0.16,
    ),
    colour,
    rim,
  );

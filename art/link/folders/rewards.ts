// Rewards and medals. They load when a screen that shows them is opened.
import { flock } from '../../core/choreography';
import type { Art } from '../../core/content';
import { phase, wave } from '../../core/keys';
import { fill, place, times } from '../../core/markup';
import { ball, line, polar, rect } from '../../core/paths';
import { button } from '../controls';
import { BUTTON, GOLD } from '../palettes';
import { picture } from '../picture';
import { icon, shaded } from '../shading';
import { PROPS } from './ui';

const RED = BUTTON.red[0];
const ribbon = (width: number) => fill(rect(-width / 2, -200, width, 400), GOLD.base);

const bow = [-1, 1]
  .map((side) => shaded(`M0 -24C${side * 30} -84 ${side * 84} -56 ${side * 54} -26Z`, GOLD.base))
  .join('');
const lid =
  bow + shaded(rect(-92, -24, 184, 48, 12), RED, { inside: ribbon(40) }) + shaded(ball(0, -30, 14), GOLD.base);
const shine =
  '<radialGradient id="shine" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="170">' +
  `<stop offset=".3" stop-color="#fff0a6"/><stop offset="1" stop-color="${GOLD.base}" stop-opacity="0"/></radialGradient>` +
  times(10, (i) => fill(line([0, 0], polar(172, i * 36), polar(172, i * 36 + 20)), 'url(#shine)'));

/** The three pieces of the gift, `open` from 0 to 1. */
const gift = (open: number, spin: number) => [
  { scale: open, turn: spin },
  {},
  { x: 70 * open, y: -96 * open, turn: 28 * open },
];

export const rewards: Art = {
  pictures: [
    picture('rewards/coin', 64, 64, icon('coin', 0, 0, 56, 3)),
    picture('rewards/prize_coin', 160, 160, icon('coin', 0, 0, 146, 6)),
    ...Object.entries(PROPS).map(([name, [colour, symbol]]) =>
      picture(
        `rewards/prize_${name}`,
        160,
        160,
        button(-66, -68, 132, 134, colour, { corner: 42, rim: 5.5 }) + place(symbol, 0, -6, 1.5),
        { density: 1.5 },
      ),
    ),
    ...['1st', '2nd', '3rd'].map((rank, i) =>
      picture(`rewards/medal${i + 1}`, 84, 84, icon(`${rank}-place-medal`, 0, 0, 76, 3)),
    ),
    { name: 'rewards/gift_shine', svg: shine },
    {
      name: 'rewards/gift_box',
      svg: shaded(rect(-78, -120, 156, 120, 12), RED, { shadow: [-10, -8], inside: ribbon(36) }),
      density: 1.5,
    },
    { name: 'rewards/gift_lid', svg: lid, density: 1.5 },
  ],
  figures: [
    flock(
      'rewards/gift',
      [
        { picture: 'rewards/gift_shine', y: -50 },
        { picture: 'rewards/gift_box', y: 80 },
        { picture: 'rewards/gift_lid', y: -46 },
      ],
      {
        close: {
          seconds: 1.4,
          move: (t, _, i) => ({ ...gift(0, 0)[i], turn: 2 * i * wave(t, 6) * Math.sin(Math.PI * phase(t, 0, 0.5)) }),
        },
        open: { seconds: 0.5, move: (t, _, i) => gift(phase(t, 0, 1, 'back'), 0)[i] },
        stand01: { seconds: 2, rate: 10, move: (t, _, i) => gift(1 + 0.04 * wave(t), 36 * t)[i] },
      },
    ),
  ],
};

// The puller mode: pins steer what falls from the cup. A belt throws the balls into a lift, which takes them up to the hero.
import type { Board, Mover, Piece, SlidingRow } from './Board';
import { block, casing, gate, pegs, pin, plank, prize, wall, walls, zone } from './pieces';

const CABINET = [
  casing('100,398 748,398', 30),
  casing('748,400 748,1276', 40),
  casing('748,1282 110,1316', 40),
  casing('110,1316 62,1304 26,1276 6,1236 0,1190 0,100 100,100', 40),
  casing('92,100 92,1200 130,1228', 16),
  zone('containBottom2', 430, 1272, 600, 14, -3),
  // The belt kicks a ball only on first contact: these sensors kick again any ball that has slowed down since.
  ...[150, 300, 450, 600].map((x) => zone('containBottom2', x, 1288 - x / 19, 8, 30)),
  zone('containBottom1', 52, 1250, 76, 100),
  zone('getBulletSensor', 52, 205, 64, 8),
];

const board = (level: number, x: number, pieces: (Piece | Piece[])[], more?: Partial<Board>): Board => ({
  mode: 'puller',
  level,
  spout: [x, 492],
  ticks: 100,
  tickSeconds: 0.5,
  pieces: [...CABINET, ...pieces.flat()],
  ...more,
});

const WHEEL: Mover = { name: 'windMill', hub: [450, 850] };
export const UPPER_ROW: SlidingRow = { name: 'moveSensorNode1', by: 300, seconds: 4 };
export const LOWER_ROW: SlidingRow = { name: 'moveSensorNode2', by: 370, seconds: 5.5 };

export const PULLER_BOARDS: readonly Board[] = [
  // One pin blocks the shaft with the best gates; the other holds a stash of balls above that shaft.
  board(
    1,
    360,
    [
      pin('290,600 400,562'),
      pin('716,650 600,650'),
      wall('596,520 596,630'),
      gate(1, 5, 300, 530, 790),
      gate(2, 2, 100, 255, 880),
      plank(1, 20, 300, 530, 920, 75),
      gate(3, 2, 300, 530, 985),
      plank(2, 40, 300, 530, 1135, 105),
      prize('weapon', 2, 415, 1200),
      block('300,640 300,1150 255,1120 255,700'),
      block('738,690 530,765 530,1150 620,1100 620,900 738,840'),
      pegs('170,760 185,1020', 40),
    ],
    { stash: { at: [662, 580], count: 8 } },
  ),
  // Three pins switch the stream among four lanes; pulling all three is not the best choice.
  board(2, 480, [
    pin('410,590 530,548'),
    pin('385,695 272,733'),
    pin('450,786 566,825'),
    gate(1, 2, 100, 257, 960),
    gate(2, 2, 257, 414, 880),
    plank(1, 36, 257, 414, 1080, 140),
    prize('weapon', 1, 335, 1150),
    gate(3, 3, 414, 571, 990),
    gate(4, 4, 571, 728, 930),
    gate(5, 4, 571, 728, 1120),
    walls('257,772 257,1190', '414,850 414,1190', '571,862 571,1190'),
    block('738,560 660,620 660,720 738,780'),
    block('100,490 250,530 180,620 100,660'),
    pegs('178,1080 492,1110 650,1020', 36),
  ]),
  // Trapdoors: the stream falls through the first one that is open.
  board(3, 190, [
    block('100,530 295,585 295,600 100,600'),
    block('100,655 285,700 285,1120 190,1120 100,1040'),
    pin('425,672 300,644'),
    pin('462,748 574,774'),
    gate(1, 2, 285, 438, 830),
    plank(2, 26, 285, 438, 1040, 150),
    prize('weapon', 2, 361, 1110),
    plank(1, 8, 438, 592, 930, 85),
    gate(2, 5, 438, 592, 995),
    gate(3, 2, 438, 592, 1160),
    gate(4, 2, 592, 728, 900),
    walls('438,780 438,1160', '592,800 592,1160'),
    pegs('515,1075 664,1040', 30),
  ]),
  // Gather balls in the bowl, and let them go when the wheel's best gate comes under it.
  board(
    4,
    450,
    [
      pin('395,625 505,625'),
      block('380,560 392,604 330,660 215,690 215,650'),
      block('510,604 530,540 738,450 738,760 660,700 590,590'),
      gate(1, 10, 400, 500, 710, WHEEL),
      gate(2, 2, 268, 352, 850, WHEEL),
      gate(3, 2, 548, 632, 850, WHEEL),
      plank(1, 20, 100, 235, 900, 120),
      gate(4, 2, 100, 235, 980),
      plank(2, 40, 345, 555, 1150, 110),
      prize('weapon', 2, 450, 1210),
      wall('235,745 235,990'),
      block('235,975 345,1035 345,1160 235,1100'),
      block('738,950 555,1035 555,1160 738,1090'),
    ],
    { rotateSpeed: 0.6 },
  ),
  // Two gates slide at their own pace: open the bowl when the better one arrives.
  board(5, 520, [
    pin('465,640 575,640'),
    block('452,580 462,618 420,690 180,705 180,660'),
    block('580,618 596,545 738,470 738,800 660,720 660,590'),
    gate(1, 6, 165, 275, 770, UPPER_ROW),
    gate(2, 2, 200, 380, 890, LOWER_ROW),
    plank(1, 40, 375, 585, 1150, 110),
    prize('weapon', 1, 480, 1210),
    gate(3, 2, 100, 215, 1060),
    block('215,965 375,1035 375,1160 215,1100'),
    block('738,960 585,1035 585,1160 738,1090'),
  ]),
  // The only puller board with a draggable cup. The best shaft is narrow and has a lid.
  board(
    6,
    200,
    [
      pin('362,612 478,572'),
      gate(1, 2, 100, 325, 770),
      gate(2, 3, 370, 470, 700),
      gate(3, 5, 515, 728, 770),
      gate(4, 2, 340, 500, 900),
      gate(5, 3, 275, 565, 1140),
      block('370,645 370,810 340,860 340,930 275,1030 275,1150 245,1150 245,990 325,830 325,690'),
      block('470,625 470,810 500,860 500,930 565,1030 565,1150 595,1150 595,990 515,830 515,690'),
      pegs('420,990 378,1060 462,1060'),
      pegs('185,890 655,890', 40),
    ],
    { drag: { from: 110, to: 600, spoutOffset: 60 } },
  ),
];

// The side mode: balls fall from a cup that the player drags, roll down the floor and drop into the hero's hopper.
import type { Board, Mover, Piece, SlidingRow } from './Board';
import { block, casing, gate, pegs, plank, prize, shredder, walls, zone } from './pieces';

const CABINET = [
  casing('2,940 2,70 748,70 748,748', 40),
  { ...casing('748,748 142,862', 28), name: '传送带刚体' },
  casing('138,862 132,930', 16),
  zone('getBulletSensor', 70, 950, 200, 8),
];

const board = (level: number, x: number, pieces: (Piece | Piece[])[], more?: Partial<Board>): Board => ({
  mode: 'side',
  level,
  spout: [x, 186],
  drag: { from: 0, to: 668, spoutOffset: 41 },
  ticks: 100,
  tickSeconds: 0.5,
  pieces: [...CABINET, ...pieces.flat()],
  ...more,
});

export const RIGHTWARDS: SlidingRow = { name: 'moveSensorNode', by: 350, seconds: 3 };
export const LEFTWARDS: SlidingRow = { name: 'moveSensorNode1', by: -450, seconds: 3.5 };
const WHEEL: Mover = { name: 'windMill', hub: [375, 420] };
const LEFT_WHEEL: Mover = { name: 'windMill1', hub: [196, 370] };
const RIGHT_WHEEL: Mover = { name: 'windMill2', hub: [554, 370] };
/** The wheel that the `windMills` component turns, always once in 8 seconds. */
const MILL: Mover = { name: 'windMills', hub: [550, 365] };

export const SIDE_BOARDS: readonly Board[] = [
  // Three doors: drag the cup over the largest number, then open the lock on a still larger one.
  board(1, 110, [
    gate(1, 2, 22, 230, 340),
    gate(2, 6, 290, 460, 340),
    gate(3, 2, 520, 728, 340),
    gate(4, 2, 215, 535, 665),
    plank(1, 16, 560, 728, 575, 100),
    gate(5, 8, 560, 728, 655),
    block('260,255 290,295 290,400 215,510 215,665 190,665 190,470 230,400 230,295'),
    block('490,255 460,295 460,400 535,510 535,665 560,665 560,470 520,400 520,295'),
    pegs('375,460 330,525 420,525 285,590 375,590 465,590'),
    pegs('100,500 120,640', 40),
  ]),
  // One large number, or three small ones in a row?
  board(2, 330, [
    gate(1, 7, 22, 240, 400),
    gate(2, 2, 240, 420, 520),
    gate(3, 2, 590, 728, 330),
    gate(4, 3, 420, 565, 490),
    gate(5, 3, 575, 728, 665),
    walls('240,260 240,690', '420,330 420,580'),
    block('590,240 590,345 420,345 420,310'),
    block('738,415 565,475 565,495 738,495'),
    block('420,580 575,645 575,670 420,690'),
    pegs('131,510 85,580 177,580 131,650'),
    pegs('330,370 330,640', 44),
  ]),
  // Follow the sliding gate; freeing the weapon takes a while at the right edge.
  board(3, 70, [
    gate(1, 5, 85, 205, 300, RIGHTWARDS),
    gate(2, 2, 590, 728, 290),
    gate(3, 3, 215, 405, 620),
    plank(1, 30, 590, 728, 500, 140),
    prize('weapon', 1, 664, 570),
    walls('590,250 590,470'),
    block('110,490 215,575 215,650 110,600'),
    block('590,450 405,575 405,650 590,620'),
    pegs('220,420 310,420 400,420 265,490 355,490 265,715 355,715'),
  ]),
  // A gap between two saws slides to and fro, and passes over the weapon's pocket at one end.
  board(4, 700, [
    shredder(400, 520, 290, LEFTWARDS),
    gate(1, 6, 530, 660, 290, LEFTWARDS),
    shredder(670, 790, 290, LEFTWARDS),
    gate(2, 3, 305, 495, 560),
    plank(1, 22, 22, 180, 560, 150),
    prize('weapon', 1, 97, 630),
    block('180,390 305,510 305,600 180,690'),
    block('650,400 495,510 495,600 650,540'),
    pegs('400,430', 44),
    pegs('355,665 445,665'),
  ]),
  // Two locked pockets: the best gates on the left, the weapon on the right, and little between them.
  board(5, 375, [
    plank(1, 12, 22, 215, 350, 75),
    gate(1, 4, 22, 215, 425),
    gate(2, 4, 22, 215, 620),
    gate(3, 2, 320, 430, 520),
    gate(4, 3, 535, 728, 300),
    plank(2, 54, 535, 728, 520, 150),
    prize('weapon', 2, 636, 590),
    shredder(226, 310, 520),
    shredder(440, 524, 520),
    walls('215,255 215,560', '535,255 535,560'),
    block('215,560 320,560 320,625 215,660'),
    block('535,560 430,560 430,625 535,650'),
    walls('320,505 320,560', '430,505 430,560'),
    pegs('118,490 72,548 164,548'),
    pegs('285,370 465,370', 40),
  ]),
  // Three locks; opening the double cup first makes the most of it.
  board(6, 235, [
    plank(1, 14, 22, 170, 400, 100),
    prize('weapon', 1, 92, 470),
    gate(1, 2, 170, 300, 560),
    plank(2, 12, 300, 480, 400, 100),
    gate(2, 4, 300, 480, 480),
    gate(3, 2, 300, 480, 670),
    shredder(490, 570, 480),
    plank(3, 12, 580, 728, 400, 100),
    prize('doubleCup', 3, 659, 470),
    walls('170,280 170,600', '300,280 300,670', '480,280 480,540', '580,280 580,540'),
    block('480,520 580,520 580,620 480,675'),
    pegs('390,545 352,605 428,605'),
  ]),
  // A narrow crater on a mountain of pegs, between the skill and the weapon.
  board(7, 225, [
    plank(1, 10, 22, 150, 380, 95),
    prize('skill', 1, 82, 450),
    plank(2, 14, 600, 728, 380, 95),
    prize('weapon', 2, 668, 450),
    gate(1, 6, 325, 425, 300),
    gate(2, 3, 225, 335, 660),
    gate(3, 2, 335, 415, 660),
    gate(4, 3, 415, 525, 660),
    gate(5, 2, 22, 190, 660),
    walls('150,270 150,450', '600,270 600,450'),
    block('325,260 325,360 225,550 225,665 190,665 190,550 295,290'),
    block('425,260 425,360 525,550 525,665 560,665 560,550 455,290'),
    pegs('375,440 338,505 412,505 300,570 375,570 450,570'),
  ]),
  // The wheel carries two gates and two saws; the lane at the left is safe but pays less.
  board(
    8,
    176,
    [
      gate(1, 8, 319, 431, 293, WHEEL),
      shredder(457, 547, 420, WHEEL),
      gate(2, 3, 319, 431, 547, WHEEL),
      shredder(203, 293, 420, WHEEL),
      gate(3, 2, 285, 465, 685),
      plank(1, 10, 22, 150, 390, 95),
      gate(4, 4, 22, 150, 480),
      plank(2, 14, 600, 728, 390, 95),
      prize('weapon', 2, 668, 460),
      walls('150,280 150,600', '600,280 600,600'),
      block('150,590 285,660 285,700 150,700'),
      block('600,590 465,660 465,690 600,670'),
    ],
    { rotateSpeed: 0.7 },
  ),
  // Two wheels: the right one fills the weapon's pocket, the left one pays double.
  board(
    9,
    362,
    [
      gate(1, 9, 146, 246, 265, LEFT_WHEEL),
      shredder(156, 236, 475, LEFT_WHEEL),
      gate(2, 6, 504, 604, 475, RIGHT_WHEEL),
      shredder(514, 594, 265, RIGHT_WHEEL),
      gate(3, 2, 110, 285, 620),
      plank(1, 30, 465, 640, 660, 105),
      prize('weapon', 1, 552, 722),
      block('375,510 465,560 465,680 285,680 285,570'),
      block('12,515 110,570 110,660 12,660'),
      block('738,510 640,555 640,680 738,680'),
    ],
    { rotateSpeed: 0.7 },
  ),
  // Stairs: every step multiplies, and the top one is locked. The wheel shows larger numbers but pays less.
  board(10, 712, [
    plank(1, 10, 22, 160, 300, 65),
    gate(1, 3, 22, 160, 355),
    gate(2, 2, 230, 390, 485),
    gate(3, 2, 480, 728, 635),
    gate(4, 4, 500, 600, 275, MILL),
    gate(5, 2, 500, 600, 455, MILL),
    walls('160,225 160,355', '390,370 390,485'),
    block('12,415 230,475 230,555 480,625 480,665 230,690 130,560 12,560'),
    pegs('275,330', 40),
  ]),
];

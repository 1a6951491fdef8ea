// Where the marbles come from and where they go: cup, cannon and tank.
import { TANK_WINDOW } from '../../../../data/sub4/assets/QoC/tables/boards/Board';
import { brush, clipped } from '../../../core/markup';
import { ball, line, polar, poly, rect } from '../../../core/paths';
import { dark, pale } from '../../ink/light';
import { at, rimmed, type Markup } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { flat, solid, stroke } from '../../ink/shapes';
import { SURFACES } from '../../ui/colours';
import { sunk } from '../../ui/surfaces';
import { BRASS, heap, IRON, STEEL, WOOD } from './parts';

/** A keg of marbles whose spout ends 44 below 0,0. */
export function cup(spouts: 1 | 2): Markup {
  const nozzle = (x: number) =>
    solid(
      poly(
        [
          [x - 17, 22],
          [x + 17, 22],
          [x + 13, 44],
          [x - 13, 44],
        ],
        3,
      ),
      STEEL,
      'standing',
    );
  return [
    heap([
      [-24, -31],
      [24, -31],
      [-8, -36],
      [10, -37],
    ]),
    inked(
      [
        (spouts === 1 ? [0] : [-16, 16]).map(nozzle),
        solid(poly('-40,-26 40,-26 34,28,10 -34,28,10', 4), '#ff7a4a', 'standing'),
        solid(rect(-44, -31, 88, 13, 6), BRASS, 'lying'),
      ],
      4.4,
    ),
    at(0, 5, sunk(64, 36, SURFACES.sunk, 12, 3)),
  ];
}

/** The muzzle is 62 above 0,0. */
export const barrel = () =>
  inked([
    solid(poly('-23,-54 23,-54 32,26,16 -32,26,16', 3), IRON, 'standing'),
    solid(rect(-29, -66, 58, 17, 7), BRASS, 'standing'),
    solid(rect(-30, -22, 60, 10, 4), BRASS, 'standing'),
  ]);

export const carriage = (): Markup => [
  inked(solid(poly('-44,-26,8 44,-26,8 66,22,6 -66,22,6'), '#c9603c')),
  at(0, -1, sunk(66, 38, SURFACES.sunk, 12, 3)),
];

export const carriageWheel = () =>
  inked(
    [
      solid(ball(0, 0, 26), WOOD, 'ball'),
      flat(ball(0, 0, 17), dark(WOOD, 0.65)),
      [0, 60, 120].map((turn) => stroke(line(polar(18, turn), polar(-18, turn)), pale(WOOD, 0.3), 5)),
      solid(ball(0, 0, 7), BRASS, 'glossy'),
    ],
    4.4,
  );

/** The tank that collects and hides the balls. 0,0 is the middle of its opening. */
export const tank = (open: boolean): Markup => [
  inked([
    solid(rect(-42, 14, 84, 96, 16), '#4fb0f0', 'standing'),
    open
      ? solid(poly('-60,-14 60,-14 40,26 -40,26', 4), BRASS, 'standing')
      : solid(poly('-44,22 -36,-2,14 36,-2,14 44,22', 4), BRASS, 'standing'),
    open ? solid(rect(-64, -20, 128, 13, 6), BRASS, 'lying') : [],
    solid(rect(-46, 98, 92, 15, 6), BRASS, 'lying'),
  ]),
  at(0, TANK_WINDOW, [
    rimmed(ball(0, 0, 27), SURFACES.sunk, 3.5),
    clipped(
      ball(0, 0, 27),
      heap([
        [-18, 2],
        [17, 0],
        [0, -3],
        [-10, 14],
        [9, 14],
        [-25, 18],
        [26, 17],
        [0, 28],
      ]).join(''),
    ),
    brush('M-19-10A21 21 0 0 1-7-20', '#fff', 4, 0.8),
  ]),
];

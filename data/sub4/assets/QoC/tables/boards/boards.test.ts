import { describe, expect, test } from 'vitest';
import { BALL, nameOf, numbered, piecesOf, THICKNESS } from './Board';
import { GUNNER_BOARDS } from './gunnerBoards';
import { PULLER_BOARDS } from './pullerBoards';
import { SIDE_BOARDS } from './sideBoards';

/** By level, the number of the plank or eater that must break to free the weapon. */
const WEAPON_LOCKS = { side: [0, 0, 1, 1, 2, 1, 2, 2, 1, 0], puller: [2, 1, 2, 2, 1, 0], gunner: [2, 2, 2, 2] };

describe.each([...SIDE_BOARDS, ...PULLER_BOARDS, ...GUNNER_BOARDS].map((it) => [nameOf(it), it] as const))(
  '%s',
  (_, board) => {
    test('is numbered as its script and its table row expect', () => {
      expect(piecesOf(board, 'weapon').at(0)?.lock ?? 0).toBe(WEAPON_LOCKS[board.mode][board.level - 1]);
      for (const kind of ['gate', 'eater', 'plank'] as const) {
        const numbers = numbered(board, kind).map((piece) => piece.number);
        expect(numbers).toEqual(numbers.map((_, index) => index + 1));
      }
    });

    test('has no pocket that is full before its plank breaks', () => {
      for (const { width, depth, capacity } of piecesOf(board, 'plank')) {
        const rows = (depth - THICKNESS.plank / 2 - BALL.radius) / (Math.sqrt(3) * BALL.radius);
        expect((rows * (width - THICKNESS.wall)) / (2 * BALL.radius)).toBeGreaterThan(1.1 * capacity);
      }
    });
  },
);

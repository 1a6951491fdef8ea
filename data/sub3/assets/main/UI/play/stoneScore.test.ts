import { expect, it } from 'vitest';
import { stoneScore } from './stoneScore';

it.each([
  [3, 0, false, 0, false],
  [84, 100, false, 85, false],
  [85, 100, false, 85, true],
  // A counter that reads 177/177 must be a win, although that is a little less than 85 %.
  [177, 209, false, 177, true],
  [0, 60, true, 102, false],
  [101, 60, true, 102, false],
  [102, 60, true, 102, true],
])('%i of %i stones, plank %s: target %i, won %s', (fallen, count, isPlank, target, isWon) => {
  expect(stoneScore(fallen, count, isPlank)).toMatchObject({ target, isWon });
});

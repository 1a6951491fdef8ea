import { shuffled } from '../../Tool/chance';

const KINDS = Array.from({ length: 21 }, (_, index) => index + 1);

/** The board of the first level. The tutorial relies on the positions of kinds 6, 4, 3 and 2. */
export const LESSON_BOARD = [
  [0, 0, 0, 0, 0, 0, 0, 0, 0, 0],
  [0, 5, 17, 9, 17, 7, 4, 3, 2, 0],
  [0, 9, 7, 9, 5, 1, 6, 1, 5, 0],
  [0, 5, 9, 17, 7, 5, 6, 4, 2, 0],
  [0, 7, 7, 1, 17, 1, 7, 5, 3, 0],
  [0, 1, 17, 1, 17, 1, 17, 1, 5, 0],
  [0, 1, 5, 9, 7, 17, 9, 17, 1, 0],
  [0, 7, 1, 9, 17, 7, 5, 9, 7, 0],
  [0, 7, 17, 1, 17, 5, 7, 5, 5, 0],
  [0, 0, 0, 0, 0, 0, 0, 0, 0, 0],
];

/** Random kinds for `tileCount` tiles, in pairs. No kind has more than one pair more than another. */
export function getRandomTypeArr(tileCount: number, typeCount: number): number[] {
  const pairs = tileCount / 2;
  if (tileCount % 2 || pairs < typeCount) {
    console.error(tileCount % 2 ? '格子数量无法被2整除' : '类型总数大于方块对数');
    return [];
  }
  const kinds = shuffled(KINDS).slice(0, typeCount);
  return shuffled(Array.from({ length: tileCount }, (_, index) => kinds[Math.floor(index / 2) % kinds.length]));
}

import { expect, test, vi } from 'vitest';
import { GameConfig } from '../GameConfig';
import type { Counts } from '../record/GameRecord';
import { userData } from '../UserData';
import { refGiftList } from './refGiftList';

/** Cards 1 to 4 are common, 5 and 6 rare, 7 epic, 8 and 9 legendary. Level 2 is the top; reaching it takes 7 copies. */
const QUALITIES = [1, 1, 1, 1, 2, 2, 3, 4, 4];

function giftsFor(cards: Counts, cardLevel: Counts, notForSale: number[], unpriced: number): string {
  Object.assign(GameConfig, {
    drawCard: QUALITIES.map((quality, index) => ({ id: index + 1, quality, bye: notForSale.includes(index + 1) })),
    cardCopywriting: QUALITIES.map((_, index) => ({ id: index + 1 })).filter(({ id }) => id !== unpriced),
    cardNum: [
      { level: 1, nextLevelNum: 7 },
      { level: 2, nextLevelNum: -1 },
    ],
  });
  userData.takeOver({ changed: { cards, cardLevel } });
  return refGiftList()
    .map(({ ids, num }) => `${ids}x${num}`)
    .join(' ');
}

test.each<[string, Counts, Counts, number[], string, number?]>([
  ['without cards: the pool, the best last', {}, {}, [], '3x1 2x1 1x1 6x1 5x1 7x1'],
  ['missing copies come first, three at most', { 6: 5, 8: 0 }, { 6: 1, 8: 1 }, [], '3x1 2x1 1x1 6x2 7x1 8x3'],
  [
    'common cards come singly, the nearest first',
    { 2: 0, 3: 0, 4: 5 },
    { 2: 1, 3: 1, 4: 1 },
    [],
    '3x1 2x1 4x1 6x1 5x1 7x1',
  ],
  ['top-level and ready cards are only pool cards', { 6: 0, 8: 7 }, { 6: 2, 8: 1 }, [], '3x1 2x1 1x1 6x1 5x1 7x1'],
  ['a card that is not for sale stays out though owned', { 9: 6 }, { 9: 1 }, [9, 7], '4x1 3x1 2x1 1x1 6x1 5x1'],
  ['an owned card that the tables lack stays out', { 99: 0 }, { 99: 1 }, [], '3x1 2x1 1x1 6x1 5x1 7x1'],
  ['a card without a price stays out though owned', { 6: 5 }, { 6: 1 }, [], '4x1 3x1 2x1 1x1 5x1 7x1', 6],
  ['the pool tops up a lack of common cards', { 8: 6, 9: 6 }, { 8: 1, 9: 1 }, [1, 2, 3], '6x1 5x1 4x1 7x1 9x1 8x1'],
  ['too few cards give no list', {}, {}, [1, 2], ''],
])('%s', (_, cards, cardLevel, notForSale, gifts, unpriced = 0) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(giftsFor(cards, cardLevel, notForSale, unpriced)).toBe(gifts);
});

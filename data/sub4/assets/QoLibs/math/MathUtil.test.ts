import { expect, it, vi } from 'vitest';
import { MathUtil, SortAlgorithm, SortOrder } from './MathUtil';
import { RandomUtil } from './RandomUtil';

it.each(['SYSTEM', 'BUBBLE', 'DICHOTOMY', 'INSERTION'] as const)('sorts stably in both directions with %s', (name) => {
  const sorted = (order: SortOrder) => {
    const list = [2, 1, 2, 3, 1, 2].map((rank, i) => ({ rank, id: 'abcdef'[i] }));
    const result = MathUtil.sort(list, 'rank', order, SortAlgorithm[name]);
    expect(result === list).toBe(name !== 'DICHOTOMY');
    return result.map(({ id }) => id).join('');
  };
  expect(sorted(SortOrder.ASC)).toBe('beacfd');
  expect(sorted(SortOrder.DESC)).toBe('dacfbe');
  expect(MathUtil.sort([5, null, -1], null, SortOrder.ASC, SortAlgorithm[name])).toEqual([-1, null, 5]);
});

it.each([
  [10, '一十'],
  [101, '一百零一'],
  [1010, '一千一十'],
  [10_001, '一万零一'],
  [100_010, '一十万一十'],
  [100_000_000, '一亿'],
  [123_456_789, '一亿二千三百四十五万六千七百八十九'],
  [20.05, '二十点零五'],
  [0.5, '点五'],
  [0, ''],
  ['1a', 'Number is wrong!'],
])('writes %s as "%s"', (value, text) => {
  expect(MathUtil.numToChinese(value)).toBe(text);
});

it('rounds by the stored value and folds angles', () => {
  expect([MathUtil.toFixed(1.005, 2), MathUtil.toFixed(-2.5, 0), MathUtil.toFloor(0.29, 2)]).toEqual([1, -3, 0.28]);
  expect([-30, 720, 359.5, 0.1].map(MathUtil.getMinRotate)).toEqual([330, 0, 359.5, 0.1]);
});

it.each([
  [0, -3, 1],
  [0.24, -3, 1],
  [0.25, -3, 3],
  [0.999_999, -1, 3],
])('with the draw %f gives the whole number %i and the weighted index %i', (draw, whole, index) => {
  const random = vi.spyOn(Math, 'random').mockReturnValue(draw);
  expect([RandomUtil.randomInt(-3, 0), RandomUtil.randomArray([0, 1, 0, 3, 0])]).toEqual([whole, index]);
  random.mockRestore();
});

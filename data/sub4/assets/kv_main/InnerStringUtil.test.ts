import { expect, test } from 'vitest';
import { InnerStringUtil as S } from './InnerStringUtil';

test.each([
  [999, 2, '999', '999'],
  [1005, 2, '1.00A', '1005'],
  [1125, 2, '1.13A', '1125'],
  [15_000, 1, '15.0A', '1.5万'],
  [999_999, 2, '1000.00A', '100.00万'],
  [1e6, 0, '1B', '100万'],
  [99_999_999, 2, '100.00B', '10000.00万'],
  [1e12, 2, '1000.00C', '1.00万亿'],
  [-5000, 2, '-5000', '-5000'],
])('%d with %d decimals is %s or %s', (value, decimals, thousands, tenThousands) => {
  expect(S.numberToThousand(value, decimals)).toBe(thousands);
  expect(S.numberToTenThousand(value, decimals)).toBe(tenThousands);
});

test.each([
  ['abcdef', 4, 'abcd...'],
  ['一二三四', 5, '一二三...'],
  ['ab一', 3, 'ab一'],
  ['éééé', 4, 'éééé'],
  ['a', 0, '...'],
])('%s cut to %d columns is %s', (text, width, cut) => {
  expect(S.sub(text, width, true)).toBe(cut);
});

test('placeholders are filled in turn and literally', () => {
  expect(S.strFormat('{0}{0} {2} {10}', '{1}', '$&')).toBe('$&$& {2} {10}');
  expect(S.strFormat()).toBeNull();
});

test('durations, lists, widths and identifiers', () => {
  expect([3661, 3500, 59].map(S.secondsToHours)).toEqual(['1时', '58分', '0分']);
  expect([S.stringToArray1(''), S.safeSplit('', ','), S.stringToArray2('a||b')]).toEqual([[], [''], ['a', '', 'b']]);
  expect(S.stringLen('aé一')).toBe(5);
  expect(S.guid()).toMatch(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/);
});

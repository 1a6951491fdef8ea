import { expect, it } from 'vitest';
import { StringUtil } from './StringUtil';

it.each([
  ['1.10', '1.9', 1],
  ['1.9', '1.10', -1],
  ['1.2.3', '1.2', 1],
  ['1.2', '1.2.1', 0],
  ['1.02.5', '1.2.1', 0],
])('compares %s with %s as %i', (a, b, result) => {
  expect(StringUtil.versionCompare(a, b)).toBe(result);
});

it('takes only nothing and the empty text for empty', () => {
  expect([null, undefined, '', 0, false, ' '].map(StringUtil.isEmpty)).toEqual([true, true, true, false, false, false]);
  expect([StringUtil.isAnyEmpty(), StringUtil.isAnyEmpty('a', ''), StringUtil.isAnyEmpty('a', 0)]).toEqual([
    true,
    true,
    false,
  ]);
});

it('copies to any depth', () => {
  const source = { cars: [{ level: 1 }], none: null };
  const copy = StringUtil.copyObj(source);
  source.cars[0].level = 2;
  expect(copy).toEqual({ cars: [{ level: 1 }], none: null });
});

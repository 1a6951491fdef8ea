import { expect, test } from 'vitest';
import { NumUtil } from './NumUtil';

test.each([
  [0, '0'],
  [999.9, '999'],
  [1000, '1K'],
  [1869, '1.86K'],
  [86_599, '86.5K'],
  [999_999, '999K'],
  [1_000_000, '1M'],
  [69_600_000_000, '69.6B'],
  [-3200, '-3.2K'],
  [NaN, '0'],
])('%d reads %s', (amount, text) => {
  expect(NumUtil.num2Str(amount)).toBe(text);
});

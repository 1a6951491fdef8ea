import { expect, it } from 'vitest';
import { operatingSystem } from './operatingSystem';

it.each([
  ['iPhone; CPU iPhone OS 17_4 like Mac OS X', 5, 'iOS'],
  ['Macintosh; Intel Mac OS X 10_15_7', 5, 'iOS'],
  ['Macintosh; Intel Mac OS X 10_15_7', 0, 'other'],
  ['Linux; Android 13; Pixel 7', 5, 'Android'],
  ['Windows NT 10.0; Win64; x64', 10, 'other'],
])('takes "%s" with %i touch points for %s', (system, maxTouchPoints, expected) => {
  expect(operatingSystem({ userAgent: `Mozilla/5.0 (${system})`, maxTouchPoints })).toBe(expected);
});

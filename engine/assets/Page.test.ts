import { afterEach, expect, test, vi } from 'vitest';
import { onFault } from '../faults';
import { Page } from './Page';

afterEach(() => {
  onFault(null);
  vi.restoreAllMocks();
});

test('a picture that can not be loaded is asked for ever more seldom, until it has come', async () => {
  onFault(() => {});
  const now = vi.spyOn(performance, 'now');
  const asked: number[] = [];
  let isThere = false;
  const page = new Page(1, 1, async () => {
    asked.push(performance.now() / 1000);
    if (!isThere) throw new Error('status 503');
    return { width: 1, height: 1, dispose() {} };
  });
  const drawFor = async (from: number, to: number) => {
    for (let second = from; second < to; second++) {
      now.mockReturnValue(1000 * second);
      page.want();
      await new Promise(setImmediate);
    }
  };
  await drawFor(10, 45);
  expect(asked).toEqual([10, 12, 16, 24, 32, 40]);
  isThere = true;
  await drawFor(45, 50);
  page.unload();
  isThere = false;
  await drawFor(50, 53);
  expect(asked.slice(6)).toEqual([48, 50, 52]);
});

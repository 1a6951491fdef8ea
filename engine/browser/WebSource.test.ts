import { expect, test, vi } from 'vitest';
import { WebSource } from './WebSource';

test('a file that needs a minute on a slow network comes in the end', async () => {
  vi.stubGlobal('window', {});
  const patience = vi.spyOn(AbortSignal, 'timeout');
  vi.stubGlobal('fetch', async () => {
    if (patience.mock.lastCall![0] < 60_000) throw new DOMException('', 'TimeoutError');
    return Response.json('here');
  });
  const source = new WebSource(new URL('http://localhost'), new Promise(() => {}));
  expect(await source.readJson('slow.json')).toBe('here');
});

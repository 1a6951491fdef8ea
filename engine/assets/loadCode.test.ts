import { afterEach, expect, test, vi } from 'vitest';
import { bundles } from './bundles';
import { onStuckImport } from './loadCode';
import { loadLater } from './loadOrder';
import { awaitLoads } from './pending';

afterEach(() => void vi.restoreAllMocks());

test('a bundle that never answers fails at the limit, then at once, and serves if it comes after all', async () => {
  const limit = new AbortController();
  vi.spyOn(AbortSignal, 'timeout').mockReturnValueOnce(limit.signal);
  const stuck = vi.fn();
  onStuckImport(stuck);
  let arrive!: (module: object) => void;
  const request = new Promise<object>((resolve) => (arrive = resolve));
  bundles.register({ slow: () => request, quick: async () => ({}) });

  const early = Promise.allSettled([bundles.load('slow'), bundles.load('slow')]);
  limit.abort();
  expect((await early).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  await expect(loadLater(() => bundles.load('slow'))).rejects.toThrow('Not loaded ahead');
  await bundles.load('quick');
  expect([await awaitLoads(), stuck.mock.calls.length]).toEqual([false, 0]);

  await expect(bundles.load('slow')).rejects.toThrow('slow has not come within 60 s');
  expect(stuck).toHaveBeenCalledOnce();

  arrive({});
  await request;
  expect((await bundles.load('slow')).name).toBe('slow');
});

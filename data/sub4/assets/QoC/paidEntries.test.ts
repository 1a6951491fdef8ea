import { expect, test, vi } from 'vitest';
import { MemoryStore } from '../QoLibs/host/browser/deviceStore';

test('a paid entry outlives the page, until it is used', async () => {
  const store = new MemoryStore();
  const openPage = async () => {
    vi.resetModules();
    (await import('../QoLibs/host/browser/deviceStore')).deviceStore.use(store);
    return (await import('./paidEntries')).paidEntries;
  };
  const first = await openPage();
  for (const battle of ['puller', 'dungeon1', 'puller']) first.add(battle);
  const second = await openPage();
  expect(['puller', 'dungeon1', 'dungeon'].map(second.has)).toEqual([true, true, false]);
  second.delete('puller');
  const third = await openPage();
  expect(['puller', 'dungeon1'].map(third.has)).toEqual([false, true]);
});

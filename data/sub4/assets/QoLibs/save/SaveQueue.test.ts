import { expect, it, onTestFinished, vi } from 'vitest';
import { game } from '#engine';
import type { Values } from './dottedKeys';
import { SaveQueue } from './SaveQueue';

/** A queue whose uploads end when the test says so. */
function slowServer() {
  const sent: Values[] = [];
  const flights: { resolve: (value: unknown) => void; reject: (error: unknown) => void }[] = [];
  const queue = new SaveQueue((data) => {
    sent.push({ ...data });
    return new Promise((resolve, reject) => flights.push({ resolve, reject }));
  });
  const land = async (how: 'resolve' | 'reject') => {
    flights.shift()?.[how]('outcome');
    await Promise.resolve();
  };
  return { queue, sent, flights, land };
}

it('holds everything until it is opened, then keeps one upload in flight and merges the rest', async () => {
  const { queue, sent, land } = slowServer();
  const saves = [queue.save({ coin: 1 })];
  expect(sent).toEqual([]);
  queue.open();
  saves.push(queue.save({ coin: 2, 'hero.y': 1 }), queue.save({ coin: 3 }), queue.save({ hero: {} }));
  await land('resolve');
  await land('resolve');
  expect(sent).toEqual([{ coin: 1 }, { coin: 3, hero: {} }]);
  expect(await Promise.all(saves)).toEqual([true, true, true, true]);
});

it('uploads what it is opened with by itself, ahead of earlier saves', async () => {
  const { queue, sent, land } = slowServer();
  const early = queue.save({ coin: 1 });
  queue.open({ login: 'now' });
  await land('reject');
  await land('resolve');
  expect(sent).toEqual([{ login: 'now' }, { coin: 1, login: 'now' }]);
  expect(await early).toBe(true);
});

it('sends the keys of a failed upload with the next save, under its newer values', async () => {
  const { queue, sent, land } = slowServer();
  queue.open();
  const failed = queue.save({ coin: 1, level: 2 });
  await Promise.all([land('reject'), expect(failed).rejects.toBe('outcome')]);
  expect(sent).toHaveLength(1);
  void queue.save({ coin: 9 });
  await land('resolve');
  expect(sent.slice(1)).toEqual([{ coin: 9, level: 2 }]);
});

it('gives a save that arrived during a failing upload a try of its own', async () => {
  const { queue, sent, land } = slowServer();
  queue.open();
  queue.save({ coin: 1, level: 2 }).catch(() => {});
  void queue.save({ coin: 9 });
  await land('reject');
  expect(sent[1]).toEqual({ coin: 9, level: 2 });
});

it('waits for no answer once the page is hidden, and never sends an older value after a newer one', async () => {
  onTestFinished(() => void (game.hidden = false));
  const { queue, sent, land } = slowServer();
  queue.open();
  queue.save({ coin: 1, level: 2 }).catch(() => {});
  void queue.save({ coin: 5 });
  game.hidden = true;
  void queue.save({ coin: 9 });
  expect(sent).toEqual([
    { coin: 1, level: 2 },
    { coin: 5, level: 2 },
    { coin: 9, level: 2 },
  ]);
  for (const how of ['reject', 'resolve', 'resolve', 'resolve'] as const) await land(how);
  void queue.save({ food: 3 });
  expect(sent.slice(3)).toEqual([{ coin: 9, level: 2 }, { food: 3 }]);
});

it.each([
  ['older', 0],
  ['newer', 1],
])('sends the newest values again after two uploads at once, of which the %s was answered first', async (_, first) => {
  onTestFinished(() => void (game.hidden = false));
  const { queue, sent, flights } = slowServer();
  queue.open();
  void queue.save({ coin: 1 });
  game.hidden = true;
  const stored = vi.fn();
  void queue.save({ coin: 5 }).then(stored);
  game.hidden = false;
  const answer = async (index: number) => {
    flights.splice(index, 1)[0].resolve('outcome');
    await Promise.resolve();
  };
  await answer(first);
  void queue.save({ food: 3 });
  expect(sent).toHaveLength(2);
  await answer(0);
  expect(sent[2]).toEqual({ coin: 5, food: 3 });
  expect(stored).not.toHaveBeenCalled();
  await answer(0);
  expect(stored).toHaveBeenCalled();
  void queue.save({ food: 4 });
  expect(sent[3]).toEqual({ food: 4 });
});

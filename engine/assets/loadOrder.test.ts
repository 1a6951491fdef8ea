import { beforeEach, expect, test } from 'vitest';
import { loadLater, loadNow } from './loadOrder';

/** The loads that have started, in order, and how each ends. */
const started: string[] = [];
const ends = new Map<string, { done: () => void; fail: (reason: Error) => void }>();

const load = (name: string) => () => {
  started.push(name);
  return new Promise<void>((done, fail) => ends.set(name, { done, fail }));
};
const settled = () => new Promise((resume) => setTimeout(resume));
const end = async (...names: string[]) => {
  for (const name of names) ends.get(name)!.done();
  await settled();
};

beforeEach(() => void started.splice(0));

test('what the player waits for starts at once, and holds up what waits in the background', async () => {
  const later = ['a', 'b', 'c', 'd', 'e'].map((name) => loadLater(load(name)));
  expect(started).toEqual(['a', 'b', 'c']);
  const now = [loadNow(load('tab')), loadNow(load('d'))];
  await end('a', 'b', 'tab');
  expect(started).toEqual(['a', 'b', 'c', 'tab', 'd']);
  await end('d');
  expect(started.slice(5)).toEqual(['d', 'e']);
  await end('c', 'd', 'e');
  await Promise.all([...later, ...now]);
});

test.each([
  ['background', loadLater],
  ['foreground', loadNow],
])('a failure in the %s reaches its caller, and the rest goes on', async (_where, order) => {
  const failing = expect(order(load('lost'))).rejects.toThrow('offline');
  const rest = ['a', 'b', 'c'].map((name) => loadLater(load(name)));
  ends.get('lost')!.fail(new Error('offline'));
  await failing;
  await settled();
  expect(started).toEqual(['lost', 'a', 'b', 'c']);
  await end('a', 'b', 'c');
  await Promise.all(rest);
});

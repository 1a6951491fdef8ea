import { expect, it } from 'vitest';
import { LAST_LEVEL } from '../main/Game/level/stoneGrip';
import { jsonData1 } from './jsonData1';

const { map, level } = jsonData1;
const tilesOf = (id: number) => map[id].data.flat().filter(Boolean).length;

it('has 81 maps, each with an even number of tiles inside an empty ring', () => {
  expect(Object.keys(map)).toHaveLength(81);
  for (const { mapId, data, wdith, height } of Object.values(map)) {
    expect(tilesOf(mapId) % 2).toBe(0);
    expect([...data[0], ...data[height - 1], ...data.flatMap((row) => [row[0], row[wdith - 1]])]).not.toContain(1);
  }
});

it('has a level for every stone grip, and all can be dealt', () => {
  expect(Object.keys(level)).toHaveLength(LAST_LEVEL);
  for (const { mapId, type } of Object.values(level)) expect(tilesOf(mapId) / 2).toBeGreaterThanOrEqual(type);
});

it.each([
  [1002, [1, 10, 20, 11]],
  [1003, [1, 10, 36, 11]],
  [1004, [91, 1, 92, 2]],
  [1005, [9, 1, 10, 32]],
  [1006, [9, 1, 10, 18]],
])('map %i lets the ends of its first two rows appear as %j', (id, ranks) => {
  const ends = map[id].mapOpen!.slice(1, 3).flatMap((row) => [row[1], row.at(-2)]);
  expect(ends).toEqual(ranks);
});

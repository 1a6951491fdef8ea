import { describe, expect, it } from 'vitest';
import { jsonData1 } from '../../../Json/jsonData1';
import { Direction } from '../../zAuto/MyJson1';
import { appearDelay, appearPattern, showAnction } from './appearDelay';
import type { Cell } from './Cell';
import { getRandomTypeArr } from './deal';
import { DriftRule, packingMoves } from './drift';
import { findPath, linkablePairs } from './findPath';

/** Builds a grid from text: "/" separates rows, a letter is a kind, "." an empty cell. The outer ring is added. */
function board(picture: string) {
  const inner = picture.split('/').map((row) => `.${row}.`);
  const lane = '.'.repeat(inner[0].length);
  const grid = [lane, ...inner, lane].map((line, row) =>
    line.split('').map((kind, col): Cell => ({ row, col, tile: kind === '.' ? null : { type: kind.charCodeAt(0) } })),
  );
  const filled = grid.flat().filter((cell) => cell.tile);
  const [start, end] = filled.filter((cell) => cell.tile?.type === 'A'.charCodeAt(0));
  return { grid, filled, start, end };
}
const places = (cells?: Cell[]) => cells?.map(({ row, col }) => `${row}${col}`).join(' ');

describe('the path between two tiles', () => {
  it.each([
    ['is straight between neighbours', 'AA', '11 12'],
    ['runs over the ring, upwards first', 'AxA', '11 01 03 13'],
    ['turns right before down', 'A./.A', '11 12 22'],
    ['takes fewer turns over an earlier direction', 'Ax/../.A', '11 31 32'],
    ['takes the shorter of two ways with equal turns', '.x./AxA/...', '21 31 33 23'],
    ['does not exist with three turns', 'Ax/xA', undefined],
  ])('%s', (_, picture, corners) => {
    const { grid, start, end } = board(picture);
    expect(places(findPath(grid, start, end)?.pathPoints)).toBe(corners);
  });

  it('is found with a higher limit, or through other tiles, to show why a pair is refused', () => {
    const { grid, start, end } = board('Ax/xA');
    expect(places(findPath(grid, start, end, true, 3)?.turnPoints)).toBe('01 03 23');
    expect(places(findPath(grid, start, end, false)?.pathArr)).toBe('11 12 22');
  });

  it.each([
    ['ab/ba', []],
    ['abb/caa', ['12 13', '22 23']],
  ])('links on the board %s are %j', (picture, links) => {
    const { grid, filled } = board(picture);
    expect([...linkablePairs(grid, filled)].map((path) => places(path.pathPoints))).toEqual(links);
  });
});

describe('drift', () => {
  it.each<[Direction[], number, (Direction | null)[]]>([
    [[1, 4], 0, [1, 4, null, null, null]],
    [[1, 4], 1, [1, 4, 1, 4, null]],
    [[4], 99, [4, 4, 4, 4, 4]],
    [[], 99, [null, null, null, null, null]],
  ])('follows and foretells %j with %i loops', (list, loops, drifts) => {
    const rule = new DriftRule(list, loops);
    expect(drifts.map(() => [rule.next, rule.advance()])).toEqual(drifts.map((drift) => [drift, drift]));
  });

  it.each([
    ['up', ['21 11', '12 12', '32 22']],
    ['down', ['21 31', '32 32', '12 22']],
    ['left', ['12 11', '21 21', '32 31']],
    ['right', ['12 12', '21 22', '32 32']],
  ] as const)('packs %s in order and spares the ring', (name, moves) => {
    expect(packingMoves(board('.a/b./.c').grid, Direction[name]).map(places)).toEqual(moves);
  });
});

describe('the deal', () => {
  it.each([
    [100, 21, { 4: 13, 6: 8 }],
    [80, 15, { 4: 5, 6: 10 }],
    [80, 21, { 2: 2, 4: 19 }],
  ])('spreads %i tiles evenly over %i kinds', (tiles, kinds, spread) => {
    const dealt = getRandomTypeArr(tiles, kinds);
    const kindsByCount: Record<number, number> = {};
    for (const kind of new Set(dealt)) {
      const count = dealt.filter((other) => other === kind).length;
      kindsByCount[count] = (kindsByCount[count] ?? 0) + 1;
    }
    expect(kindsByCount).toEqual(spread);
  });

  it.each([
    [1002, 1, 2, 0.091],
    [1002, 10, 1, 1.429],
    [72, 8, 1, 0.12],
    [72, 8, 2, 0.28],
  ])('on map %i lets the tile at %i, %i wait %f s', (id, row, col, delay) => {
    const map = jsonData1.map[id];
    expect(appearDelay(map, row, col, appearPattern(map, row, col))).toBeCloseTo(delay, 3);
  });

  it('lets tiles of any other pattern come from the lower right corner', () => {
    expect(appearDelay(jsonData1.map[1002], 10, 9, showAnction.A)).toBeCloseTo(0.15);
  });
});

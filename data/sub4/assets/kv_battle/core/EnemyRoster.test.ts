import { beforeEach, describe, expect, it } from 'vitest';
import { Rect } from '#engine';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { EnemyHouse } from '../enemies/EnemyHouse';
import { part, shootingRange, target } from '../testing/shootingRange';
import type { EnemyRoster } from './EnemyRoster';
import { gameMgr } from './GameManager';
import { layerMgr } from './LayerHelper';

describe('EnemyRoster', () => {
  const names = new Map<BaseEnemy, string>();
  const FROM = { x: 400, y: 560 };
  const square = [-130, 130].flatMap((x) => [-50, 50].map((y) => ({ x: x + 25, y: y * Math.sign(x) - 60 })));

  beforeEach(async () => {
    await shootingRange();
    names.clear();
    // The cars' centre is at world x 200; enemies of the middle lane stand at y 557 to 563.
    names.set(target(220).enemy, '420').set(target(100).enemy, '300').set(target(420).enemy, '620');
    names.set(target(200, { row: 0 }).enemy, 'low').set(part(EnemyHouse), 'house');
  });

  it.each<[string, number, (roster: EnemyRoster) => readonly BaseEnemy[], string]>([
    ['range counts its limit, at any height', 600, (r) => r.getInRangeEnemies(FROM, 100), '420 300 low'],
    ['range reaches the house at its edge', 610, (r) => r.getInRangeEnemies(FROM, 100, 0, true), '420 300 low house'],
    ['a house out of sight is no target', 1000, (r) => r.getInRangeEnemies(FROM, 999, 0, true), '420 300 620 low'],
    [
      'from above the height limit only the house is hit',
      600,
      (r) => r.getInRangeEnemies(FROM, 100, 559, true),
      'house',
    ],
    ['a blast does not count its limit', 600, (r) => r.getInManhattanRangeEnemies(FROM, 100, 50, true), '420 house'],
    ['a rectangle meets bodies', 700, (r) => r.getInRectEnemies(new Rect(440, 600, 151, 9), true), '420 620 house'],
    ['a polygon holds hit points', 900, (r) => r.getInPolyEnemy(square, layerMgr.node, true), '420 300'],
    ['all, with the house last', 900, (r) => r.getAllVisibleEnemies(true), '420 300 620 low house'],
    ['a bullet meets the first in its way', 700, (r) => [r.getFirstInRect(new Rect(440, 600, 151, 9))!], '420'],
    ['or the house', 800, (r) => [r.getFirstInRect(new Rect(680, 600, 20, 9))!], 'house'],
    ['the lowest on the left', 900, (r) => [r.getLowNearlyEnemy().leftBotNode!], '300'],
    ['the leftmost', 900, (r) => r.getMinXEnemy(2), '300 low'],
  ])('%s', (_, houseX, query, expected) => {
    part(EnemyHouse).node.x = houseX - 375;
    expect(query(gameMgr).map((enemy) => names.get(enemy))).toEqual(expected.split(' '));
  });

  it('lists by lane what it is given with a lane, for as long as that lives', () => {
    const [first, second] = gameMgr.checkEnemies;
    gameMgr.addRowEnemy(2, first);
    gameMgr.addRowEnemy(2, second);
    gameMgr.removeEnemy(first);
    expect([gameMgr.getRowEnemies(2), gameMgr.getRowEnemies(0)]).toEqual([[second], []]);
  });

  it('leaves nothing of an earlier answer in the list that it is given', () => {
    const list = [...gameMgr.checkEnemies];
    expect(gameMgr.getInRangeEnemies({ x: 620, y: 0 }, 1, 0, false, list)).toBe(list);
    expect(list.map((enemy) => names.get(enemy))).toEqual(['620']);
  });
});

// The tables of a server know nothing of what only this version of the game has.
import { expect, test } from 'vitest';
import { bundles } from '#engine';
import '../bundles';
import { PoolKey, weaponNeedNodes } from '../kv_battle/core/poolKeys';
import { completeTables } from './completeTables';
import { GameConfig } from './GameConfig';
import { MINI_MODES } from './miniModes';
import type { BallBoardInfo } from './rows/modeRows';
import { buildGameTables } from './tables/gameTables';
import { userData } from './UserData';

const { chaos, stylePos, ...served } = buildGameTables();
const twice = <Row>(rows: readonly Row[]) => [...rows, ...rows];
const withoutHp = (rows: readonly BallBoardInfo[]) => twice(rows.map((row) => ({ ...row, enemyHp: undefined })));
GameConfig.init(
  await completeTables({
    ...served,
    hero: [],
    store: [],
    dfGame: twice(served.dfGame),
    sideGame: withoutHp(served.sideGame),
    pullerGame: withoutHp(served.pullerGame),
    gunerGame: withoutHp(served.gunerGame),
    waterGame: twice(served.waterGame),
    bombardGame: twice(served.bombardGame),
    role: served.role.map((row) => ({ ...row, type: 1 })),
    battle: served.battle.map((row) => ({ ...row, bossId: 2 })),
  }),
);

test('tables that are missing come with the game, and empty ones unless the game can do without', () => {
  expect(GameConfig).toMatchObject({ chaos, stylePos, hero: served.hero, store: [] });
});

test('without hit points of its own, a level of the ball modes leaves them to the enemy table', () => {
  expect([userData.getSideEmemyHP(1), userData.getPullerEmemyHP(1), userData.getGunerEmemyHP(1)]).toEqual([0, 0, 0]);
});

test('battles find all their pieces, however heroes and weapons fight and whichever bosses the main levels have', async () => {
  const { prefabPaths } = await bundles.load('kv_battle');
  const pieces = [
    ...served.role.map(({ id }) => PoolKey.roleBullet(id)),
    ...served.hero.flatMap((row) => weaponNeedNodes({ ...row, type: 3 })),
    ...served.gameMode.map((row) => PoolKey.boss(row.boss)),
  ];
  expect(prefabPaths).toEqual(expect.arrayContaining(pieces.map((key) => `entity/${key}`)));
});

test.each(Object.values(MINI_MODES))('$row.name ends with its last board', async ({ row }) => {
  const { prefabPaths } = await bundles.load('kv_battle');
  const last = row.maxLevel();
  expect(prefabPaths).toContain(row.board(last));
  if (row.board(last + 1) !== row.board(last)) expect(prefabPaths).not.toContain(row.board(last + 1));
});

import { expect, test, vi } from 'vitest';
import { Logger, LoggerLevel } from '../QoLibs/core/Logger';
import { EBattlerType, GameConfig } from './GameConfig';
import type { GameTables } from './rows/GameTables';
import { buildGameTables } from './tables/gameTables';

const tables = buildGameTables();

// A config from a server may hold empty or duplicate rows.
GameConfig.init({
  ...tables,
  role: [{}, ...tables.role, { ...tables.role[12], hp: 1 }],
  evolve: [...tables.evolve, {}],
} as GameTables);

test('lookups skip placeholder rows and take the first that matches', () => {
  expect(GameConfig.getRoleInfoById(13)).toBe(tables.role[12]);
  expect(GameConfig.getRoleInfo(1, 3)).toBe(tables.role[12]);
  expect(GameConfig.getMaxEvolve()).toEqual({ timeline: 3, era: 6 });
  expect(GameConfig.getTimelineInfo(4)).toEqual({ timeline: 4 });
});

test('a lookup without a row gives nothing; values that are worked out say which row they lack', () => {
  expect([
    GameConfig.getEvolveInfo(7, 1),
    GameConfig.checkEvolveAward(1, 7),
    GameConfig.getWeaponSupplyInfo(5),
    GameConfig.getWaterInfo(0),
    GameConfig.getEnemyInfo(55),
    GameConfig.getRoleInfo(7, 1),
    GameConfig.getDungeonBossInfo(99),
    GameConfig.getTitanInfo(99),
  ]).toEqual(Array(8).fill(undefined));
  expect(() => GameConfig.getFoodInfo(0, 7, 1)).toThrow('food缺少: 1_7');
});

test('a dungeon that does not exist is logged', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  Logger.setLoggerLevel(LoggerLevel.ERROR);
  expect(GameConfig.getDungeonInfo()).toBe(tables.gameMode[0]);
  expect(GameConfig.getDungeonInfo(EBattlerType.TITAN, 99)).toBeUndefined();
  expect(GameConfig.getDungeonInfo(EBattlerType.SIDEGAME, 1)).toBeUndefined();
  expect(error.mock.calls.map((line) => line.slice(1))).toEqual([
    ['获取巨物副本出错: type=9, level=99'],
    ['副本异常::', 1],
  ]);
});

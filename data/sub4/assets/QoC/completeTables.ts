import { loadCode } from '#engine';
import { Logger } from '../QoLibs/core/Logger';
import { type GameTables, TABLES } from './rows/GameTables';

const isEmpty = (table: object) => Object.keys(table).length === 0;

/** Puts the game's own table in the place of each that a server lacks. Their code is loaded only then. */
export async function completeTables(served: Partial<GameTables>): Promise<GameTables> {
  const missing = (Object.keys(TABLES) as (keyof GameTables)[]).filter((name) => {
    const table = served[name];
    return !table || (TABLES[name] === 'needed' && isEmpty(table));
  });
  if (missing.length === 0) return served as GameTables;
  Logger.warn('服务器配置缺少表格, 使用内置表格:', missing.join());
  const { buildGameTables } = await loadCode('gameTables', () => import('./tables/gameTables'));
  const own = buildGameTables();
  return { ...served, ...Object.fromEntries(missing.map((name) => [name, own[name]])) } as GameTables;
}

import { loadCode } from '#engine';
import { Logger } from '../QoLibs/core/Logger';
import type { GameTables } from './rows/GameTables';

/** All tables by name: the compiler asks for a new one. */
const TABLES: Record<keyof GameTables, true> = {
  basic: true,
  battle: true,
  role: true,
  hero: true,
  enemy: true,
  food: true,
  evolve: true,
  timeline: true,
  goldTimeline: true,
  chaos: true,
  foodAd: true,
  supply: true,
  funcOpen: true,
  stylePos: true,
  drawCardRate: true,
  drawCard: true,
  cardCopywriting: true,
  cardNum: true,
  skill: true,
  skillCopywriting: true,
  skillNum: true,
  bossLevel: true,
  gameMode: true,
  gameMode2: true,
  boss: true,
  titan: true,
  store: true,
  dailyTask: true,
  clock: true,
  dfGame: true,
  sideGame: true,
  pullerGame: true,
  gunerGame: true,
  dropGame: true,
  organType: true,
  waterGame: true,
  waterOrgan: true,
  bombardGame: true,
};

/** Adds the game's own tables where a server's config lacks one. Their code is loaded only then. */
export async function completeTables(served: Partial<GameTables>): Promise<GameTables> {
  const missing = (Object.keys(TABLES) as (keyof GameTables)[]).filter((name) => !served[name]);
  if (missing.length === 0) return served as GameTables;
  Logger.warn('服务器配置缺少表格, 使用内置表格:', missing.join());
  const { buildGameTables } = await loadCode('gameTables', () => import('./tables/gameTables'));
  const own = buildGameTables();
  return { ...served, ...Object.fromEntries(missing.map((name) => [name, own[name]])) } as GameTables;
}

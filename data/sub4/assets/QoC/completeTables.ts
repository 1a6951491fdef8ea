import { loadCode } from '#engine';
import { Logger } from '../QoLibs/core/Logger';
import type { GameTables } from './rows/GameTables';

/** Every table by name. "optional" ones may be empty: the game then does without what they offer. */
const TABLES: Record<keyof GameTables, 'needed' | 'optional'> = {
  basic: 'needed',
  battle: 'needed',
  role: 'needed',
  hero: 'needed',
  enemy: 'needed',
  food: 'needed',
  evolve: 'needed',
  timeline: 'needed',
  goldTimeline: 'optional',
  chaos: 'needed',
  foodAd: 'needed',
  supply: 'optional',
  funcOpen: 'needed',
  stylePos: 'needed',
  drawCardRate: 'needed',
  drawCard: 'needed',
  cardCopywriting: 'needed',
  cardNum: 'needed',
  skill: 'needed',
  skillCopywriting: 'needed',
  skillNum: 'needed',
  bossLevel: 'optional',
  gameMode: 'needed',
  gameMode2: 'needed',
  boss: 'needed',
  titan: 'needed',
  store: 'optional',
  dailyTask: 'optional',
  clock: 'needed',
  dfGame: 'optional',
  sideGame: 'optional',
  pullerGame: 'optional',
  gunerGame: 'optional',
  dropGame: 'optional',
  organType: 'needed',
  waterGame: 'optional',
  waterOrgan: 'needed',
  bombardGame: 'optional',
};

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

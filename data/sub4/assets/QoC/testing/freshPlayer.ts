import { initPlayer, initTables } from '../index';
import type { GameRecord } from '../record/GameRecord';
import type { GameTables } from '../rows/GameTables';
import { buildGameTables } from '../tables/gameTables';

/** For tests and simulations: the tables and a new player, as after the start-up. The convoy follows the era given. */
export function freshPlayer(record: Partial<GameRecord> = {}, tables: GameTables = buildGameTables()): void {
  initTables(tables);
  initPlayer({ client: record });
}

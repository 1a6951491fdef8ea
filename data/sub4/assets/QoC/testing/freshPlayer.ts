import { initPlayer, initTables } from '../index';
import type { GameRecord } from '../record/GameRecord';
import type { GameTables } from '../rows/GameTables';
import { buildGameTables } from '../tables/gameTables';

/**
 * For tests and simulations: loads the tables and a new player, as the start-up does. The convoy matches the given era.
 */
export function freshPlayer(record: Partial<GameRecord> = {}, tables: GameTables = buildGameTables()): void {
  initTables(tables);
  initPlayer({ client: record });
}

import type { GameTables } from '../rows/GameTables';
import { BALANCE, type Balance } from './balance';
import { CARD_TABLES } from './cardTables';
import { evolveTable, foodTable, roleTable, weaponTable } from './convoyTables';
import { Curves } from './curves';
import { dungeonTables } from './dungeonTables';
import { HOME_TABLES } from './homeTables';
import { battleTable, bossTable, enemyTable, supplyTable } from './levelTables';
import { modeTables } from './modeTables';
import { SKILL_TABLES } from './skillTables';
import { STYLE_POS } from './stylePos';

/** Builds the config's section `game` from a balance. The result is plain data that could be sent as JSON. */
export function buildGameTables(balance: Balance = BALANCE): GameTables {
  const curves = new Curves(balance);
  return {
    hero: weaponTable(curves),
    role: roleTable(curves),
    food: foodTable(curves),
    evolve: evolveTable(curves),
    stylePos: STYLE_POS,
    battle: battleTable(curves),
    enemy: enemyTable(curves),
    boss: bossTable(curves),
    supply: supplyTable(),
    chaos: balance.chaos,
    ...HOME_TABLES,
    ...CARD_TABLES,
    ...SKILL_TABLES,
    ...dungeonTables(curves),
    ...modeTables(),
  };
}

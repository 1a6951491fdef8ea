// Reads the texts of a water level's rounds: "0", or groups joined by ";" whose numbers are joined by ",".
import type { WaterRound } from '../../QoC/rows/modeRows';

export interface OrganEntry {
  id: number;
  /** The column, 0 to 6. */
  posXIdx: number;
}

export interface EnemyEntry extends OrganEntry {
  hp: number;
}

function groupsOf(round: WaterRound | undefined): number[][] {
  // A server's table may hold the number 0 in place of the text.
  const text = String((round?.[0] as string | number | undefined) ?? 0);
  return text === '0' ? [] : text.split(';').map((group) => group.split(',').map(Number));
}

/** Each group is an enemy kind, its hit points, then one or more columns. */
export const enemiesOf = (round: WaterRound | undefined): EnemyEntry[] =>
  groupsOf(round).flatMap(([id, hp, ...columns]) => columns.map((posXIdx) => ({ id, hp, posXIdx })));

/** Each group is an organ id, then one or more columns. */
export const organsOf = (round: WaterRound | undefined): OrganEntry[] =>
  groupsOf(round).flatMap(([id, ...columns]) => columns.map((posXIdx) => ({ id, posXIdx })));

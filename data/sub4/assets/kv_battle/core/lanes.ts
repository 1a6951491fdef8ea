import type { Node } from '#engine';
import { PhyGroup } from './PhyGroup';

/** The road's three lanes, front to back. Enemies collide only with the enemies and walls of their own lane. */
export const LANES = [
  { container: 'enemyBot', y: -200, enemyGroup: PhyGroup.Enemy0, wallGroup: PhyGroup.Wall0, jumpFactor: 1 },
  { container: 'enemyMid', y: -110, enemyGroup: PhyGroup.Enemy1, wallGroup: PhyGroup.Wall1, jumpFactor: 0.95 },
  { container: 'enemyTop', y: -45, enemyGroup: PhyGroup.Enemy2, wallGroup: PhyGroup.Wall2, jumpFactor: 0.85 },
] as const;

export const MIDDLE_LANE = 1;

/** Encodes a lane for `LaneWalker.init`: lanes are negative numbers there, because 0 means a random lane. */
export const laneSelector = (row: number): number => row - LANES.length;
export const ANY_LANE = 0;

/**
 * Sorts what stands in a lane from back to front. By whole pixels: on the ground heights tremble by thousandths, and
 * enemies side by side would change places.
 */
export const higherFirst = (a: Node, b: Node): number => Math.round(b.y) - Math.round(a.y);

import { type Node, Vec2 } from '#engine';
import { gameMgr } from '../core/GameManager';
import type { BaseEnemy } from '../enemies/BaseEnemy';

const place = new Vec2();
const candidates: BaseEnemy[] = [];

/** A random enemy, the house included, within `range` of `from` along the road; null if there is none. */
export function randomTarget(from: Node, range: number): BaseEnemy | null {
  gameMgr.getInRangeEnemies(from.getWorldPosition(place), range, 0, true, candidates);
  return candidates.length > 0 ? candidates[Math.floor(Math.random() * candidates.length)] : null;
}

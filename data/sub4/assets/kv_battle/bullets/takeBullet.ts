import type { Point } from '#engine';
import type { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import type { PooledName } from '../core/poolContents';
import { BaseBullet } from './BaseBullet';

/**
 * Takes a bullet from the pool and puts it at `muzzle` (a world point), ready to be fired. Null if there is no such
 * pool.
 */
export function takeBullet(key: PooledName, slot: EBattleLayer, muzzle: Point): BaseBullet | null {
  const bullet = gameNodePool.take(key, BaseBullet);
  if (!bullet) return null;
  gameMgr.getLayer(slot).addChild(bullet.node).setWorldPosition(muzzle.x, muzzle.y);
  bullet.reuse();
  return bullet;
}

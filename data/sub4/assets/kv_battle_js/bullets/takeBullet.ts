import type { Point } from '#engine';
import type { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { BaseBullet } from './BaseBullet';

/** A bullet from the pool, standing at a muzzle (a world point) and ready to be fired; null if its pool is missing. */
export function takeBullet(key: string, slot: EBattleLayer, muzzle: Point): BaseBullet | null {
  const bullet = gameNodePool.take(key, BaseBullet);
  if (!bullet) return null;
  gameMgr.getLayer(slot).addChild(bullet.node).setWorldPosition(muzzle.x, muzzle.y);
  bullet.reuse();
  return bullet;
}

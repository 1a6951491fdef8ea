import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameAudio } from '../core/GameAudio';
import { GameEvent } from '../core/GameConst';
import type { FollowEffVo } from '../core/payloads';
import type { BaseEnemy } from '../enemies/BaseEnemy';

/** Sets an enemy that has survived a hit on fire, at most once in its life. The flames deal no damage. */
export function ignite(enemy: BaseEnemy): void {
  if (!enemy.isAlive() || enemy.hasAddFollowEff()) return;
  enemy.setHasBeFollowed(true);
  const fire: FollowEffVo = {
    wPos: enemy.node.worldPosition,
    isTop: true,
    isFollow: true,
    isAutoRm: false,
    isLoop: true,
    folTarget: enemy,
  };
  EventManager.instance.emit(GameEvent.BATTLE_EFF_FIRE, fire);
  GameAudio.instance.play(SoundsName.BATTLE_EFF_FIRE);
}

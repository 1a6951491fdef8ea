import type { Skeleton } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { gameMgr } from '../core/GameManager';

/** The pause between two attack animations at the highest attack rate. */
const REST_SECONDS = 0.15;

/** The time scale at which the animation fits into `period` seconds of battle time; 1 if it fits as it is. */
export function fitAttackSpeed(skeleton: Skeleton, period: number, animName: string): number {
  if (!skeleton.has(animName)) {
    Logger.error('该对象没有指定的攻击动作::', skeleton.node.name, animName);
    return 1;
  }
  const realPeriod = period / gameMgr.gameSpeed;
  const duration = skeleton.duration(animName);
  return realPeriod < duration ? (duration + REST_SECONDS) / realPeriod : 1;
}

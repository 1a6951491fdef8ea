import { tween } from '#engine';
import { LANES } from '../../kv_battle/core/lanes';
import type { BaseEnemy } from '../../kv_battle/enemies/BaseEnemy';
import { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';

/** Short enough for the flight to end before the dead soldier dissolves and returns to the pool. */
const FLIGHT_SECONDS = 0.9;
const FLIGHT = { way: [80, 300], height: [170, 420] } as const;
const BOUNCE_IMPULSE = [36, 54] as const;

/** Throws a killed soldier through the air, and bounces a surviving fighter off the ground. */
export function throwSoldier(victim: BaseEnemy): void {
  if (!(victim instanceof LaneEnemy)) return;
  if (!victim.isAlive()) fly(victim);
  // Fighters only: shooters do not collide with a floor and would fall through.
  else if (victim.isFighter()) victim.addPow({ x: 0, y: RandomUtil.random(...BOUNCE_IMPULSE) });
}

/** Uses tweens, not physics: a dying body collides with every lane's floor and would get stuck below the next one. */
function fly(soldier: LaneEnemy): void {
  const { node } = soldier;
  const body = soldier.getRigidBody();
  body.enabled = false;
  tween(node)
    .by(FLIGHT_SECONDS, { x: RandomUtil.random(...FLIGHT.way) })
    .start();
  tween(node)
    .by(FLIGHT_SECONDS / 2, { y: RandomUtil.random(...FLIGHT.height) }, { easing: 'quadOut' })
    .to(FLIGHT_SECONDS / 2, { y: LANES[soldier.row].y }, { easing: 'quadIn' })
    .call(() => (body.enabled = true))
    .start();
}

import { tween } from '#engine';
import type { BaseEnemy } from '../../kv_battle_js/enemies/BaseEnemy';
import { LANES } from '../../kv_battle_js/core/lanes';
import { LaneEnemy } from '../../kv_battle_js/enemies/LaneEnemy';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';

/** The flight ends before the dead soldier has dissolved and goes back to the pool. */
const FLIGHT_SECONDS = 0.9;
const FLIGHT = { way: [80, 300], height: [170, 420] } as const;
const BOUNCE_IMPULSE = [36, 54] as const;

/** A soldier whom the titan has killed flies through the air; a fighter who survives is bounced off the ground. */
export function throwSoldier(victim: BaseEnemy): void {
  if (!(victim instanceof LaneEnemy)) return;
  if (!victim.isAlive()) fly(victim);
  // Shooters meet no floor, so nothing would catch them.
  else if (victim.isFighter()) victim.addPow({ x: 0, y: RandomUtil.random(...BOUNCE_IMPULSE) });
}

/** Outside the physics: a dying body meets the floors of all lanes, and would be stuck below the next one. */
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

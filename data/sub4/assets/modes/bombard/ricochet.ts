import { physics, type Point, type RayHit, Vec2 } from '#engine';
import { MathHelper } from '../../kv_battle/core/MathHelper';
import ToolUtil from '../../QoC/ToolUtil';
import { E_BOMBARD_PhyGroup } from './boards';

const AIM_LINE_MAX_LENGTH = 54_000;
const MOST_HITS = 601;
/** Added to the reflected direction when the roll at an enemy fails, which bends the path to the right. */
const SWERVE = { x: 10, y: 0 };

const end = new Vec2();

/** The first wall or figure within `length` along `direction`, which must be a unit vector. */
export function castLeg(origin: Point, direction: Point, length: number): RayHit | null {
  return physics.raycast(origin, end.copy(direction).scale(length).add(origin), E_BOMBARD_PhyGroup.sidePlank2);
}

/**
 * The corners of a shot's path, in world coordinates. The path bounces off walls and ends at the player's own figure;
 * at an enemy it ends if a roll of 1 to 100 is below `enemyDeadRate`.
 */
export function ricochetPath(start: Point, startDirection: Point, enemyDeadRate = 0): Vec2[] {
  const corners: Vec2[] = [];
  const origin = new Vec2().copy(start);
  const direction = new Vec2().copy(startDirection);
  let left = AIM_LINE_MAX_LENGTH;
  for (let hits = 0; hits < MOST_HITS && left > 0; hits++) {
    const hit = castLeg(origin, direction, left);
    if (!hit) return [...corners, direction.scale(left).add(origin)];
    const { point, normal, distance, collider } = hit;
    const isEnemy = collider.node.name.includes('Enemy');
    const endsHere =
      collider.node.name.includes('selfRole') || (isEnemy && ToolUtil.randomNumber(1, 100) < enemyDeadRate);
    if (endsHere) return [...corners, point.clone()];
    MathHelper.reflect_v2(direction, normal);
    origin.copy(point);
    if (isEnemy) {
      direction.add(SWERVE).normalize();
      // Step out of the collider: a ray that starts inside hits it at once, and the roll would repeat for every pixel.
      do origin.add(direction);
      while (collider.node.containsPoint(origin));
    } else {
      corners.push(point.clone());
    }
    left -= distance;
  }
  return corners;
}

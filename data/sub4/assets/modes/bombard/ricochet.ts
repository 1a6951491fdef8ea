import { physics, type Point, type RayHit, Vec2 } from '#engine';
import ToolUtil from '../../QoC/ToolUtil';
import { E_BOMBARD_PhyGroup } from './boards';

const AIM_LINE_MAX_LENGTH = 54_000;
const MOST_HITS = 601;
/** Added to the reflected direction of a path that an enemy's luck turns aside. */
const SWERVE = { x: 10, y: 0 };

const end = new Vec2();

/** The first wall or figure on a straight way of that length. `direction` has the length 1. */
export function castLeg(origin: Point, direction: Point, length: number): RayHit | null {
  return physics.raycast(origin, end.copy(direction).scale(length).add(origin), E_BOMBARD_PhyGroup.sidePlank2);
}

/**
 * The corners of a shot's way, in the world. It bounces off walls and ends at the player's own figure; at an enemy it
 * ends if a roll of 1 to 100 stays below `enemyDeadRate`.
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
    direction.subtract(normal.clone().scale(2 * (direction.x * normal.x + direction.y * normal.y)));
    origin.copy(point);
    if (isEnemy) {
      direction.add(SWERVE).normalize();
      // A ray that starts inside a collider meets it at once, and the enemy would roll again for every pixel.
      do origin.add(direction);
      while (collider.node.containsPoint(origin));
    } else {
      corners.push(point.clone());
    }
    left -= distance;
  }
  return corners;
}

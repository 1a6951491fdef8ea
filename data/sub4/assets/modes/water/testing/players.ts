// Simulated players of the water mode. Each chooses an angle: degrees from straight up, to the left.
import { DEGREES, director, type Node, type Point, RADIANS, view } from '#engine';
import type { Headless } from '#engine/testing/headless';
import { EnemyWater } from '../EnemyWater';
import { OrganKind } from '../poolKeys';
import { WaterBaseSensor } from '../WaterBaseSensor';
import { WaterShooter } from '../WaterShooter';
import { worthsOf } from './scouts';

export const cannon = () => director.root.getComponentInChildren(WaterShooter)!;
export const swimmers = () => director.root.getComponentsInChildren(EnemyWater).filter((it) => it.isAlive());
export const organs = () => director.root.getComponentsInChildren(WaterBaseSensor);

/** A point on the screen that the cannon aims at with that angle. */
export function aimPoint(angle: number): Point {
  const { x, y } = cannon().node.worldPosition;
  return { x: x - 100 * Math.sin(angle * RADIANS), y: y + 100 * Math.cos(angle * RADIANS) };
}

export const fire = (stage: Headless, angle: number) => stage.drag(aimPoint(0), aimPoint(angle), 1);

const lowest = (things: readonly { node: Node }[]) =>
  things
    .map(({ node }) => node)
    .filter(({ worldY }) => worldY < view.height)
    .toSorted((a, b) => a.worldY - b.worldY)
    .at(0);

function angleTo({ worldX, worldY }: Node): number {
  const { x, y } = cannon().node.worldPosition;
  return Math.atan2(x - worldX, y - worldY > 0 ? 0 : worldY - y) * DEGREES;
}

export const WATER_PLAYERS: Record<string, (random: () => number) => number> = {
  blind: (random) => 140 * random() - 70,
  /** Straight at a pickup, or else at the lowest enemy, and up to 3° off. */
  plain(random) {
    const pickup = lowest(organs().filter(({ funcTag }) => funcTag === OrganKind.BUFF || funcTag === OrganKind.WEAPON));
    const enemy = lowest(swimmers());
    const target = pickup && (!enemy || (enemy.worldY > 600 && random() < 0.6)) ? pickup : enemy;
    return (target ? angleTo(target) : 0) + 6 * random() - 3;
  },
  /** The best of twelve angles, and up to 1° off. */
  keen(random) {
    const angles = Array.from({ length: 12 }, (_, index) => ((index + random()) * 150) / 12 - 75);
    const worths = worthsOf(cannon(), angles);
    return angles[worths.indexOf(Math.max(...worths))] + 2 * random() - 1;
  },
};

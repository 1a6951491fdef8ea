// The geometry of the two bombard boards, from the middle of the screen. A figure's block is its collider.
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import type { Block } from '../shared/places';

/** Shells and the boulder are `Bullet`. The line shooter's ray sees only `sidePlank2`: the walls and the figures. */
export const E_BOMBARD_PhyGroup = {
  Bullet: PhyGroup.sideBullet,
  sidePlank1: PhyGroup.sidePlank1,
  sidePlank2: PhyGroup.sidePlank2,
} as const;

const figure = (x: number, feet: number): Block => ({ x, y: feet + 55, width: 60, height: 110 });

/** The boulder crushes Enemy1, drops off the ledge and rolls back down the ramp over two more. Enemy4 hangs in the air. */
export const COAST = {
  pivot: { x: -236, y: -11 },
  restAngle: 20,
  selfRole: figure(-328, -73),
  /** wall0 to wall2: pillar, ledge, ramp. */
  walls: [
    { x: -300, y: -423, width: 220, height: 700 },
    { x: 95, y: 45, width: 300, height: 52 },
    { x: 165, y: -293, width: 540, height: 40, angle: 17 },
  ] as Block[],
  ball: { x: 121, y: 121, radius: 50 },
  enemies: [figure(217, 71), figure(185, -266), figure(45, -309), figure(-35, 207)],
};

/**
 * No straight shot reaches the captain: it must bounce up the shaft between two plates. A level shot hits the player.
 */
export const CAVE = {
  pivot: { x: -179, y: -421 },
  restAngle: 45,
  selfRole: figure(-277, -483),
  /** wall1 and wall2. */
  walls: [
    { x: 81, y: -168, width: 52, height: 630 },
    { x: -349, y: -68, width: 52, height: 830 },
  ] as Block[],
  enemy: { x: 269, y: 337, width: 76, height: 140 },
};

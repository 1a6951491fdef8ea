// Sliding rows and turning wheels. Positions are computed from the board's age alone, so they never drift.
import type { Node } from '#engine';
import type { SlidingRow } from '../../../QoC/tables/boards/Board';

const TURN_SECONDS = 8;

/** Pixels to the right of the row's starting place. */
export const slidBy = (row: SlidingRow, age: number): number => row.by * (1 - Math.abs(((age / row.seconds) % 2) - 1));

/** Degrees, counter-clockwise. A `rotateSpeed` that is missing or 0 counts as 1. */
export const turnedBy = (rotateSpeed: number | undefined, age: number): number =>
  (360 / TURN_SECONDS) * (rotateSpeed || 1) * age;

/** Turns a wheel whose children circle with it and stay upright. */
export function turnWheel(wheel: Node, angle: number): void {
  wheel.angle = angle;
  for (let i = 0; i < wheel.children.length; i++) wheel.children[i].angle = -angle;
}

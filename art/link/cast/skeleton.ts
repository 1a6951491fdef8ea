// The skeleton that all five figures share. A figure is 300 high with its hat, faces right and stands on 0,0.
import type { Bones } from '../../core/bones';

/** The plank that a figure holds up is hinged on a post in front of it. */
export const PLANK = { x: 112, y: -60, length: 172, thick: 24 };

// N = near arm or leg, F = far one; 1 = upper, 2 = lower part.
const JOINTS = {
  root: [null, 0, 0],
  hip: ['root', 0, -62],
  torso: ['hip', 0, 0],
  skirt: ['hip', 0, -10],
  head: ['torso', 6, -56],
  hat: ['head', -4, -92],
  hairB: ['head', -40, -62],
  armF1: ['torso', 20, -44],
  armF2: ['armF1', 0, 32],
  slvF: ['torso', 20, -44],
  armN1: ['torso', -14, -44],
  armN2: ['armN1', 0, 32],
  slvN: ['torso', -14, -44],
  legF1: ['hip', 13, -2],
  legF2: ['legF1', 0, 30],
  legN1: ['hip', -11, -2],
  legN2: ['legN1', 0, 30],
  sweat: ['head', 0, -46],
  /** Stands still, whatever the body does. */
  ground: [null, 0, 0],
  plank: [null, PLANK.x, PLANK.y],
  /** The game turns its own plank to point at this bone. */
  aim: ['plank', 0, -92],
} as const;

export type Bone = keyof typeof JOINTS;
export const BONES: Bones<Bone> = JOINTS;

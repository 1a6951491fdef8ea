// The geometry types of the small modes' boards. Design pixels, y up, degrees counter-clockwise.

export interface Place {
  x: number;
  y: number;
}

/** A rectangle positioned by its centre. */
export interface Block extends Place {
  width: number;
  height: number;
  angle?: number;
}

/** The distance from every gun's pivot to its muzzle. */
export const BARREL = 92;

// How the boards of the small modes give their geometry. Design pixels, y up, degrees counter-clockwise.

export interface Place {
  x: number;
  y: number;
}

/** A box round its middle. */
export interface Block extends Place {
  width: number;
  height: number;
  angle?: number;
}

/** From the pivot of every gun to its muzzle. */
export const BARREL = 92;

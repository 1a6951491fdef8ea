/**
 * How well the stones of each level hold on to each other, in rows of three levels, tuned with `npm run balance:link`.
 * At 0 they run like water through the first gap of one tile. At 1 they lie in heaps on every ledge. Above 1 more and
 * more of them don't roll once they are between the tiles, and at 2 none does: then nearly the whole board must go.
 * The levels form a saw-tooth: its peaks are 5, 11, 14, 18, 21, 24 and 27, and an easy level follows each.
 */
const GRIP = [
  [0, 0, 0],
  [0, 0, 1.7],
  [1, 0.6, 0.4],
  [0, 0.3, 1.4],
  [0.7, 0.5, 1.3],
  [1.4, 1.9, 0.38],
  [1.3, 1.8, 1.9],
  [1, 0.8, 1.85],
  [0.4, 0.5, 0.24],
  [1.8, 1.9, 2],
].flat();

export interface StoneGrip {
  friction: number;
  angularDamping: number;
  /** The share of stones that slide instead of rolling. */
  slidingShare: number;
}

export function stoneGrip(levelId: number): StoneGrip {
  const grip = GRIP[levelId - 1] ?? 0;
  const hold = Math.min(1, grip);
  return { friction: 0.01 + 0.6 * hold, angularDamping: 1.5 + 14 * hold, slidingShare: grip - hold };
}

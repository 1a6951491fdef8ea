/**
 * How much the stones of each level grip each other (three levels a row), tuned with `npm run balance:link`. At 0 they
 * flow like water through a gap of one tile; at 1 they heap up on every ledge. Above 1 a growing share stops rolling in
 * the pit, and at 2 all do, so that nearly the whole board must be cleared. The difficulty is a saw-tooth with peaks at
 * levels 5, 11, 14, 18, 21, 24 and 27, each followed by an easy level.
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

/** The level table has a row for each of these. */
export const LAST_LEVEL = GRIP.length;

interface StoneGrip {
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

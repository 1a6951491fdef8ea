/**
 * How well the stones of each level hold on to each other, in rows of three levels, tuned with `npm run balance:link`.
 * At 0 they run like water through the first gap of one tile. At 1 they lie in heaps on every ledge, so that most of
 * the board must go: that suits the levels with a long clock, and those whose drift opens a whole side early.
 */
const GRIP = [
  [0, 0, 0],
  [0.1, 0.05, 1],
  [1, 1, 0.75],
  [0.5, 0.2, 1],
  [0.85, 0.45, 1],
  [1, 1, 0.22],
  [1, 1, 1],
  [1, 0.95, 1],
  [0.5, 0.55, 0.24],
  [1, 1, 1],
].flat();

export function stoneGrip(levelId: number): { friction: number; angularDamping: number } {
  const grip = GRIP[levelId - 1] ?? 0;
  return { friction: 0.01 + 0.6 * grip, angularDamping: 1.5 + 14 * grip };
}

/**
 * The energy level with which an era's convoy wins each level every other time, from level 1 to the one after its own.
 * By universe and era. Prices follow these values: measure them anew with `npm run balance:war -- --needs` after a change to
 * waves, weapons or enemies.
 */
// oxfmt-ignore
export const ENERGY_NEEDS = [
  [[1, 17], [0, 8, 16], [0, 4, 8, 18], [0, 1, 6, 12, 18], [0, 0, 1, 6, 14, 25], [0, 0, 5, 9, 14, 24]],
  [[2, 7], [0, 3, 17], [0, 3, 9, 17], [0, 2, 8, 10, 21], [0, 0, 3, 5, 15, 29], [0, 0, 2, 4, 12, 24]],
  [[4, 12], [0, 8, 13], [0, 7, 9, 29], [0, 0, 3, 11, 22], [0, 0, 2, 14, 18, 24], [0, 0, 4, 8, 14, 21]],
];

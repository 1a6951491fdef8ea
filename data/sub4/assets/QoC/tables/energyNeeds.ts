/**
 * The energy level with which an era's convoy wins each level every other time, from level 1 to its own.
 * By universe and era. Prices follow these values: measure them anew with `npm run balance:war -- --needs` after a change to
 * waves, weapons or enemies.
 */
// oxfmt-ignore
export const ENERGY_NEEDS = [
  [[1], [0, 10], [0, 5, 8], [0, 1, 6, 9], [0, 0, 1, 5, 16], [0, 2, 4, 8, 16, 20]],
  [[2], [0, 5], [0, 2, 9], [0, 1, 5, 10], [0, 0, 1, 5, 14], [0, 0, 1, 2, 10, 19]],
  [[2], [0, 11], [0, 10, 7], [0, 0, 2, 10], [0, 2, 2, 13, 15], [0, 1, 1, 6, 13, 22]],
];

/**
 * The energy level with which an era's convoy wins each level every other time, from level 1 to its own, by universe and
 * era: the need of the plain player or of the newcomer, who never reorders his cars, whichever is higher. Prices follow
 * these values: measure them anew with `npm run balance:war -- --needs` after a change to waves, weapons or enemies.
 */
// oxfmt-ignore
export const ENERGY_NEEDS = [
  [[3], [0, 7], [0, 1, 12], [0, 2, 8, 20], [0, 0, 1, 11, 27], [0, 1, 2, 6, 21, 33]],
  [[6], [0, 14], [0, 5, 19], [0, 4, 9, 23], [0, 0, 2, 11, 25], [0, 0, 1, 1, 12, 32]],
  [[1], [0, 13], [0, 3, 18], [0, 0, 5, 13], [0, 0, 6, 11, 25], [0, 0, 1, 5, 13, 31]],
];

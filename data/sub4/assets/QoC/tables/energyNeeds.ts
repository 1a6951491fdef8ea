/**
 * The energy level with which an era's convoy wins each level every other time, from level 1 to its own, by universe and
 * era: the need of the plain player or of the newcomer, who never reorders his cars, whichever is higher. Prices follow
 * these values: measure them anew with `npm run balance:war -- --needs` after a change to waves, weapons or enemies.
 */
// oxfmt-ignore
export const ENERGY_NEEDS = [
  [[4], [0, 8], [0, 1, 12], [0, 1, 8, 19], [0, 0, 1, 10, 26], [0, 1, 2, 6, 21, 33]],
  [[6], [0, 15], [0, 5, 19], [0, 4, 9, 23], [0, 0, 2, 12, 22], [0, 0, 1, 2, 10, 30]],
  [[2], [0, 14], [0, 5, 19], [0, 0, 5, 13], [0, 0, 6, 13, 23], [0, 0, 2, 5, 13, 29]],
];

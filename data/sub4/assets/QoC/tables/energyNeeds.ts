/**
 * The energy level with which an era's convoy wins each level every other time, from level 1 to its own, by universe and
 * era: the need of the plain player or of the newcomer, who never reorders his cars, whichever is higher. Prices follow
 * these values: measure them anew with `npm run balance:war -- --needs` after a change to waves, weapons or enemies.
 */
// oxfmt-ignore
export const ENERGY_NEEDS = [
  [[3], [0, 16], [0, 5, 21], [0, 1, 7, 16], [0, 0, 2, 5, 19], [0, 2, 4, 8, 16, 25]],
  [[6], [0, 17], [0, 8, 17], [0, 6, 7, 16], [0, 0, 2, 6, 23], [0, 0, 1, 2, 12, 26]],
  [[5], [0, 19], [0, 10, 16], [0, 0, 2, 10], [0, 4, 3, 13, 31], [0, 1, 1, 6, 16, 25]],
];

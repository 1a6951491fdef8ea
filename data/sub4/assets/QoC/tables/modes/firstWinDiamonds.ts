/** What the first win of a small mode's level pays. */
export const firstWinDiamonds = (level: number) => 15 + 5 * level;

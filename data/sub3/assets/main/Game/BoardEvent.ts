/** Events on the board's node, for the screen around it. */
export const BoardEvent = {
  /** The next drift or the undo memory is another. */
  CHANGED: 'changed',
  /** A link was refused, or a bomb went off. */
  WRONG: 'wrong',
  WON: 'won',
  RESTART: 'restart',
} as const;

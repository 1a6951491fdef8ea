/** Events that the board emits on its node for the play screen. */
export const BoardEvent = {
  /** The next drift direction or the undo memory has changed. */
  CHANGED: 'changed',
  /** A link was refused, or a bomb went off. */
  WRONG: 'wrong',
  WON: 'won',
  /** No pair can be linked: only a shuffle helps. */
  DEAD: 'dead',
  RESTART: 'restart',
} as const;

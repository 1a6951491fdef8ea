// The page frame's splash covers the canvas until the first picture, and shows the message of a game that can't go on.

/** Tells the player in plain words and offers to try again; the log gets the reason. */
export function showFailure(reason: unknown): void {
  console.error('[engine] The game can not go on:', reason);
  dispatchEvent(new Event('game-failed'));
}

export function removeSplash(): void {
  dispatchEvent(new Event('game-shown'));
}

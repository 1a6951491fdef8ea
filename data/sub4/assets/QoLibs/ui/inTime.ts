import { tween } from '#engine';

/** Seconds until the player gets the game back from files that hang. */
const LONGEST_WAIT = 15;

/** Fails if the files take too long. They may still come, for the next try. */
export const inTime = <T>(files: Promise<T>): Promise<T> =>
  Promise.race([
    files,
    new Promise<never>((_, giveUp) =>
      tween({})
        .delay(LONGEST_WAIT)
        .call(() => giveUp(new Error(`Some files have not come within ${LONGEST_WAIT} s`)))
        .start(),
    ),
  ]);

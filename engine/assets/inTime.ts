import { tween } from '../tween/Tween';

/** Fails if the files take longer than `seconds`: the player gets the game back. They may still come, for the next try. */
export const inTime = <T>(files: Promise<T>, seconds = 15): Promise<T> =>
  Promise.race([
    files,
    new Promise<never>((_, giveUp) =>
      tween({})
        .delay(seconds)
        .call(() => giveUp(new Error(`Some files have not come within ${seconds} s`)))
        .start(),
    ),
  ]);

/** How often a file is asked for: on a phone's network single requests fail. */
export const TRIES = 3;

/** Loads a file in up to three tries, and tells `load` how many have failed. */
export async function retried<T>(load: (failed: number) => Promise<T>, failed = 0): Promise<T> {
  try {
    return await load(failed);
  } catch (error) {
    if (failed + 1 === TRIES) throw error;
    return retried(load, failed + 1);
  }
}

/** How often a file is asked for: on a phone's network single requests fail. */
export const TRIES = 3;
const FIRST_PATIENCE_MS = 20_000;

/**
 * Loads a file in up to three tries. `load` is told how long each may take: twice as long as the one before, so that a
 * request that hangs costs little, and a slow network gets its time.
 */
export async function retried<T>(load: (patienceMs: number) => Promise<T>, failed = 0): Promise<T> {
  try {
    return await load(FIRST_PATIENCE_MS * 2 ** failed);
  } catch (error) {
    if (failed + 1 === TRIES) throw error;
    return retried(load, failed + 1);
  }
}

/** How often a file is asked for: on a phone's network single requests fail. */
export const TRIES = 3;

/** Loads a file in up to three tries. */
export async function retried<T>(load: () => Promise<T>, triesLeft = TRIES): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (triesLeft === 1) throw error;
    return retried(load, triesLeft - 1);
  }
}

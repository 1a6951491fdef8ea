import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

/** Frees whatever nothing refers to any more, so that a `WeakRef` to it is empty afterwards. */
export async function collectGarbage(): Promise<void> {
  // A `WeakRef` keeps its target until the end of the task in which it was made or read.
  await new Promise((resolve) => setImmediate(resolve));
  setFlagsFromString('--expose-gc');
  (runInNewContext('gc') as () => void)();
}

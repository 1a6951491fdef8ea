const running = new Set<Promise<unknown>>();

/** Registers a load that takes real time, so that a stepped clock can wait for it. */
export function tracked<T>(load: Promise<T>): Promise<T> {
  const forget = () => running.delete(load);
  running.add(load);
  load.then(forget, forget);
  return load;
}

/** Waits for the loads under way; true if there were any. Their continuations may start more, so call it in a loop. */
export async function awaitLoads(): Promise<boolean> {
  if (running.size === 0) return false;
  await Promise.allSettled(running);
  return true;
}

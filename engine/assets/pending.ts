const running = new Set<Promise<unknown>>();

/** Notes a load that takes real time, so that a stepped clock can stand still for it. */
export function tracked<T>(load: Promise<T>): Promise<T> {
  const forget = () => running.delete(load);
  running.add(load);
  load.then(forget, forget);
  return load;
}

/** Waits for the loads under way; true if there were any. What waited for them may have begun more. */
export async function awaitLoads(): Promise<boolean> {
  if (running.size === 0) return false;
  await Promise.allSettled(running);
  return true;
}

// Captured before any test fakes the timers.
const nextTask = setImmediate;

/** Lets all pending promise callbacks run. */
export const settle = (): Promise<void> => new Promise((resolve) => nextTask(resolve));

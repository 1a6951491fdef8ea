// Taken before any test fakes the timers.
const nextTask = setImmediate;

/** Lets every promise run that can. */
export const settle = (): Promise<void> => new Promise((resolve) => nextTask(resolve));

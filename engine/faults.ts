/** What the engine does with an error that it has caught so that the frame can go on. */
export type FaultListener = (where: string, error: unknown) => void;

const told = new Set<string>();

/** Logs each fault once: a hook that throws does so sixty times a second. */
const logOnce: FaultListener = (where, error) => {
  const line = `[engine] ${where}: ${error instanceof Error ? error.message : String(error)}`;
  if (told.has(line)) return;
  told.add(line);
  console.error(line, error);
};

let listener = logOnce;

export const reportFault: FaultListener = (where, error) => listener(where, error);

/** Sends faults to a test's or tool's listener instead of the log; null restores the log. */
export function onFault(next: FaultListener | null): void {
  listener = next ?? logOnce;
}

/** Runs `run` and reports an exception as a fault instead of throwing it. */
export function guarded(where: string, run: () => unknown): void {
  try {
    run();
  } catch (error) {
    reportFault(where, error);
  }
}

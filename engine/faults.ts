/** What the engine does with an error that it has caught so that the frame can go on. */
export type FaultListener = (where: string, error: unknown) => void;

const told = new Set<string>();

/** A hook that throws does so sixty times a second: the log gets each reason once. */
const logOnce: FaultListener = (where, error) => {
  const line = `[engine] ${where}: ${error instanceof Error ? error.message : String(error)}`;
  if (told.has(line)) return;
  told.add(line);
  console.error(line, error);
};

let listener = logOnce;

export const reportFault: FaultListener = (where, error) => listener(where, error);

/** Tests and tools take the faults instead of the log; null gives them back. */
export function onFault(next: FaultListener | null): void {
  listener = next ?? logOnce;
}

/** Runs foreign code that must not take its caller down. */
export function guarded(where: string, run: () => unknown): void {
  try {
    run();
  } catch (error) {
    reportFault(where, error);
  }
}

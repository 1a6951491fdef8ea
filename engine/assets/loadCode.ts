import { tracked } from './pending';

const LIMIT_MS = 60_000;

interface OpenImport {
  /** Settles with the import, or fails at the limit. */
  readonly limited: Promise<unknown>;
  readonly limit: AbortSignal;
}

const unanswered = new Map<string, OpenImport>();
let stuckListener: ((reason: string) => void) | null = null;

/** Hears of an import that is asked for again while it still hangs: no browser sends that request a second time. */
export function onStuckImport(listener: (reason: string) => void): void {
  stuckListener = listener;
}

/** For code that no further `import()` can bring: the player is offered a fresh page. */
export function reportStuckImport(reason: string): Error {
  stuckListener?.(reason);
  return new Error(reason);
}

/** Whether an import has passed the limit and still hangs. Then load nothing in the background: see `onStuckImport`. */
export const isCodeStuck = (): boolean => [...unanswered.values()].some(({ limit }) => limit.aborted);

/**
 * The way to call `import()`: code that has not come within the limit fails like a missing file. Further tries under
 * that name fail at once until the request ends, so that a caller's retries don't multiply the wait.
 */
export function loadCode<T>(name: string, importIt: () => Promise<T>, limitMs = LIMIT_MS): Promise<T> {
  const reason = `${name} has not come within ${limitMs / 1000} s`;
  const open = unanswered.get(name);
  if (open?.limit.aborted) stuckListener?.(reason);
  if (open) return open.limited as Promise<T>;

  // Unlike a timer, this signal runs on under a stepped clock, which stands still for the load.
  const limit = AbortSignal.timeout(limitMs);
  const request = importIt().finally(() => unanswered.delete(name));
  const limited = new Promise<T>((resolve, reject) => {
    const giveUp = () => reject(new Error(reason));
    limit.addEventListener('abort', giveUp);
    // A listener that stayed would keep what was loaded in memory until the limit.
    void request.then(resolve, reject).finally(() => limit.removeEventListener('abort', giveUp));
  });
  unanswered.set(name, { limited, limit });
  return tracked(limited);
}

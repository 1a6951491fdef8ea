const LEVELS = { error: 1, debug: 4 } as const;

const writer =
  (kind: keyof typeof LEVELS, write: 'error' | 'log') =>
  (...parts: unknown[]): void => {
    if (logger.level >= LEVELS[kind]) console[write]('[varn]', ...parts);
  };

/** The SDK's log. Level 0 is silent, 5 writes everything. */
export const logger = { level: LEVELS.error as number, error: writer('error', 'error'), debug: writer('debug', 'log') };

import { afterEach, beforeEach, vi } from 'vitest';

/** Silences the game's log and warnings in the calling test file; errors still show. */
export function quiet(): void {
  beforeEach(() => {
    for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  });
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });
}

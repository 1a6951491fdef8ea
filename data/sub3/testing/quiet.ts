import { afterEach, beforeEach, vi } from 'vitest';

/** The game logs every step. Tests that call this hear only its errors. */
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

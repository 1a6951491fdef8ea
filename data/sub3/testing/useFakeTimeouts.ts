import { onTestFinished, vi } from 'vitest';

/** Fakes timeouts and intervals for the running test. Frames and promises run as before. */
export function useFakeTimeouts(): void {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval'] });
  onTestFinished(() => void vi.useRealTimers());
}

import { onTestFinished, vi } from 'vitest';

/** From now on the running test advances timeouts and intervals by hand. Frames and promises run as before. */
export function useFakeTimeouts(): void {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval'] });
  onTestFinished(() => void vi.useRealTimers());
}

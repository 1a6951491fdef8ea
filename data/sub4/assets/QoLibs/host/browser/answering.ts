import { ErrorCode, getSystemError } from '../../core/CustomError';
import type { Callbacks, HostError } from '../HostApi';

// Calls back asynchronously, like a real host. Uses a microtask, because a closing page runs no further tasks.

export function answer<Result>(callbacks: Callbacks<Result>, result: Result): void {
  queueMicrotask(() => {
    callbacks.success?.(result);
    callbacks.complete?.();
  });
}

export function refuse(
  callbacks: Omit<Callbacks, 'success'> = {},
  error: HostError = getSystemError(ErrorCode.NOT_SUPPORT),
): void {
  queueMicrotask(() => {
    callbacks.fail?.(error);
    callbacks.complete?.();
  });
}

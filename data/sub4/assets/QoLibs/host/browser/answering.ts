import { ErrorCode, getSystemError } from '../../core/CustomError';
import type { Callbacks, HostError } from '../HostApi';

// Like a real host, the browser's defaults never call back inside the call. They do so before the next task, though:
// a page that is being closed gets no further one.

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

import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';

const file = readFileSync('node_modules/@dimforge/rapier2d/rapier_wasm2d_bg.wasm');

const hang = (_: string, { signal }: RequestInit = {}) =>
  new Promise<Response>((_answer, fail) => signal?.addEventListener('abort', () => fail(signal.reason as Error)));

test('a request for the physics library that hangs costs 20 s, not the battle', async () => {
  vi.useFakeTimers();
  const request = vi.fn<typeof hang>(async () => new Response(file)).mockImplementationOnce(hang);
  vi.stubGlobal('fetch', request);
  const loading = import('./rapier.loader');
  await vi.waitFor(() => expect(request).toHaveBeenCalled());
  await vi.advanceTimersByTimeAsync(20_000);
  expect((await loading).library).toBeInstanceOf(WebAssembly.Module);
});

import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';

const file = readFileSync('node_modules/@dimforge/rapier2d/rapier_wasm2d_bg.wasm');

test('a request for the physics library that hangs costs 20 s, not the battle', async () => {
  vi.useFakeTimers();
  const hanging = new Promise<void>((asked) => {
    const request = vi.fn<(url: string, options: { signal: AbortSignal }) => Promise<Response>>();
    request.mockImplementationOnce((_, { signal }) => {
      asked();
      return new Promise((_answer, fail) => signal.addEventListener('abort', () => fail(signal.reason as Error)));
    });
    vi.stubGlobal('fetch', request.mockResolvedValue(new Response(file)));
  });
  const loading = import('./rapier.loader');
  await hanging;
  await vi.advanceTimersByTimeAsync(20_000);
  expect((await loading).library).toBeInstanceOf(WebAssembly.Module);
});

/**
 * Where a worker compiles the physics library for the page, that code; null if the worker has failed. Otherwise the
 * library is compiled where it runs, which would cost the page frames.
 */
export const compiled: { library: Promise<WebAssembly.Module | null> | null } = { library: null };

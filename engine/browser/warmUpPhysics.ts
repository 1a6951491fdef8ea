const PATIENCE_MS = 4000;

/**
 * Chromium compiles each function of the physics library at its first call, and the first step then freezes the page
 * for most of a second, on a cheap phone for three. Compiled code is shared within a process, so a worker takes that
 * first step. Whatever goes wrong here costs only that freeze.
 */
export async function warmUpPhysics(loading: Promise<unknown>): Promise<void> {
  if (!navigator.userAgent.includes('Chrome/')) return;
  let worker: Worker | undefined;
  const stepped = new Promise((done) => {
    worker = new Worker(new URL('./warmUp.worker.ts', import.meta.url), { type: 'module' });
    worker.onmessage = worker.onerror = done;
    loading.then(() => setTimeout(done, PATIENCE_MS), done);
  });
  // The compiled code is kept only while some thread holds the library, so the worker stays until the page has loaded
  // it.
  await Promise.allSettled([stepped, loading]);
  worker?.terminate();
}

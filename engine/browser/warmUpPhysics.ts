import { compiled } from '../physics/compiled';
import { isChromium } from './isChromium';

const PATIENCE_MS = 8000;

/**
 * Compiling the physics library takes the page's time, and so does its first step: Chromium compiles each function at its
 * first call. Together they freeze a cheap phone for seconds, so a worker does both. It hands the code to the page before
 * that first step, and what the step compiles is shared. Whatever goes wrong here costs only the freeze.
 */
export async function warmUpPhysics(): Promise<void> {
  if (!isChromium()) return;
  let worker: Worker | undefined;
  const stepped = new Promise<void>((done) => {
    const code = new Promise<WebAssembly.Module | null>((handOver) => {
      const end = () => {
        handOver(null);
        done();
      };
      setTimeout(end, PATIENCE_MS);
      worker = new Worker(new URL('./warmUp.worker.ts', import.meta.url), { type: 'module' });
      worker.onerror = (event) => {
        // Else it counts as an error of the page, whose splash would say that the game could not run.
        event.preventDefault();
        end();
      };
      worker.onmessage = ({ data }: MessageEvent<WebAssembly.Module | 'stepped'>) =>
        data === 'stepped' ? end() : handOver(data);
    });
    // A web view may refuse the worker.
    compiled.library = code.catch(() => {
      done();
      return null;
    });
  });
  await stepped;
  worker?.terminate();
}

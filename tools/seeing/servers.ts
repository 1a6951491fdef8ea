import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, createServer, preview } from 'vite';

/** Only an isolated page has a clock finer than 0.1 ms, which the benches need. */
const FINE_CLOCK = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'credentialless' };

export interface Served {
  /** Of the package's root, with a closing slash. */
  url: string;
  close(): Promise<void>;
}

/** The sources as they are; nothing reloads while a tool is at work. Only in mode "development" the host's stand-in is there. */
export async function serveSources(mode = 'seeing'): Promise<Served> {
  const server = await createServer({ mode, logLevel: 'error', server: { port: 0, hmr: false, watch: null } });
  await server.listen();
  return { url: server.resolvedUrls!.local[0], close: () => server.close() };
}

/** The package as it ships, with the stage page added (or that page alone), from a folder below the origin's root. */
export async function serveBuild(mode: 'test' | 'stage' | 'monkey' = 'test'): Promise<Served & { folder: string }> {
  const root = mkdtempSync(join(tmpdir(), 'box-'));
  const folder = join(root, 'box');
  const quiet = { mode, logLevel: 'error' } as const;
  await build({ ...quiet, build: { outDir: folder, emptyOutDir: true } });
  const server = await preview({ ...quiet, build: { outDir: root }, preview: { port: 0, headers: FINE_CLOCK } });
  return {
    url: `${server.resolvedUrls!.local[0]}box/`,
    folder,
    async close() {
      await server.close();
      rmSync(root, { recursive: true, force: true });
    },
  };
}

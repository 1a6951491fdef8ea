// Runs a TypeScript tool on plain Node.js: `node tools/run.mjs path/to/tool.ts [arguments]`.
// A tool exports `main(args)`: its work must happen while the module runner is open, since games load bundles lazily.
import { resolve } from 'node:path';
import { createServer } from 'vite';
import { createNodeImportMeta, ModuleRunner } from 'vite/module-runner';

const [file, ...args] = process.argv.slice(2);
const server = await createServer({
  configFile: false,
  logLevel: 'error',
  publicDir: false,
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, ws: false, watch: null },
});
// Direct calls: Vite's message transport draws ids from `Math.random` and sets timers, which disturbs a seeded game.
const transport = { invoke: (request) => server.environments.ssr.hot.handleInvoke(request) };
const runner = new ModuleRunner({ transport, hmr: false, createImportMeta: createNodeImportMeta });
try {
  const tool = await runner.import(resolve(file));
  await tool.main(args);
} catch (error) {
  console.error(error);
  process.exitCode = 1;
}
// A game leaves wall-clock timers behind; they must not keep the tool alive.
process.stdout.write('', () => process.exit());

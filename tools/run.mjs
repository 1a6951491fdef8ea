// Runs a TypeScript tool on plain Node.js: `node tools/run.mjs path/to/tool.ts [arguments]`.
// A tool exports `main(args)`: its work must happen while the module runner is open, since games load bundles lazily.
import { resolve } from 'node:path';
import { createServer, createServerModuleRunner } from 'vite';

const [file, ...args] = process.argv.slice(2);
const server = await createServer({
  configFile: false,
  logLevel: 'error',
  publicDir: false,
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, ws: false, watch: null },
});
const runner = createServerModuleRunner(server.environments.ssr, { hmr: false });
try {
  const tool = await runner.import(resolve(file));
  await tool.main(args);
} catch (error) {
  console.error(error);
  process.exitCode = 1;
}
// A game leaves wall-clock timers behind; they must not keep the tool alive.
process.stdout.write('', () => process.exit());

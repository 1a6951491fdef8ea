// `npm run art`: builds the content and opens the contact sheet. After a change: `npm run content`, and reload.
import { createServer } from 'vite';
import { main as buildContent } from '../pipeline/build';
import { OUTPUT, ROOT } from '../pipeline/folders';

export async function main(): Promise<void> {
  await buildContent([]);
  const server = await createServer({
    configFile: false,
    root: `${ROOT}art/sheet`,
    publicDir: OUTPUT,
    cacheDir: `${OUTPUT}sheet`,
    server: { open: true, port: 5190 },
  });
  await server.listen();
  server.printUrls();
  await new Promise((resolve) => server.httpServer?.once('close', resolve));
}

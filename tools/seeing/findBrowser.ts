import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { installFolder } from '../installFolder';

/** The headless shell comes first: it opens a page in half the time, having no windows or toolbars to make. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
];
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
];

/**
 * The path in `BROWSER_PATH`, else an installed browser, else one from the package registry, which needs no root
 * rights.
 */
export async function findBrowser(): Promise<string> {
  const { env, platform, arch } = process;
  if (env.BROWSER_PATH) return env.BROWSER_PATH;
  const onPath = (env.PATH ?? '').split(delimiter).flatMap((folder) => NAMES.map((name) => join(folder, name)));
  const found = [...onPath, ...USUAL_PLACES].find((file) => existsSync(file));
  if (found) return found;
  if (platform !== 'linux' || arch !== 'x64') {
    throw new Error('The tests need a browser: install Chrome or Chromium, or set BROWSER_PATH to one.');
  }

  const packages = 'tools/test-browser/node_modules';
  const complete = join(packages, '.unpacked/complete');
  // Its installation or unpacking may have been cut off, or disturbed by another's.
  if (!existsSync(complete)) rmSync(packages, { recursive: true, force: true });
  const home = installFolder('tools/test-browser', 'No browser found: fetching one for the tests (70 MB) ...');
  env.TMPDIR = join(home, 'node_modules/.unpacked'); // else it runs whatever lies in the shared temporary folder
  mkdirSync(env.TMPDIR, { recursive: true });
  env.AWS_LAMBDA_JS_RUNTIME = 'nodejs20.x'; // makes it bring its own system libraries
  env.FONTCONFIG_PATH ??= home; // else it finds neither the machine's fonts nor its own
  const { path } = (await import(/* @vite-ignore */ pathToFileURL(join(home, 'path.js')).href)) as { path: string };
  writeFileSync(complete, '');
  return path;
}

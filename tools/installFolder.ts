import { execFileSync } from 'node:child_process';
import { resolve } from 'node:path';

/** Installs the packages of a folder with its own `package.json`: those that few machines need. Returns its path. */
export function installFolder(folder: string, reason: string): string {
  const home = resolve(folder);
  execFileSync(process.execPath, [resolve('tools/setup.mjs'), reason], { cwd: home, stdio: 'inherit' });
  return home;
}

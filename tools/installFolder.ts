import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { join, resolve } from 'node:path';

/** Installs the packages of a folder with its own `package.json`: those that few machines need. Returns its path. */
export function installFolder(folder: string, reason: string): string {
  const home = resolve(folder);
  if (!existsSync(join(home, 'node_modules'))) {
    console.log(reason);
    execSync(`npm ci --prefix "${home}" --no-audit --no-fund`, { stdio: 'inherit' });
  }
  return home;
}

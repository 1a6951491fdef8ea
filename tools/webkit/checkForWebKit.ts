import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { PYTHON } from './ViewProcess';

/** Throws with what to install if this machine can't show a WebKit view. */
export function checkForWebKit(): void {
  const view = spawnSync(PYTHON, ['-c', 'import gi; gi.require_version("WebKit2", "4.1")']);
  const screen = spawnSync('Xvfb', ['-help']);
  if (view.status === 0 && !screen.error) return;
  const packages = readFileSync('tools/webkit/packages.txt', 'utf8').trim().split('\n');
  throw new Error(`These tests need packages of Debian 12 or newer: apt-get install ${packages.join(' ')}`);
}

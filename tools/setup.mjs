// Installs the current folder's packages. Runs before `npm start` and `npm test`, so it may use nothing but Node.js itself.
import { spawnSync } from 'node:child_process';
import { statSync } from 'node:fs';

const time = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;
// The packages may be half there, or those of an older lock file.
if (time('node_modules/.package-lock.json') < time('package-lock.json')) {
  console.log(process.argv[2] ?? 'Installing the packages ...');
  const { status } = spawnSync('npm ci --no-audit --no-fund', { stdio: 'inherit', shell: true });
  if (status !== 0) process.exit(status ?? 1);
}

// Installs the current folder's packages. Runs before `npm start` and `npm test`, so it may use nothing but Node.js itself.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

const LOCK = 'package-lock.json';
const time = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** The packages may be those of an older lock file, or without the development ones: after `npm install` in production. */
const installed = () =>
  time(`node_modules/.${LOCK}`) >= time(LOCK) &&
  Object.entries(JSON.parse(readFileSync(LOCK, 'utf8')).packages).every(
    ([folder, { optional }]) => optional || existsSync(join(folder, 'package.json')),
  );

// Twice, because after Ctrl-C npm deletes for some seconds what it had installed, under the next command's hands.
for (let tries = 0; tries < 2 && !installed(); tries++) {
  console.log(process.argv[2] ?? 'Installing the packages ...');
  // Also where NODE_ENV is "production", and in a folder that belongs to another package's workspaces.
  const command = 'npm ci --include=dev --no-workspaces --no-audit --no-fund';
  process.exitCode = spawnSync(command, { stdio: 'inherit', shell: true }).status ?? 1;
}

// Installs the current folder's packages. Runs before `npm start` and `npm test`, so it may use nothing but Node.js itself.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

const LOCK = 'package-lock.json';
const time = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

process.report.excludeNetwork = true; // else the report may take seconds
const libc = process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl';
const HERE = Object.entries({ os: process.platform, cpu: process.arch, libc });
/** Programs come as optional packages, one for each kind of machine. If a download breaks, npm leaves it out silently. */
const isNeeded = (entry) =>
  !entry.optional || (entry.os && HERE.every(([key, own]) => !entry[key] || entry[key].includes(own)));

/** The packages may be those of an older lock file, or without the development ones: after `npm install` in production. */
const installed = () =>
  time(`node_modules/.${LOCK}`) >= time(LOCK) &&
  Object.entries(JSON.parse(readFileSync(LOCK, 'utf8')).packages).every(
    ([folder, entry]) => !isNeeded(entry) || existsSync(join(folder, 'package.json')),
  );

// Twice, because another command may be installing them too, under this one's hands.
for (let tries = 0; tries < 2 && !installed(); tries++) {
  console.log(process.argv[2] ?? 'Installing the packages ...');
  // Also where NODE_ENV or npm's settings leave some out, and in a folder that belongs to another package's workspaces.
  const command = 'npm ci --loglevel=error --include=dev --include=optional --no-workspaces --no-audit --no-fund';
  const npm = spawn(process.platform === 'win32' ? command : `exec ${command}`, { stdio: 'inherit', shell: true });
  // After Ctrl-C npm would delete for some seconds what it had installed, under the next command's hands.
  const stop = () => {
    npm.kill('SIGKILL');
    process.exit(130);
  };
  process.once('SIGINT', stop);
  const [status] = await once(npm, 'exit');
  process.off('SIGINT', stop);
  process.exitCode = status ?? 1;
  // Nothing has come, as without a network: another try would only fail again, after a minute and more.
  if (!existsSync('node_modules')) break;
}

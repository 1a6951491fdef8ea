import { mkdirSync, readFileSync, rmSync, statSync, utimes, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

/** Far longer than a build's longest step, during which its lock is not renewed. */
const LIMIT_MS = 60_000;

const codeOf = (error: unknown) => (error as NodeJS.ErrnoException).code;

function holderIsGone(file: string): boolean {
  try {
    // After a restart, or in a new container, the dead process's number may be another's. On a full disk the file is empty.
    if (Date.now() - statSync(file).mtimeMs > LIMIT_MS) return true;
    // Signal 0 only tests for the process. A lock file that is still being written reads as process 0, which counts as
    // alive.
    process.kill(Number(readFileSync(file, 'utf8')), 0);
    return false;
  } catch (error) {
    return codeOf(error) === 'ESRCH';
  }
}

/** Runs `work` while no other process does so with this lock file. The lock of a dead process is taken over. */
export async function withLock<Result>(file: string, work: () => Promise<Result>): Promise<Result> {
  mkdirSync(dirname(file), { recursive: true });
  for (;;) {
    try {
      writeFileSync(file, String(process.pid), { flag: 'wx' });
      break;
    } catch (error) {
      if (codeOf(error) !== 'EEXIST') throw error;
      if (holderIsGone(file)) rmSync(file, { force: true });
      else await pause(100);
    }
  }
  const renewal = setInterval(() => utimes(file, new Date(), new Date(), () => {}), 1000);
  try {
    return await work();
  } finally {
    clearInterval(renewal);
    rmSync(file, { force: true });
  }
}

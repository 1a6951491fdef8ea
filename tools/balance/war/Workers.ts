import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { patternChooser } from '#engine/testing/framePatterns';
import { currentPattern, playOnDisplay } from '#engine/testing/headless';
import { regularLife, skillAlone } from './economy/studies';
import { modeGame } from './modeStudy';
import { breakEven, career, energyNeeded, trial } from './studies';

const STUDIES = { modeGame, breakEven, career, energyNeeded, trial, regularLife, skillAlone };
type Studies = typeof STUDIES;

export const WORKER_FLAG = '--worker';

/** Runs studies in parallel. A process can hold only one engine, so each worker is a fork of this tool. */
export class Workers {
  private readonly idle: ChildProcess[];
  private readonly waiting: ((worker: ChildProcess) => void)[] = [];

  /** `frames` is a frame pattern; without one, each study's seed chooses it. */
  constructor(count: number, frames = '') {
    // Discard the game's log; an error ends the worker and is printed.
    const start = () =>
      fork(process.argv[1], [process.argv[2], WORKER_FLAG, frames], { stdio: ['ignore', 'ignore', 'inherit', 'ipc'] });
    this.idle = Array.from({ length: count }, start);
    for (const worker of this.idle) worker.on('exit', () => process.exit(1));
  }

  async run<Name extends keyof Studies>(name: Name, ...args: Parameters<Studies[Name]>) {
    const worker = this.idle.pop() ?? (await new Promise<ChildProcess>((resolve) => this.waiting.push(resolve)));
    worker.send({ name, args });
    const [result] = await once(worker, 'message');
    const next = this.waiting.shift();
    if (next) next(worker);
    else this.idle.push(worker);
    return result as Awaited<ReturnType<Studies[Name]>>;
  }
}

/** A worker's main loop: answers requests until the parent process exits. */
export function serveStudies(frames: string): Promise<void> {
  console.warn = () => {};
  playOnDisplay(patternChooser(frames));
  return new Promise((resolve, reject) => {
    process.on('disconnect', resolve);
    process.on('message', ({ name, args }: { name: keyof Studies; args: never[] }) => {
      const study: (...args: never[]) => Promise<unknown> = STUDIES[name];
      study(...args).then(
        (result) => process.send?.(result),
        (cause) => reject(new Error(`${name} ${JSON.stringify(args)}, on ${currentPattern()} frames`, { cause })),
      );
    });
  });
}

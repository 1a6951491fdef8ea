import { isCodeStuck } from './loadCode';

type Load<T> = () => Promise<T>;

/** How many `loadLater` run at once. Those under way are not stopped when the player asks for something else. */
const AT_ONCE = 3;

const waiting: Load<unknown>[] = [];
let running = 0;
let awaited = 0;

/** Runs a load that the player waits for. Until it ends, no `loadLater` starts, so its files come first. */
export async function loadNow<T>(load: Load<T>): Promise<T> {
  awaited++;
  try {
    return await load();
  } finally {
    awaited--;
    startNext();
  }
}

/** Runs a load that may be needed soon, after those that wait already. Fails while code hangs: see `isCodeStuck`. */
export function loadLater<T>(load: Load<T>): Promise<T> {
  return new Promise((settle) => {
    waiting.push(() => {
      const loading = unlessStuck(load);
      settle(loading);
      return loading;
    });
    startNext();
  });
}

async function unlessStuck<T>(load: Load<T>): Promise<T> {
  if (isCodeStuck()) throw new Error('Not loaded ahead: some code has not come within the limit');
  return load();
}

function startNext(): void {
  while (awaited === 0 && running < AT_ONCE && waiting.length > 0) {
    running++;
    const end = () => {
      running--;
      startNext();
    };
    waiting.shift()!().then(end, end);
  }
}

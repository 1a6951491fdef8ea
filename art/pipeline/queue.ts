/** Makes a function that runs the jobs given to it in order, at most `atOnce` at a time. */
export function queue(atOnce: number) {
  const waiting: (() => void)[] = [];
  let free = atOnce;
  return async <Result>(job: () => Promise<Result>): Promise<Result> => {
    if (free) free--;
    else await new Promise<void>((resolve) => waiting.push(resolve));
    try {
      return await job();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free++;
    }
  };
}

export interface FixedClock {
  /** Runs the timers of that time, a sixtieth of a second if left out, then the animation frame. */
  frame(milliseconds?: number): Promise<void>;
  /** Lets pending promises and tasks run while time stands still. */
  breathe(): Promise<void>;
  /** Time passes without any frame, as behind an alert or while the page is hidden. */
  skip(milliseconds: number): void;
}

/**
 * Makes a page's time stand still until it is stepped. It is sent into the page as text, so it uses nothing from outside.
 * (The browser driver's own clock needs 4 ms of real time for each frame, and doesn't wait for loads.)
 */
export function installFixedClock(startDate: number): void {
  const FRAME_MS = 1000 / 60;
  const timers = new Map<number, { due: number; every: number | null; run: () => void }>();
  const frames = new Map<number, FrameRequestCallback>();
  // A reloaded page goes on from where it was: games notice a clock that is set back.
  const start = Number(sessionStorage.getItem('fixed-clock') ?? startDate);
  let now = 0;
  let ids = 0;
  // One channel for all breaths: making one takes as long as a frame of the game.
  const { port1, port2 } = new MessageChannel();
  const breathing: (() => void)[] = [];
  port1.onmessage = () => breathing.shift()!();
  addEventListener('pagehide', () => sessionStorage.setItem('fixed-clock', String(Date.now())));

  const startTimer =
    (repeats: boolean) =>
    (callback: (...args: unknown[]) => void, delay = 0, ...args: unknown[]) => {
      timers.set(++ids, { due: now + delay, every: repeats ? Math.max(1, delay) : null, run: () => callback(...args) });
      return ids;
    };
  const attempt = (run: () => void) => {
    try {
      run();
    } catch (error) {
      reportError(error);
    }
  };
  const dateNow = () => Math.floor(start + now);

  const clock: FixedClock = {
    breathe: () => new Promise((done) => (breathing.push(done), port2.postMessage(0))),
    skip: (milliseconds) => void (now += milliseconds),
    async frame(milliseconds = FRAME_MS) {
      now += milliseconds;
      for (const [id, timer] of [...timers].filter(([, it]) => it.due <= now).sort((a, b) => a[1].due - b[1].due)) {
        if (!timers.has(id)) continue;
        if (timer.every === null) timers.delete(id);
        else timer.due = now + timer.every;
        attempt(timer.run);
        await clock.breathe();
      }
      const due = [...frames.values()];
      frames.clear();
      for (const callback of due) attempt(() => callback(now));
    },
  };

  performance.now = () => now;
  Object.assign(window, {
    fixedClock: clock,
    setTimeout: startTimer(false),
    setInterval: startTimer(true),
    clearTimeout: (id: number) => timers.delete(id),
    clearInterval: (id: number) => timers.delete(id),
    requestAnimationFrame: (callback: FrameRequestCallback) => (frames.set(++ids, callback), ids),
    cancelAnimationFrame: (id: number) => frames.delete(id),
    Date: new Proxy(Date, {
      construct: (Real, args) => Reflect.construct(Real, args.length > 0 ? args : [dateNow()]),
      get: (Real, key) => (key === 'now' ? dateNow : Reflect.get(Real, key)),
    }),
  });
}

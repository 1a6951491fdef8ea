// When real displays ask for frames: never after an exact sixtieth of a second. For stages without a screen, and for pages
// whose clock is stepped.
import { FrameLimiter } from '../loop/FrameLimiter';
import { seededRandom } from '../math/seededRandom';

interface Pattern {
  hertz: number;
  /** The most milliseconds by which a frame comes early or late. */
  jitter: number;
  /** The chance that a frame is left out. */
  lost?: number;
  /** The chance that the page stands still before a frame, for up to half a second. */
  hitches?: number;
  /** Some browsers tell the time in whole milliseconds. */
  rounded?: boolean;
}

const PATTERNS = {
  hz60: { hertz: 60, jitter: 0.4, lost: 0.01 },
  hz90: { hertz: 90, jitter: 0.4, lost: 0.01 },
  hz120: { hertz: 120, jitter: 0.4, lost: 0.01 },
  rounded: { hertz: 60, jitter: 0.6, lost: 0.01, rounded: true },
  hz30: { hertz: 30, jitter: 1 },
  // The longest frame that a game gets. One that is really longer looks the same to it.
  hz10: { hertz: 10, jitter: 0 },
  hitches: { hertz: 60, jitter: 0.4, hitches: 0.005 },
} satisfies Record<string, Pattern>;

export type FramePattern = keyof typeof PATTERNS;
const NAMES = Object.keys(PATTERNS) as FramePattern[];

/** For a tool's option: chooses the pattern of that name for every seed, or spreads the seeds over all patterns. */
export function patternChooser(name?: string): (seed: number) => FramePattern {
  if (!name) return (seed) => NAMES[seed % NAMES.length];
  const pattern = NAMES.find((it) => it === name);
  if (!pattern) throw new Error(`The frame patterns are ${NAMES.join(', ')}`);
  return () => pattern;
}

/** The times of the display's ticks, in milliseconds. */
export function* displayTicks(name: FramePattern, seed: number): Generator<number, never> {
  const { hertz, jitter, lost = 0, hitches = 0, rounded }: Pattern = PATTERNS[name];
  const random = seededRandom(seed);
  for (let due = 1000 / hertz; ; due += 1000 / hertz) {
    if (random() < lost) continue;
    if (random() < hitches) due += 50 + 450 * random();
    const time = due + jitter * (2 * random() - 1);
    yield rounded ? Math.floor(time) : time;
  }
}

export interface FrameTime {
  /** What the game gets, in seconds. */
  dt: number;
  /** What has really passed since the frame before, in milliseconds. */
  elapsed: number;
}

/** The frames that a page's loop would run on such a display. */
export class FrameTimes {
  private readonly ticks: Generator<number, never>;
  private readonly limiter = new FrameLimiter();
  private last = 0;
  private next: FrameTime;
  /** Milliseconds that have been asked for, but not yet covered by a frame. */
  private owed = 0;

  constructor(
    readonly pattern: FramePattern,
    seed: number,
  ) {
    this.ticks = displayTicks(pattern, seed);
    this.next = this.draw();
  }

  /** The frames of the next `seconds`. One that falls between two calls goes to the nearer. */
  *within(seconds: number): Generator<FrameTime, void> {
    for (this.owed += 1000 * seconds; this.owed > this.next.elapsed / 2; this.next = this.draw()) {
      this.owed -= this.next.elapsed;
      yield this.next;
    }
  }

  private draw(): FrameTime {
    for (;;) {
      const now = this.ticks.next().value;
      const dt = this.limiter.tick(now);
      if (dt === 0) continue;
      const elapsed = now - this.last;
      this.last = now;
      return { dt, elapsed };
    }
  }
}

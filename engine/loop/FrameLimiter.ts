const FRAME_MS = 1000 / 60;
/** Displays tick unevenly: without this a 60 Hz screen would lose frames to the limiter. */
const TOLERANCE_MS = 3;
const LONGEST_DT = 0.1;

/** Turns the display's ticks into at most 60 updates a second, the rate that the games are made for. */
export class FrameLimiter {
  private last = NaN;
  private due = 0;
  private skipped = false;
  private waitEnded = -Infinity;

  /** The frame's `dt` in seconds, or 0 if this tick is to be skipped. */
  tick(nowMs: number): number {
    // A tick that was already queued when the wait began carries a stale time.
    if (nowMs < this.waitEnded - FRAME_MS) return 0;
    if (Number.isNaN(this.last)) {
      this.last = nowMs - FRAME_MS;
      this.due = nowMs;
    }
    const keepsPace = !this.skipped;
    this.skipped = nowMs < this.due - TOLERANCE_MS;
    if (this.skipped) return 0;
    // Frames are due on a 60 Hz grid, which gives 60 on a 90 Hz screen too. A late frame restarts the grid instead of
    // catching up; so does a screen just a little faster than 60 Hz, which would else lose a frame now and then.
    const newGrid = nowMs - this.due > FRAME_MS || (keepsPace && nowMs < this.due);
    this.due = (newGrid ? nowMs : this.due) + FRAME_MS;
    const dt = (nowMs - this.last) / 1000;
    this.last = nowMs;
    return Math.min(dt, LONGEST_DT);
  }

  /** Forgets the time since the last frame: after a blocking alert, a pause or a hidden page. */
  rebase(nowMs: number): void {
    this.waitEnded = nowMs;
    this.last = NaN;
  }
}

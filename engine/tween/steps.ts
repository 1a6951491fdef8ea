// The steps of a running tween. Each takes what it needs of the frame's time and leaves the rest to the next.
import type { Channel } from './Channel';
import { ease } from './easing';

export interface Run {
  /** Seconds of this frame not yet used. */
  time: number;
  stopped: boolean;
}

export interface Step {
  /** True when the step has ended; it is then ready to run again. */
  advance(run: Run): boolean;
}

const TOLERANCE = 1e-6;

/** Moves channels over a time; without any it is a delay. */
export class Move implements Step {
  eased = 0;
  private elapsed = 0;
  private begun = false;

  constructor(
    private readonly duration: number,
    private readonly channels: readonly Channel[],
    private readonly curve: Float64Array,
    private readonly onUpdate?: (ratio: number) => void,
  ) {}

  advance(run: Run): boolean {
    const { channels } = this;
    if (!this.begun) {
      this.begun = true;
      this.elapsed = 0;
      for (let i = 0; i < channels.length; i++) channels[i].begin();
    }
    this.elapsed += run.time;
    // Negated, so that a NaN duration ends the step at once.
    const ended = !(this.elapsed < this.duration - TOLERANCE);
    run.time = ended ? Math.max(0, this.elapsed - (this.duration > 0 ? this.duration : 0)) : 0;
    const ratio = ended ? 1 : this.elapsed / this.duration;
    this.eased = ease(this.curve, ratio);
    for (let i = 0; i < channels.length; i++) channels[i].write(this);
    if (this.onUpdate && !run.stopped) this.onUpdate(ratio);
    this.begun = !ended;
    return ended;
  }
}

export class Instant implements Step {
  constructor(private readonly action: () => unknown) {}

  advance(): boolean {
    this.action();
    return true;
  }
}

/** Steps one after the other, `rounds` times. */
export class Sequence implements Step {
  private index = 0;
  private round = 0;

  constructor(
    private readonly steps: readonly Step[],
    private readonly rounds = 1,
  ) {}

  advance(run: Run): boolean {
    while (this.round < this.rounds) {
      const whole = this.index === 0;
      const before = run.time;
      for (; this.index < this.steps.length; this.index++) {
        if (run.stopped || !this.steps[this.index].advance(run)) return false;
      }
      this.index = 0;
      this.round++;
      // An endless round that takes no time runs once a frame.
      if (this.rounds === Infinity && whole && run.time >= before) return false;
    }
    this.round = 0;
    return true;
  }
}

export class Parallel implements Step {
  private readonly ended: boolean[];

  constructor(private readonly steps: readonly Step[]) {
    this.ended = steps.map(() => false);
  }

  advance(run: Run): boolean {
    const time = run.time;
    let left = time;
    let all = true;
    for (let i = 0; i < this.steps.length && !run.stopped; i++) {
      if (this.ended[i]) continue;
      run.time = time;
      this.ended[i] = this.steps[i].advance(run);
      all &&= this.ended[i];
      left = Math.min(left, run.time);
    }
    run.time = left;
    if (all) this.ended.fill(false);
    return all;
  }
}

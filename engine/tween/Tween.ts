import type { Color } from '../math/Color';
import type { Point } from '../math/Vec2';
import { Channel } from './Channel';
import { curveOf, type Easing } from './easing';
import { type RunningTween, startTween } from './running';
import { Instant, Move, Parallel, Sequence, type Step } from './steps';

type Goal<V> = V extends number
  ? number
  : V extends Color
    ? string | Partial<Pick<Color, 'r' | 'g' | 'b' | 'a'>>
    : V extends Point
      ? Partial<Point>
      : never;
/** Number, vector and colour fields. A vector other than a node's `position` must be a live one: it is changed in place. */
export type TweenGoals<T> = { [K in keyof T]?: Goal<T[K]> };

export interface TweenOptions<T> {
  easing?: Easing;
  /** After each write, with the linear ratio from 0 to 1. */
  onUpdate?: (target: T, ratio: number) => void;
}

/** A node can be given as a point, but its x and y are accessors, which a spread would miss. */
const snapshot = (goal: object) => ('x' in goal && 'y' in goal ? { x: goal.x, y: goal.y } : { ...goal });

type Recipe<T> = (target: T) => Step;

/**
 * A list of steps for one target: `tween(node).to(0.3, { y: 100 }, { easing: 'backOut' }).call(done).start()`.
 * It runs on hidden and detached nodes too, and ends when its node or component is destroyed or pooled.
 */
export class Tween<T extends object> {
  private recipes: Recipe<T>[] = [];
  private run: RunningTween | null = null;

  constructor(private readonly target: T | null) {}

  to(duration: number, goals: TweenGoals<T>, options?: TweenOptions<T>): this {
    return this.move(duration, goals, false, options);
  }

  by(duration: number, goals: TweenGoals<T>, options?: TweenOptions<T>): this {
    return this.move(duration, goals, true, options);
  }

  delay(duration: number): this {
    return this.move(duration, {}, false);
  }

  set(values: Partial<T>): this {
    return this.call((target) => Object.assign(target, values));
  }

  call(action: (target: T) => unknown): this {
    return this.add((target) => new Instant(() => action(target)));
  }

  sequence(...tweens: Tween<T>[]): this {
    return this.add((target) => new Sequence(tweens.map((it) => it.stepFor(target))));
  }

  parallel(...tweens: Tween<T>[]): this {
    return this.add((target) => new Parallel(tweens.map((it) => it.stepFor(target))));
  }

  /** Repeats the given tween, or else all steps so far. */
  repeat(times: number, body?: Tween<T>): this {
    const repeated = body ?? this.clone(null);
    if (!body) this.recipes = [];
    return this.add((target) => repeated.stepFor(target, times));
  }

  repeatForever(body?: Tween<T>): this {
    return this.repeat(Infinity, body);
  }

  /** The same steps for another target. */
  clone(target: T | null): Tween<T> {
    const copy = new Tween(target);
    copy.recipes = [...this.recipes];
    return copy;
  }

  /** The first step runs at the next tick. Starting again begins anew. */
  start(): this {
    if (!this.target) throw new Error('This tween has no target');
    this.stop();
    this.run = startTween(this.target, this.stepFor(this.target));
    return this;
  }

  /** Stops the tween; its remaining callbacks never run. */
  stop(): this {
    if (this.run) this.run.stopped = true;
    return this;
  }

  private stepFor(target: T, rounds = 1): Step {
    const own = this.target ?? target;
    return new Sequence(
      this.recipes.map((recipe) => recipe(own)),
      rounds,
    );
  }

  private move(duration: number, goals: TweenGoals<T>, relative: boolean, options?: TweenOptions<T>): this {
    const curve = curveOf(options?.easing ?? 'linear');
    const onUpdate = options?.onUpdate;
    // Copy the goals now: callers pass vectors that they go on changing.
    const fixed = Object.fromEntries(
      Object.entries(goals).map(([key, goal]) => [key, typeof goal === 'object' ? snapshot(goal!) : goal]),
    );
    return this.add((target) => {
      const channels = Channel.listFor(target, fixed, relative);
      return new Move(duration, channels, curve, onUpdate && ((ratio) => onUpdate(target, ratio)));
    });
  }

  private add(recipe: Recipe<T>): this {
    this.recipes.push(recipe);
    return this;
  }
}

/** Without a target it is a template, or a part for `sequence`, `parallel` and `repeat`: `tween<Node>().to(...)`. */
export const tween = <T extends object>(target?: T): Tween<T> => new Tween(target ?? null);

import { reportFault } from '../faults';
import type { Run, Step } from './steps';

export interface RunningTween extends Run {
  /** The tween ends when its target, a node or component, becomes invalid. */
  readonly target: { readonly isValid?: boolean };
  readonly step: Step;
}

const running: RunningTween[] = [];

export function startTween(target: object, step: Step): RunningTween {
  const run = { time: 0, stopped: false, target, step };
  running.push(run);
  return run;
}

/** Stops exactly the tweens on this object: for a node, not those on its components or children. */
export function stopTweens(target: object): void {
  for (let i = 0; i < running.length; i++) if (running[i].target === target) running[i].stopped = true;
}

export function stopAllTweens(): void {
  for (const run of running) run.stopped = true;
}

export function advanceTweens(dt: number): void {
  // Tweens that a callback starts wait for the next frame.
  for (let i = 0, count = running.length; i < count; i++) {
    const run = running[i];
    if (run.target.isValid === false) run.stopped = true;
    if (run.stopped) continue;
    run.time = dt;
    try {
      if (run.step.advance(run)) run.stopped = true;
    } catch (error) {
      run.stopped = true;
      reportFault('tween', error);
    }
  }
  let kept = 0;
  for (let i = 0; i < running.length; i++) if (!running[i].stopped) running[kept++] = running[i];
  if (kept < running.length) running.length = kept;
}

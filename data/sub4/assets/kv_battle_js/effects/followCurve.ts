import type { Point } from '#engine';

/**
 * Puts `mover` on a cubic Bezier curve with the control points `pull` and `lastPull`. Without `lastPull` the motion slows
 * down towards `to`. It takes points because V8 allocates memory for each fraction that it passes to a function.
 */
export function followCurve(mover: Point, from: Point, pull: Point, to: Point, ratio: number, lastPull = to): void {
  const rest = 1 - ratio;
  const fromShare = rest * rest * rest;
  const pullShare = 3 * rest * rest * ratio;
  const lastPullShare = 3 * rest * ratio * ratio;
  const toShare = ratio * ratio * ratio;
  mover.x = from.x * fromShare + pull.x * pullShare + lastPull.x * lastPullShare + to.x * toShare;
  mover.y = from.y * fromShare + pull.y * pullShare + lastPull.y * lastPullShare + to.y * toShare;
}

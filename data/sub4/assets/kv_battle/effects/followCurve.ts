import type { Point } from '#engine';

/** A cubic Bezier curve with two control points, and how much of it has been travelled. */
export interface Curve {
  readonly from: Point;
  readonly pull: Point;
  /** The same point as `to` lets the motion slow down towards it. */
  readonly lastPull: Point;
  readonly to: Point;
  /** 0 to 1. */
  readonly ratio: number;
}

/** Puts `mover` on the curve. It takes no plain numbers because V8 allocates memory for each fraction that is passed. */
export function followCurve(mover: Point, { from, pull, lastPull, to, ratio }: Curve): void {
  const rest = 1 - ratio;
  const fromShare = rest * rest * rest;
  const pullShare = 3 * rest * rest * ratio;
  const lastPullShare = 3 * rest * ratio * ratio;
  const toShare = ratio * ratio * ratio;
  mover.x = from.x * fromShare + pull.x * pullShare + lastPull.x * lastPullShare + to.x * toShare;
  mover.y = from.y * fromShare + pull.y * pullShare + lastPull.y * lastPullShare + to.y * toShare;
}

/**
 * One coordinate of a cubic Bezier curve with the control points `pull` and `lastPull`. Without `lastPull` the motion
 * slows down towards `to`.
 */
export function pulledCurve(from: number, pull: number, to: number, ratio: number, lastPull = to): number {
  const rest = 1 - ratio;
  const fromShare = rest * rest * rest;
  const pullShare = 3 * rest * rest * ratio;
  const lastPullShare = 3 * rest * ratio * ratio;
  return from * fromShare + pull * pullShare + lastPull * lastPullShare + to * ratio * ratio * ratio;
}

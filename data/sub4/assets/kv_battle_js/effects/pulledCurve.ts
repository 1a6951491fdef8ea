/** One coordinate of a cubic curve that sets off towards `pull` and comes into `to` from `lastPull`; without that it slows down. */
export function pulledCurve(from: number, pull: number, to: number, ratio: number, lastPull = to): number {
  const rest = 1 - ratio;
  const fromShare = rest * rest * rest;
  const pullShare = 3 * rest * rest * ratio;
  const lastPullShare = 3 * rest * ratio * ratio;
  return from * fromShare + pull * pullShare + lastPull * lastPullShare + to * ratio * ratio * ratio;
}

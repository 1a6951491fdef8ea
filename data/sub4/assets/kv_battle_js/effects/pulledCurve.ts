/** One coordinate of a cubic curve that sets off towards `pull` and slows down into `to`. */
export function pulledCurve(from: number, pull: number, to: number, ratio: number): number {
  const rest = 1 - ratio;
  const fromShare = rest * rest * rest;
  const pullShare = 3 * rest * rest * ratio;
  return from * fromShare + pull * pullShare + to * (1 - fromShare - pullShare);
}

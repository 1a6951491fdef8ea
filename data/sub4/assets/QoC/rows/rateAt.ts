import type { RateList } from './battleRows';

/** The factor at `level`: interpolates linearly between the listed levels and extrapolates beyond the last. */
export function rateAt(rates: RateList, level: number): number {
  if (rates.length < 2) return rates[0]?.[1] ?? 1;
  let next = 1;
  while (next < rates.length - 1 && rates[next][0] < level) next++;
  const [fromLevel, from] = rates[next - 1];
  const [toLevel, to] = rates[next];
  return from + ((to - from) * (level - fromLevel)) / (toLevel - fromLevel);
}

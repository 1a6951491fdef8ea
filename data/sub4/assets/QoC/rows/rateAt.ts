import type { RateList } from './battleRows';

/** The factor at any level: straight lines join the listed levels, and the last line runs on for ever. */
export function rateAt(rates: RateList, level: number): number {
  if (rates.length < 2) return rates[0]?.[1] ?? 1;
  let next = 1;
  while (next < rates.length - 1 && rates[next][0] < level) next++;
  const [fromLevel, from] = rates[next - 1];
  const [toLevel, to] = rates[next];
  return from + ((to - from) * (level - fromLevel)) / (toLevel - fromLevel);
}

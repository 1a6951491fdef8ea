// Values that change over a clip: key frames, and the easings between them.

export const EASE = {
  even: (t: number) => t,
  soft: (t: number) => t * t * (3 - 2 * t),
  fast: (t: number) => 1 - (1 - t) ** 3,
  late: (t: number) => t ** 3,
  /** Shoots past its goal and comes back. */
  back: (t: number) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
};
export type Ease = keyof typeof EASE;

export const lerp = (from: number, to: number, t: number) => from + (to - from) * t;

/** How far `t` has come from `start` to `end`: 0 before, 1 after. */
export const phase = (t: number, start: number, end: number, ease: Ease = 'even') =>
  EASE[ease](Math.min(1, Math.max(0, (t - start) / (end - start))));

/** A sine that passes `cycles` times while `t` goes from 0 to 1, late by `lag` cycles. */
export const wave = (t: number, cycles = 1, lag = 0) => Math.sin((t * cycles - lag) * 2 * Math.PI);

/** A key frame: its time, its value, and the easing that leads to it (soft if not given). */
export type Key<Value> = readonly [at: number, value: Value, ease?: Ease];

/** Interpolates a number between key frames. */
export function track(t: number, keys: readonly Key<number>[]): number {
  const next = keys.findIndex(([at]) => at > t);
  if (next <= 0) return keys.at(next)![1];
  const [start, from] = keys[next - 1];
  const [end, to, ease = 'soft'] = keys[next];
  return lerp(from, to, phase(t, start, end, ease));
}

/**
 * Interpolates a record between key frames. Fields that a key leaves out keep their value; fields that are not numbers
 * switch on the way.
 */
export function between<Fields extends object>(rest: Fields, keys: readonly Key<Partial<Fields>>[], t: number): Fields {
  let from = { ...rest, ...keys[0][1] };
  let next = 1;
  for (; next < keys.length - 1 && t > keys[next][0]; next++) from = { ...from, ...keys[next][1] };
  const [end, to, ease = 'soft'] = keys[next];
  const k = phase(t, keys[next - 1][0], end, ease);
  const blended = Object.entries(to).map(([name, value]) => [
    name,
    typeof value === 'number' ? lerp(from[name as keyof Fields] as number, value, k) : value,
  ]);
  return { ...from, ...Object.fromEntries(blended) };
}

/** One number on a curve through its keys that keeps its speed across them and never shoots past one. */
export function spline(t: number, keys: readonly Key<number>[]): number {
  const next = keys.findIndex(([at]) => at > t);
  if (next <= 0) return keys.at(next)![1];
  const slopeBefore = (i: number) => (keys[i] && i ? (keys[i][1] - keys[i - 1][1]) / (keys[i][0] - keys[i - 1][0]) : 0);
  const speedAt = (i: number) => {
    const [before, after] = [slopeBefore(i), slopeBefore(i + 1)];
    return before * after > 0 ? (2 * before * after) / (before + after) : 0;
  };
  const [[start, from], [end, to]] = [keys[next - 1], keys[next]];
  const u = phase(t, start, end);
  return lerp(from, to, EASE.soft(u)) + (end - start) * u * (1 - u) * (speedAt(next - 1) * (1 - u) - speedAt(next) * u);
}

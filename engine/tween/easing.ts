const BACK = 1.70158;
const BACK_BOTH = BACK * 1.525;

const backIn = (t: number, overshoot: number) => t * t * ((overshoot + 1) * t - overshoot);

export const EASINGS = {
  linear: (t: number) => t,
  sineIn: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t: number) => (1 - Math.cos(t * Math.PI)) / 2,
  quadIn: (t: number) => t * t,
  quadOut: (t: number) => t * (2 - t),
  quadInOut: (t: number) => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t)),
  cubicIn: (t: number) => t * t * t,
  cubicOut: (t: number) => 1 - (1 - t) ** 3,
  backIn: (t: number) => backIn(t, BACK),
  backOut: (t: number) => 1 - backIn(1 - t, BACK),
  backInOut: (t: number) => (t < 0.5 ? backIn(2 * t, BACK_BOTH) / 2 : 1 - backIn(2 - 2 * t, BACK_BOTH) / 2),
};

export type Easing = keyof typeof EASINGS;

const SEGMENTS = 512;
const curves = new Map<Easing, Float64Array>();

/**
 * The easing as a look-up table. Calling one of many easing functions boxes its argument and its result: with 500
 * tweens that was most of a frame's garbage.
 */
export function curveOf(easing: Easing): Float64Array {
  let curve = curves.get(easing);
  if (!curve) {
    if (!Object.hasOwn(EASINGS, easing)) throw new Error(`Unknown easing "${easing}"`);
    curve = Float64Array.from({ length: SEGMENTS + 1 }, (_, i) => EASINGS[easing](i / SEGMENTS));
    curves.set(easing, curve);
  }
  return curve;
}

export function ease(curve: Float64Array, ratio: number): number {
  if (ratio >= 1) return 1;
  const at = ratio * SEGMENTS;
  const index = at | 0;
  return curve[index] + (curve[index + 1] - curve[index]) * (at - index);
}

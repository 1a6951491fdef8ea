/** Red, green and blue, 0 to 255, of "#rgb" or "#rrggbb". */
export function channels(colour: string): number[] {
  const digits = colour.length === 4 ? colour.replace(/\w/g, '$&$&') : colour;
  return [1, 3, 5].map((i) => parseInt(digits.slice(i, i + 2), 16));
}

const twoDigits = (value: number) =>
  Math.max(0, Math.min(255, Math.round(value)))
    .toString(16)
    .padStart(2, '0');

export const hex = (rgb: number[]) => '#' + rgb.map(twoDigits).join('');

/** The colour `t` of the way from `a` to `b`. */
export function mix(a: string, b: string, t: number): string {
  const to = channels(b);
  return hex(channels(a).map((value, i) => value + (to[i] - value) * t));
}

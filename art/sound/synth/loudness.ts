// Loudness meters.
import { filter, RATE, type Signal } from './dsp';

/** Weighs a sound the way loudness meters do: treble shelf, then bass cut (ITU-R BS.1770). */
function weighted(signal: Signal) {
  const out = new Float32Array(signal.length);
  const stage = (hz: number, q: number, gain = 0) => {
    // coefficients for any sample rate
    const k = Math.tan((Math.PI * hz) / RATE);
    const n = 1 + k / q + k * k;
    if (!gain) return [1, -2, 1, (2 * (k * k - 1)) / n, (1 - k / q + k * k) / n];
    const high = 10 ** (gain / 20);
    const mid = high ** 0.4996667741545416;
    return [
      (high + (mid * k) / q + k * k) / n,
      (2 * (k * k - high)) / n,
      (high - (mid * k) / q + k * k) / n,
      (2 * (k * k - 1)) / n,
      (1 - k / q + k * k) / n,
    ];
  };
  let input: Signal = signal;
  for (const [b0, b1, b2, a1, a2] of [
    stage(1681.974450955533, 0.7071752369554196, 3.999843853973347),
    stage(38.13547087602444, 0.5003270373238773),
  ]) {
    let x1 = 0;
    let x2 = 0;
    let y1 = 0;
    let y2 = 0;
    for (let i = 0; i < input.length; i++) {
      const x = input[i];
      const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
      x2 = x1;
      x1 = x;
      y2 = y1;
      y1 = y;
      out[i] = y;
    }
    input = out;
  }
  return out;
}

/** Loudest `window` seconds in LUFS; short sounds count as if silence surrounded them. */
export function loudest(signal: Signal, window = 0.4) {
  const heard = weighted(signal);
  const size = Math.round(window * RATE);
  let sum = 0;
  let top = 0;
  for (let i = 0; i < heard.length; i++) {
    sum += heard[i] * heard[i];
    if (i >= size) sum -= heard[i - size] * heard[i - size];
    if (sum > top) top = sum;
  }
  return -0.691 + 10 * Math.log10(top / size + 1e-12);
}

/** What a phone's speaker makes of a sound: hardly anything below 400 Hz. */
export const phone = (signal: Signal) => filter(signal, 'high', 450);

/** The whole sound in LUFS. */
export const meanLoudness = (signal: Signal) => loudest(signal, signal.length / RATE);

/** How far the jump over a loop's seam exceeds the usual step between two samples (1 = like any other). */
export function seam(signal: Signal) {
  let steps = 0;
  for (let i = 1; i < signal.length; i++) steps += (signal[i] - signal[i - 1]) ** 2;
  return Math.abs(signal[0] - signal[signal.length - 1]) / Math.sqrt(steps / signal.length);
}

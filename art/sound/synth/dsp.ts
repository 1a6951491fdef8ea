// Signal processing: seeded randomness, noise, tones, filters, envelopes, mixing. A sound is a Float32Array; times are
// seconds from the sound's first sample, pitches Hz.
import { dice } from '../../core/dice';

export const RATE = 44100;
const TAU = 2 * Math.PI;

export type Signal = Float32Array;
export type Rand = () => number;
/** A value over the seconds of a sound. */
export type Curve = (t: number) => number;
export type Layer = [signal: Signal, gain?: number, start?: number];
export type Wave = keyof typeof WAVES;

/** Random numbers from 0 to 1 that are the same for the same name. */
export function chance(name: string): Rand {
  let seed = 2166136261;
  for (const character of name) seed = Math.imul(seed ^ character.charCodeAt(0), 16777619);
  return dice(seed);
}

export const hertz = (midi: number) => 440 * 2 ** ((midi - 69) / 12);

/** `value` moved up or down by at most `share` of itself. */
export const near = (rand: Rand, value: number, share = 0.06) => value * (1 + share * (2 * rand() - 1));

export const silence = (length: number): Signal => new Float32Array(Math.max(1, Math.round(length * RATE)));

export function noise(rand: Rand, length: number): Signal {
  const out = silence(length);
  for (let i = 0; i < out.length; i++) out[i] = 2 * rand() - 1;
  return out;
}

/** Rounds the corner of a saw or square wave so that it doesn't alias. */
function corner(phase: number, step: number) {
  if (phase < step) {
    const x = phase / step;
    return x + x - x * x - 1;
  }
  if (phase > 1 - step) {
    const x = (phase - 1) / step;
    return x * x + x + x + 1;
  }
  return 0;
}

const WAVES = {
  sine: (p) => Math.sin(TAU * p),
  triangle: (p) => 1 - 4 * Math.abs(((p + 0.25) % 1) - 0.5),
  saw: (p, d) => 2 * p - 1 - corner(p, d),
  square: (p, d) => (p < 0.5 ? 1 : -1) + corner(p, d) - corner((p + 0.5) % 1, d),
  reed: (p, d) => (p < 0.25 ? 1.5 : -0.5) + corner(p, d) - corner((p + 0.75) % 1, d),
} satisfies Record<string, (phase: number, step: number) => number>;

/** A tone whose pitch is a number or a function of time. */
export function tone(length: number, pitch: number | Curve, wave: Wave = 'sine'): Signal {
  const out = silence(length);
  const form: (phase: number, step: number) => number = WAVES[wave];
  const moves = typeof pitch === 'function';
  let phase = 0;
  let step = moves ? 0 : pitch / RATE;
  for (let i = 0; i < out.length; i++) {
    if (moves) step = pitch(i / RATE) / RATE;
    out[i] = form(phase, step);
    phase += step;
    if (phase >= 1) phase -= 1;
  }
  return out;
}

/** Pitch that glides from one value to another, fast at first. */
export const glide =
  (from: number, to: number, time: number): Curve =>
  (t) =>
    to + (from - to) * Math.exp((-4 * t) / time);

/** State variable filter: 'low', 'band' or 'high'. The corner may be a function of time. */
export function filter(signal: Signal, kind: 'low' | 'band' | 'high', corner: number | Curve, q = 0.7): Signal {
  const out = new Float32Array(signal.length);
  const moves = typeof corner === 'function';
  const k = 1 / q;
  let a = 0;
  let b = 0;
  let c1 = 0;
  let c2 = 0;
  let c3 = 0;
  for (let i = 0; i < signal.length; i++) {
    if (i === 0 || (moves && i % 16 === 0)) {
      const hz = Math.min(moves ? corner(i / RATE) : corner, RATE * 0.45);
      const g = Math.tan((Math.PI * hz) / RATE);
      c1 = 1 / (1 + g * (g + k));
      c2 = g * c1;
      c3 = g * c2;
    }
    const x = signal[i] - b;
    const band = c1 * a + c2 * x;
    const low = b + c2 * a + c3 * x;
    a = 2 * band - a;
    b = 2 * low - b;
    out[i] = kind === 'low' ? low : kind === 'band' ? k * band : signal[i] - k * band - low;
  }
  return out;
}

/** Envelope: soft rise in `attack`, then a fall of 60 dB in `decay`. */
export const fall =
  (attack: number, decay: number): Curve =>
  (t) =>
    t < attack ? Math.sin((Math.PI / 2) * (t / attack)) : Math.exp((-6.9 * (t - attack)) / decay);

/** Envelope: rises to its peak at share `peak` of `length` and comes back to nothing. */
export const arch =
  (length: number, peak = 0.5): Curve =>
  (t) => {
    const x = t / length;
    if (x >= 1) return 0;
    const y = x < peak ? x / peak : (1 - x) / (1 - peak);
    return y * y * (3 - 2 * y);
  };

export function shape(signal: Signal, envelope: Curve): Signal {
  const out = new Float32Array(signal.length);
  for (let i = 0; i < out.length; i++) out[i] = signal[i] * envelope(i / RATE);
  return out;
}

/** Layers [signal, gain = 1, start = 0] laid over each other. */
export function mix(...layers: Layer[]): Signal {
  let end = 1;
  for (const [signal, , at = 0] of layers) end = Math.max(end, signal.length + Math.round(at * RATE));
  const out = new Float32Array(end);
  for (const [signal, gain = 1, at = 0] of layers) {
    const start = Math.round(at * RATE);
    for (let i = 0; i < signal.length; i++) out[start + i] += gain * signal[i];
  }
  return out;
}

/** Soft overload: adds overtones, which small speakers need to suggest depth. */
export function drive(signal: Signal, amount: number): Signal {
  const out = new Float32Array(signal.length);
  const top = Math.tanh(amount);
  for (let i = 0; i < out.length; i++) out[i] = Math.tanh(amount * signal[i]) / top;
  return out;
}

export function peak(signal: Signal) {
  let top = 0;
  for (let i = 0; i < signal.length; i++) top = Math.max(top, Math.abs(signal[i]));
  return top;
}

/** Brings the highest point to 1, so that layers can be weighed against each other. */
export function level(signal: Signal): Signal {
  const top = peak(signal) || 1;
  const out = new Float32Array(signal.length);
  for (let i = 0; i < out.length; i++) out[i] = signal[i] / top;
  return out;
}

/** Small room: four combs and two all-passes; returns the echo alone. `bright` 0..1 keeps treble. */
export function room(signal: Signal, time = 0.5, bright = 0.5): Signal {
  const out = new Float32Array(signal.length);
  for (const size of [1117, 1188, 1277, 1356]) {
    const line = new Float32Array(size);
    const back = Math.pow(0.001, size / RATE / time);
    let at = 0;
    let soft = 0;
    for (let i = 0; i < signal.length; i++) {
      const echo = line[at];
      soft += (echo - soft) * (0.15 + 0.8 * bright);
      line[at] = signal[i] + soft * back;
      if (++at === size) at = 0;
      out[i] += echo * 0.25;
    }
  }
  for (const size of [225, 556]) {
    const line = new Float32Array(size);
    let at = 0;
    for (let i = 0; i < out.length; i++) {
      const echo = line[at];
      const input = out[i] + echo * 0.5;
      line[at] = input;
      out[i] = echo - input * 0.5;
      if (++at === size) at = 0;
    }
  }
  return out;
}

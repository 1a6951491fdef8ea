// The materials all sounds are made of: struck bodies, plucked strings, blasts, air, sparks, throats.
// Every material takes `rand` first: another seed gives another hit of the same thing.
import {
  arch,
  drive,
  fall,
  filter,
  glide,
  level,
  mix,
  near,
  noise,
  RATE,
  shape,
  silence,
  tone,
  type Curve,
  type Layer,
  type Rand,
  type Signal,
} from './dsp';

/**
 * Struck bodies. `partials`: the tones that sound together, as multiples of the pitch; `damp`: how much sooner the
 * high ones die; `first`: the strength of the lowest; `click`: the strength of the noise at the blow.
 */
const BODIES = {
  wood: { partials: [1, 2.57, 4.1, 6.2, 8.9], damp: 0.9, click: 0.5 },
  bamboo: { partials: [1, 2.9, 3.7, 5.6], damp: 0.6, click: 0.35 },
  bone: { partials: [1, 1.9, 3.3, 4.8, 7.1], damp: 0.7, click: 0.5 },
  stone: { partials: [1, 1.42, 2.2, 2.9, 3.7, 5.1], damp: 0.35, first: 0.8, click: 0.8 },
  steel: { partials: [1, 2.76, 3.3, 5.4, 7.1, 8.93], damp: 0.15, first: 0.45, click: 0.4 },
  tin: { partials: [1, 1.47, 2.09, 2.56, 3.93, 5.2, 6.7], damp: 0.12, first: 0.6, click: 0.5 },
  glass: { partials: [1, 2.32, 4.25, 6.63], damp: 0.25, first: 0.6, click: 0.25 },
  bell: { partials: [1, 1.19, 1.51, 2, 2.51, 3.01, 4.17], damp: 0.6, click: 0.15 },
  bar: { partials: [1, 3.98, 9.2], damp: 1.1, click: 0.12 },
  skin: { partials: [1, 1.59, 2.14, 2.3, 2.92, 3.6, 4.2, 5.1], damp: 0.7, click: 0.8 },
};
export type Body = keyof typeof BODIES;

interface Blow {
  body: Body;
  pitch: number;
  ring?: number;
  hard?: number;
  drop?: number;
}

/** A struck body. `ring`: seconds until the lowest partial has lost 60 dB; `hard` 0..1: felt to steel hammer. */
export function strike(rand: Rand, { body, pitch, ring = 0.2, hard = 0.6, drop = 0 }: Blow) {
  const { partials, damp, click, first } = { first: 1, ...BODIES[body] };
  const out = silence(ring + 0.01);
  const place = 0.18 + 0.2 * rand();
  partials.forEach((ratio, n) => {
    const hz = pitch * ratio * (n ? near(rand, 1, 0.012) : 1);
    if (hz > RATE * 0.42) return;
    const gain =
      (n ? 1 : first) *
      (0.35 + 0.65 * Math.abs(Math.sin(Math.PI * place * (n + 1)))) *
      Math.pow(0.4 + 0.6 * hard, n * 0.6);
    const life = ring / Math.pow(ratio, damp);
    const loss = Math.exp(-6.9 / (life * RATE));
    if (drop) {
      // skins sag in pitch after the blow
      const part = shape(
        tone(life, (t) => hz * (1 + drop * Math.exp(-t * 45))),
        fall(0.001, life),
      );
      for (let i = 0; i < part.length && i < out.length; i++) out[i] += gain * part[i];
      return;
    }
    const step = (2 * Math.PI * hz) / RATE;
    const turn = 2 * loss * Math.cos(step);
    const loss2 = loss * loss;
    let one = 0;
    let two = -Math.sin(step) / loss;
    for (let i = 0; i < out.length; i++) {
      out[i] += gain * one;
      const next = turn * one - loss2 * two;
      two = one;
      one = next;
    }
  });
  const tick = shape(filter(noise(rand, 0.012), 'low', 1200 + 9000 * hard), fall(0.0004, 0.008));
  return level(mix([out], [tick, click * (0.4 + hard)]));
}

/** A plucked string. `soft` 0..1 dulls it, `place` is where the finger plucks. */
export function pluck(rand: Rand, { pitch = 440, length = 0.6, soft = 0.4, place = 0.2, bend = 0 }) {
  const size = RATE / pitch;
  const count = Math.floor(size - 0.6);
  const line = new Float32Array(count);
  const burst = filter(noise(rand, (count + 1) / RATE), 'low', 9000 - 7500 * soft);
  const gap = Math.max(1, Math.round(place * count));
  let mean = 0;
  for (let i = 0; i < count; i++) {
    line[i] = burst[i] - burst[(i + gap) % count];
    mean += line[i] / count;
  }
  for (let i = 0; i < count; i++) line[i] -= mean;
  const out = silence(length);
  const back = Math.pow(0.001, size / RATE / length);
  const part = size - 0.5 - count;
  const tune = (1 - part) / (1 + part);
  let at = 0;
  let last = 0;
  let passIn = 0;
  let passOut = 0;
  for (let i = 0; i < out.length; i++) {
    const now = line[at];
    const mild = 0.5 * (now + last) * back;
    last = now;
    passOut = tune * mild + passIn - tune * passOut; // the fraction of a sample that keeps it in tune
    passIn = mild;
    line[at] = passOut;
    out[i] = now;
    if (++at === count) at = 0;
  }
  const string = level(shape(out, (t) => Math.min(1, t / 0.0008) * Math.min(1, (length - t) / 0.02)));
  return bend ? stretch(string, (t) => 1 + bend * Math.exp(-t * 14)) : string;
}

/** Plays a sound at a speed that may change: pitch bends. */
function stretch(signal: Signal, speed: Curve) {
  const out = [];
  for (let at = 0, i = 0; at < signal.length - 1; at += speed(i / RATE), i++) {
    const n = Math.floor(at);
    const x = at - n;
    out.push(signal[n] * (1 - x) + signal[n + 1] * x);
  }
  return Float32Array.from(out);
}

/** An explosion: falling roar, thump with overtones, rattle of debris. `size` 0.2 pop .. 1 house. */
export function blast(rand: Rand, { size = 0.5, pitch = 1, bright = 0.5, debris = 0.3 }) {
  const length = 0.12 + 0.75 * size;
  const top = (4500 + 7500 * bright) * pitch;
  const roar = shape(
    filter(noise(rand, length), 'low', glide(top, (1500 - 700 * size) * pitch, length), 0.8),
    fall(0.001, length),
  );
  const base = (310 - 130 * size) * pitch;
  const thump = drive(shape(tone(length * 0.6, glide(base * 4, base, 0.05)), fall(0.001, length * 0.6)), 2.5);
  const rattle = crackle(rand, { length: length * 0.9, rate: 60, pitch: 1900 * pitch });
  return level(drive(mix([level(roar), 1], [thump, 0.45], [rattle, debris, 0.03]), 1.3));
}

/** Air cut by something fast. */
export function whoosh(rand: Rand, { length = 0.16, from = 700, to = 2600, peak = 0.6, q = 1.4 }) {
  const way = arch(length, peak);
  return level(
    shape(
      filter(noise(rand, length), 'band', (t) => from + (to - from) * way(t), q),
      way,
    ),
  );
}

/** Many tiny knocks: fire, gravel, splinters. `rate` per second, thinning out. */
export function crackle(rand: Rand, { length = 0.3, rate = 80, pitch = 2000, spread = 1, even = false }) {
  const out = silence(length);
  const count = Math.max(3, Math.round(length * rate));
  for (let n = 0; n < count; n++) {
    const at = Math.floor((even ? rand() : rand() * rand()) * out.length);
    const gain = 0.25 + 0.75 * rand() ** 2;
    const hz = pitch * Math.pow(2, spread * (rand() * 2 - 1));
    const life = (0.003 + 0.006 * rand()) * RATE;
    for (let i = 0; i < life && at + i < out.length; i++)
      out[at + i] += gain * Math.sin((6.283 * hz * i) / RATE) * Math.exp((-5 * i) / life) * (1 - i / life);
  }
  return level(out);
}

/** Electric arc: torn buzz with spits of treble. */
export function arc(rand: Rand, { length = 0.2, pitch = 180, wild = 0.5 }) {
  let hz = pitch;
  let until = 0;
  const buzz = tone(
    length,
    (t) => {
      if (t >= until) {
        hz = pitch * Math.pow(2, wild * (rand() * 2 - 0.6));
        until = t + 0.006 + 0.016 * rand();
      }
      return hz;
    },
    'saw',
  );
  const torn = filter(drive(buzz, 3), 'band', glide(3600, 1300, length), 0.9);
  const spit = filter(crackle(rand, { length, rate: 170, pitch: 5200, spread: 0.7 }), 'high', 2500);
  return level(shape(mix([level(torn), 1], [spit, 0.6]), fall(0.001, length * 1.1)));
}

/** Ray gun: a tone that falls through its own overtones. */
export function beam(rand: Rand, { length = 0.18, from = 2400, to = 420, shimmer = 0.3 }) {
  const start = near(rand, from, 0.05);
  const way = glide(start, to, length * 0.8);
  const ray = tone(length, way, 'triangle');
  const twin = tone(length, (t) => way(t) * 1.504 + 40 * Math.sin(300 * t));
  return level(shape(mix([ray], [twin, shimmer]), fall(0.002, length)));
}

/** A rising drop or a wet plop. */
export function bubble(rand: Rand, { length = 0.09, from = 380, to = 900 }) {
  const a = near(rand, from, 0.1);
  const b = near(rand, to, 0.1);
  return level(
    shape(
      tone(length, (t) => a + (b - a) * (t / length) ** 1.5),
      fall(0.004, length),
    ),
  );
}

/** Hollow tube that coughs something out: the pitch of the air column jumps up. */
export function tube(rand: Rand, { pitch = 240, length = 0.16, air = 0.5 }) {
  const hz = near(rand, pitch, 0.04);
  const column = drive(
    shape(
      tone(length, (t) => hz * (1 + 0.9 * Math.min(1, t / 0.05)), 'triangle'),
      fall(0.002, length),
    ),
    2,
  );
  const puff = shape(
    filter(noise(rand, length), 'band', glide(hz * 9, hz * 4, length), 1.2),
    fall(0.001, length * 0.6),
  );
  return level(mix([column, 1], [level(puff), air]));
}

/** Steam from a valve, with a hint of whistle. */
export function steam(rand: Rand, { length = 0.25, pitch = 2600, whistle = 0.25 }) {
  const hiss = shape(filter(noise(rand, length), 'band', glide(pitch * 2, pitch, length), 0.6), fall(0.006, length));
  const pipe = shape(
    tone(length, (t) => pitch * 0.5 * (1 + 0.03 * Math.sin(190 * t))),
    arch(length, 0.25),
  );
  return level(mix([level(hiss), 1], [pipe, whistle]));
}

interface Run extends Partial<Blow> {
  notes: number[];
  step?: number;
  swell?: number;
}

/** Notes of a struck body one after the other: jingles, magic, coins. */
export function run(
  rand: Rand,
  { body = 'glass', notes: pitches, step = 0.06, ring = 0.35, hard = 0.5, swell = 0 }: Run,
) {
  return level(
    mix(...pitches.map((hz, n): Layer => [strike(rand, { body, pitch: hz, ring, hard }), 1 + swell * n, n * step])),
  );
}

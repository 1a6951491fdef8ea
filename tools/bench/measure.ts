import type { GamePage } from '../seeing/GamePage';

export interface Spread {
  median: number;
  p95: number;
}

export interface FrameCosts {
  /** Milliseconds of the main thread for a frame: rules, physics and drawing. */
  frame: Spread;
  /** The share of physics in that, and all but it. */
  physics: Spread;
  withoutPhysics: Spread;
  /** Bytes that a frame leaves behind, the median. */
  garbage: number;
  /** The share of physics in that, and all but it. */
  physicsGarbage: number;
  garbageWithoutPhysics: number;
}

export interface MeasureOptions {
  frames?: number;
  /** 4 stands in for a cheap phone. */
  throttle?: number;
}

export function spreadOf(values: readonly number[]): Spread {
  const sorted = values.toSorted((a, b) => a - b);
  return { median: sorted[sorted.length >> 1], p95: sorted[Math.floor(sorted.length * 0.95)] };
}

/** As "median / 95th percentile". */
export const show = ({ median, p95 }: Spread) => `${median.toFixed(2)} / ${p95.toFixed(2)}`;

export async function throttled<T>(game: GamePage, rate: number, work: () => Promise<T>): Promise<T> {
  await game.devtools.send('Emulation.setCPUThrottlingRate', { rate });
  try {
    return await work();
  } finally {
    await game.devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  }
}

/**
 * Plays and draws frames of a page with a fixed clock, and times them. Without a graphics card drawing is slow
 * but happens elsewhere, and is waited for outside the timing: open the page with `pixelRatio: 0.5` to wait less.
 */
export async function measureFrames(
  game: GamePage,
  { frames = 240, throttle = 1 }: MeasureOptions = {},
): Promise<FrameCosts> {
  const samples = await throttled(game, throttle, () => game.page.evaluate(sampleFrames, frames));
  // A frame in which the garbage collector ran shows negative garbage, and is left out.
  const steady = samples.filter((it) => it.garbage >= it.physicsGarbage && it.physicsGarbage >= 0);
  return {
    frame: spreadOf(samples.map((it) => it.frame)),
    physics: spreadOf(samples.map((it) => it.physics)),
    withoutPhysics: spreadOf(samples.map((it) => it.frame - it.physics)),
    garbage: spreadOf(steady.map((it) => it.garbage)).median,
    physicsGarbage: spreadOf(steady.map((it) => it.physicsGarbage)).median,
    garbageWithoutPhysics: spreadOf(steady.map((it) => it.garbage - it.physicsGarbage)).median,
  };
}

/** Runs in the page. */
async function sampleFrames(frames: number) {
  const { director, physics } = probe.engine;
  const { screen } = probe.loop;
  const now = () => Performance.prototype.now.call(performance);
  const heap = () => (Reflect.get(performance, 'memory') as { usedJSHeapSize: number }).usedJSHeapSize;
  const gl = screen.canvas.getContext('webgl2')!;
  const pixel = new Uint8Array(4);
  const step = director.step.bind(director);
  const advance = physics.advance.bind(physics);
  const samples: { frame: number; physics: number; garbage: number; physicsGarbage: number }[] = [];
  let inPhysics = 0;
  let physicsGarbage = 0;
  // Reading the heap takes as long as a small frame, so that time is left out of the measurement.
  let reading = 0;
  physics.advance = (dt, settle) => {
    const entered = now();
    const before = heap();
    const start = now();
    advance(dt, settle);
    inPhysics = now() - start;
    physicsGarbage = heap() - before;
    reading = now() - entered - inPhysics;
  };
  director.step = (dt) => {
    const before = heap();
    const start = now();
    step(dt);
    screen.draw();
    const frame = now() - start - reading;
    samples.push({ frame, physics: inPhysics, garbage: heap() - before, physicsGarbage });
  };
  probe.loop.drawing = false;
  while (samples.length < frames) {
    await fixedClock.frame();
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
    await fixedClock.breathe();
  }
  Reflect.deleteProperty(director, 'step');
  Reflect.deleteProperty(physics, 'advance');
  return samples;
}

// Runs in a built page, ahead of the game's own script: there it lets the monkey play when the tool asks for it.
import { audio, director } from '#engine';
import { drag } from '#engine/testing/drag';
import { displayTicks } from '#engine/testing/framePatterns';
import { MonkeyRun } from './MonkeyRun';
import type { Device, Play, Visit } from './Subject';

declare global {
  /** The browser's own counters, which only its driver can read. */
  function countDom(): Promise<{ nodes: number; jsEventListeners: number }>;
  function playMonkey(visit: Visit): Promise<Play>;
}

/**
 * Not every frame is drawn, because drawing takes longer than all the rest. This must divide 300: the loop frees unused
 * pictures in every 300th frame, but only if that is drawn.
 */
const FRAMES_BETWEEN_PICTURES = 30;

let textures = 0;
const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype;
Object.assign(WebGL2RenderingContext.prototype, {
  createTexture(this: WebGL2RenderingContext) {
    textures++;
    return createTexture.call(this);
  },
  deleteTexture(this: WebGL2RenderingContext, texture: WebGLTexture) {
    textures--;
    deleteTexture.call(this, texture);
  },
});

async function frame(milliseconds: number): Promise<void> {
  do await fixedClock.breathe();
  while (await probe.awaitLoads());
  probe.loop.drawing = (director.frame + 1) % FRAMES_BETWEEN_PICTURES === 0;
  await fixedClock.frame(milliseconds);
}

let ticks: Generator<number, never>;
/** On the display's clock, in milliseconds: its last tick, and the time until which the monkey wants to wait. */
const display = { now: 0, until: 0 };

const device: Device = {
  tap: (target) => device.drag(target, target, 0),
  drag: (from, to, frames = 10) => drag(from, to, frames, () => director.step(1 / 60)),
  async run(seconds) {
    for (display.until += 1000 * seconds; display.now < display.until;) {
      const tick = ticks.next().value;
      await frame(tick - display.now);
      display.now = tick;
    }
    await fixedClock.breathe();
  },
  skipTime: (seconds) => fixedClock.skip(seconds * 1000),
  resize: (width, height) =>
    Object.assign(document.querySelector('canvas')!.style, { width: `${width}px`, height: `${height}px` }),
  async amounts() {
    gc!();
    const { nodes, jsEventListeners } = await countDom();
    const { usedJSHeapSize } = (performance as unknown as { memory: { usedJSHeapSize: number } }).memory;
    return {
      'megabytes of heap': Math.round(usedJSHeapSize / 2 ** 20),
      textures,
      sounds: audio.mixer['voices'].length,
      'DOM nodes': nodes,
      'DOM listeners': jsEventListeners,
    };
  },
};

globalThis.playMonkey = async (visit) => {
  const monkey = new MonkeyRun();
  const textOf = (it: unknown) => (it instanceof Error ? it.stack : typeof it === 'string' ? it : JSON.stringify(it));
  console.error = (...args) => monkey.note(args.map(textOf).join(' '));
  addEventListener('error', ({ error, message }) => monkey.note(`Uncaught: ${textOf(error ?? message)}`));
  addEventListener('unhandledrejection', ({ reason }) => monkey.note(`Unhandled: ${textOf(reason)}`));
  ticks = displayTicks(visit.frames, visit.seed);
  await monkey.run(device, visit);
  return monkey.play;
};

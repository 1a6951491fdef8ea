import type { GamePage } from '../seeing/GamePage';
import { type Spread, spreadOf, throttled } from './measure';

interface Stamp {
  name: string;
  /** Microseconds for which the thread has run. */
  tts: number;
  args: { data?: { message?: string } };
}

/** Runs in the page. Drawing happens elsewhere, and is waited for outside the stamps. */
async function stampFrames(frames: number): Promise<void> {
  const { director } = probe.engine;
  const { screen } = probe.loop;
  const gl = screen.canvas.getContext('webgl2')!;
  const step = director.step.bind(director);
  director.step = (dt) => {
    console.timeStamp('begin');
    step(dt);
    screen.draw();
    console.timeStamp('end');
  };
  probe.loop.drawing = false;
  for (let frame = 0; frame < frames; frame++) {
    await fixedClock.frame();
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
    await fixedClock.breathe();
  }
  Reflect.deleteProperty(director, 'step');
}

/** Milliseconds that the page's thread works for a frame. Unlike the clock, this leaves out the turns of other programs. */
export async function threadTimes(game: GamePage, frames: number, throttle: number): Promise<Spread> {
  const { devtools } = game;
  const stamps: Stamp[] = [];
  const collect = ({ value }: { value: object[] }) => void stamps.push(...(value as Stamp[]));
  devtools.on('Tracing.dataCollected', collect);
  await devtools.send('Tracing.start', { categories: '-*,devtools.timeline' });
  await throttled(game, throttle, () => game.page.evaluate(stampFrames, frames));
  const complete = new Promise((resolve) => devtools.once('Tracing.tracingComplete', resolve));
  await devtools.send('Tracing.end');
  await complete;
  devtools.off('Tracing.dataCollected', collect);
  const timesOf = (message: string) => stamps.filter((it) => it.args.data?.message === message).map((it) => it.tts);
  const begins = timesOf('begin');
  return spreadOf(timesOf('end').map((end, frame) => (end - begins[frame]) / 1000));
}

// A visit without a screen. It runs in a process of its own, as a game boots only once.
import { mock } from 'node:test';
import { format } from 'node:util';
import { director, DirectorEvent, game, view } from '#engine';
import { type Headless, playedMs, playOnDisplay } from '#engine/testing/headless';
import { MemoryStore } from '../../data/sub4/assets/QoLibs/host/browser/deviceStore';
import { settle } from '../../data/sub4/testing/settle';
import { MonkeyRun } from './MonkeyRun';
import type { Device, GameName, Visit, VisitReport } from './Subject';

const OPEN: Record<GameName, (seed: number, store: MemoryStore) => Promise<{ stage: Headless }>> = {
  war: async (seed, store) => (await import('../../data/sub4/testing/bootWar')).bootWar({ seed, store }),
  link: async (seed, store) => (await import('../../data/sub3/testing/Session')).Session.open({ seed, store }),
};

export async function main(): Promise<void> {
  const visit = await new Promise<Visit>((resolve) => process.once('message', (sent) => resolve(sent as Visit)));
  const report = await play(visit);
  await new Promise((sent) => process.send!(report, sent));
}

async function play(visit: Visit): Promise<VisitReport> {
  const store = Object.assign(new MemoryStore(), { items: new Map(visit.storage) });
  const monkey = new MonkeyRun();
  console.warn = () => {};
  console.error = (...args) => monkey.note(format(...args));
  process.on('unhandledRejection', (reason) => monkey.note(format('Unhandled:', reason)));
  mock.timers.enable({ apis: ['Date', 'setTimeout', 'setInterval'], now: visit.now });
  playOnDisplay(() => visit.frames);
  let timersAt = playedMs();
  director.on(DirectorEvent.AFTER_UPDATE, () => {
    const due = Math.floor(playedMs() - timersAt);
    timersAt += due;
    mock.timers.tick(due);
  });
  try {
    const { stage } = await OPEN[visit.game](visit.seed, store);
    const opened = Date.now() - game.runningTime;
    game.clock = () => Date.now() - opened;
    await monkey.run(deviceOf(stage), visit);
  } catch (error) {
    monkey.note(format(error instanceof Error ? (error.cause ?? error) : error));
  }
  return { ...monkey.play, frames: visit.frames, now: Date.now(), storage: [...store.items] };
}

const deviceOf = (stage: Headless): Device => ({
  tap: (target) => stage.tap(target),
  drag: (from, to, frames) => stage.drag(from, to, frames),
  async run(seconds) {
    await stage.run(seconds);
    await settle();
  },
  skipTime: (seconds) => mock.timers.tick(seconds * 1000),
  resize: (width, height) => view.setScreen(width, height),
  amounts: async () => ({}),
});

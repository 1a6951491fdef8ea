// One visit: a page is opened, played by the monkey and killed. Runs in a process of its own, as a game boots only once.
import { mock } from 'node:test';
import { format } from 'node:util';
import { director, DirectorEvent, game } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import { FRAME } from '#engine/testing/headless';
import { brokenNumbers, brokenTexts, GrowthWatch, shownNodes, textsOf } from './checks';
import { CarelessPlayer } from './CarelessPlayer';
import type { Age, Subject } from './Subject';

const GAMES = { war: () => import('./war'), link: () => import('./link') };
export type GameName = keyof typeof GAMES;

export interface Visit {
  game: GameName;
  age: Age;
  seed: number;
  seconds: number;
  /** The device's clock and storage at the start. */
  now: number;
  storage: [string, string][];
}

export interface VisitReport extends Pick<Visit, 'seconds' | 'now' | 'storage'> {
  /** The number of moves made on each screen. */
  screens: Record<string, number>;
  /** Each fault, with the moves that led to it. */
  faults: Record<string, string>;
}

/** After this time on one screen the monkey looks for a way out. */
const PATIENCE_SECONDS = 180;
/** A screen that the monkey cannot leave in this time has no way back. */
const STUCK_SECONDS = 420;
const MOVES_SHOWN = 8;
/** The upgrade page logs this as an error, but it is no fault: the player gets a toast. */
const REFUSED_PURCHASE = /errMsg: '金币不足'/;

export async function main([json]: string[]): Promise<void> {
  const report = await play(JSON.parse(json) as Visit);
  await new Promise((sent) => process.send!(report, sent));
}

async function play(visit: Visit): Promise<VisitReport> {
  const report: VisitReport = { ...visit, seconds: 0, screens: {}, faults: {} };
  const moves: string[] = [];
  const note = (fault: string) => {
    const [title, ...stack] = fault.split('\n');
    report.faults[title] ??= [...stack.slice(0, 12), ...moves.slice(-MOVES_SHOWN)].join('\n');
  };
  console.warn = () => {};
  console.error = (...args) => {
    const line = format(...args);
    if (!REFUSED_PURCHASE.test(line)) note(line);
  };
  process.on('unhandledRejection', (reason) => note(format('Unhandled:', reason)));

  const { open } = await GAMES[visit.game]();
  const storage = new Map(visit.storage);
  mock.timers.enable({ apis: ['Date', 'setTimeout', 'setInterval'], now: visit.now });
  director.on(DirectorEvent.AFTER_UPDATE, () => mock.timers.tick(Math.round(FRAME * 1000)));
  try {
    const subject = await open(storage, visit.age, visit.seed);
    const opened = Date.now() - game.runningTime;
    game.clock = () => Date.now() - opened;
    const monkey = new CarelessPlayer(subject, seededRandom(visit.seed + 1), (seconds) =>
      mock.timers.tick(seconds * 1000),
    );
    const growth = new GrowthWatch(subject);
    const firstFrame = director.frame;
    let [screen, since] = ['', 0];
    while (report.seconds < visit.seconds) {
      if (subject.screen() !== screen) {
        [screen, since] = [subject.screen(), report.seconds];
        if (subject.isAtHome()) growth.sample().forEach(note);
      }
      const stay = report.seconds - since;
      if (stay > STUCK_SECONDS) throw new Error(`No way out of ${screen}\n${textsOf(shownNodes()).join(' | ')}`);
      report.screens[screen] = (report.screens[screen] ?? 0) + 1;
      moves.push(`  ${report.seconds.toFixed(1)} s, ${screen}: ${monkey.move(stay > PATIENCE_SECONDS)}`);
      const pause = monkey.pause();
      await subject.stage.run(pause);
      faultsOf(subject).forEach(note);
      // Saving takes a turn of the event loop.
      if (pause > 0) for (const key of subject.unsaved()) note(`${key} has changed, but is not saved`);
      report.seconds = (director.frame - firstFrame) * FRAME;
    }
  } catch (error) {
    note(format(error instanceof Error ? (error.cause ?? error) : error));
  }
  return { ...report, now: Date.now(), storage: [...storage] };
}

function faultsOf(subject: Subject): string[] {
  return [...brokenTexts(shownNodes()), ...brokenNumbers(subject.record()), ...subject.impossibleTotals()];
}

// Lets a seeded monkey play both games: taps, drags, resizes, hiding, clock jumps and restarts.
// npm run monkey -- [--games war,link] [--ages new,middle,late] [--visits 3] [--minutes 10] [--jobs 3] [--seed 1] [--browser]
// It plays without a screen, many times faster than a player; with --browser, in the built pages. Each visit has the frame
// times of some real display; --frames hz10 chooses them (see engine/testing/framePatterns.ts).
// Each game and age is one device. A visit lasts `minutes` of game time and ends with a kill; the next one starts from
// the storage that is left. The same options repeat the same run.
import { fork } from 'node:child_process';
import { parseArgs } from 'node:util';
import { type FramePattern, patternChooser } from '#engine/testing/framePatterns';
import { withBrowser } from '#tools/seeing/withBrowser';
import { firstStorage } from './records';
import { type Age, AGES, type GameName, type Visit, type VisitReport } from './Subject';
import { visitPage } from './visitPage';

interface Plan extends Pick<Visit, 'game' | 'seed' | 'seconds'> {
  age: Age;
  framesOf: (seed: number) => FramePattern;
}

type PlayVisit = (visit: Visit) => Promise<VisitReport>;

const OPTIONS = {
  games: { type: 'string', default: 'war,link' },
  ages: { type: 'string', default: AGES.join() },
  visits: { type: 'string', default: '3' },
  minutes: { type: 'string', default: '10' },
  jobs: { type: 'string', default: '3' },
  seed: { type: 'string', default: '1' },
  frames: { type: 'string' },
  browser: { type: 'boolean' },
} as const;

const FIRST_VISIT = new Date(2090, 0, 1, 12).getTime();
/** Hours between a kill and the next visit. A negative gap is a device clock that was set back. */
const GAP_HOURS = [0, -30, 20];

export async function main(args: string[]): Promise<void> {
  const { values } = parseArgs({ args, options: OPTIONS });
  const [visits, minutes, jobs, seed] = [values.visits, values.minutes, values.jobs, values.seed].map(Number);
  const framesOf = patternChooser(values.frames);
  const games = values.games.split(',') as GameName[];
  const devices = games.flatMap((game) => (values.ages.split(',') as Age[]).map((age) => ({ game, age })));
  const reports = new Map(games.map((game) => [game, [] as VisitReport[]]));

  const queue = devices.values();
  const work = async (visit: PlayVisit) => {
    for (const { game, age } of queue) {
      for await (const report of playDevice({ game, age, seed, framesOf, seconds: minutes * 60 }, visits, visit)) {
        reports.get(game)!.push(report);
        console.log(`${game}, ${age}: ${(report.seconds / 60).toFixed(1)} minutes on ${report.frames} frames`);
        printAmounts(report);
        for (const [fault, story] of Object.entries(report.faults)) {
          console.log(`FAULT on ${report.frames} frames: ${fault}\n${story}`);
          process.exitCode = 1;
        }
      }
    }
  };
  const workers = (visit: PlayVisit) => Promise.all(Array.from({ length: jobs }, () => work(visit)));
  await (values.browser
    ? withBrowser('monkey', (open) => workers((visit) => visitPage(open, visit)))
    : workers(forkVisit));
  for (const [game, ofGame] of reports) printScreens(game, ofGame);
}

/** Plays visits one after the other on the same storage. */
export async function* playDevice(
  { age, framesOf, ...plan }: Plan,
  visits: number,
  playVisit: PlayVisit = forkVisit,
): AsyncGenerator<VisitReport> {
  let device: Pick<Visit, 'now' | 'storage'> = { now: FIRST_VISIT, storage: firstStorage(plan.game, age) };
  for (let i = 0; i < visits; i++) {
    const seed = plan.seed * 10_000 + AGES.indexOf(age) * 1000 + i * 2;
    const report = await playVisit({ ...plan, ...device, seed, frames: framesOf(seed) });
    device = { now: report.now + GAP_HOURS[i % GAP_HOURS.length] * 3_600_000, storage: report.storage };
    yield report;
  }
}

function forkVisit(visit: Visit): Promise<VisitReport> {
  const child = fork('tools/run.mjs', ['tools/monkey/visit.ts'], {
    execArgv: ['--no-warnings'],
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  // Not as an argument, which may have 128 kB at most: a storage can be larger.
  child.send(visit);
  return new Promise((resolve, reject) => {
    child.on('message', (report) => resolve(report as VisitReport));
    child.on('close', () => reject(new Error(`A visit of ${visit.game} ended without a report`)));
  });
}

/**
 * How the amounts developed over the stays at home, in twenty samples at most. They are for the reader to judge: caches
 * fill up for half an hour.
 */
function printAmounts({ amounts }: VisitReport): void {
  const samples = amounts.filter((_, index) => index % Math.ceil(amounts.length / 20) === 0);
  for (const name of Object.keys(amounts[0] ?? {}))
    console.log(`  ${name}: ${samples.map((at) => at[name]).join(' ')}`);
}

function printScreens(game: GameName, reports: VisitReport[]): void {
  const moves = new Map<string, number>();
  for (const [screen, count] of reports.flatMap((report) => Object.entries(report.screens)))
    moves.set(screen, (moves.get(screen) ?? 0) + count);
  const hours = reports.reduce((sum, report) => sum + report.seconds, 0) / 3600;
  console.log(`\n${game}: ${hours.toFixed(2)} hours. Moves on each screen:`);
  const cells = [...moves].map(([screen, count]) => `${screen} ${count}`);
  console.log(cells.toSorted().join(', '));
}

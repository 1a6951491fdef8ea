// Lets a simulated player play the link puzzle's levels, and prints how it went.
// npm run balance:link -- [--levels 2,7-9] [--tries 10] [--skill good|steady|slow] [--height 1624] [--jobs 4] [--seed 1]
// Each game has the frame times of some real display; --frames hz10 chooses them: see engine/testing/framePatterns.ts.
// A game takes about 3 s of one core, most of it in the physics library.
import { execFile } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { parseArgs, promisify } from 'node:util';
import { patternChooser } from '#engine/testing/framePatterns';
import { playOnDisplay } from '#engine/testing/headless';
import { jsonData1 } from '../../../data/sub3/assets/Json/jsonData1';
import { LAST_LEVEL } from '../../../data/sub3/assets/main/Game/level/stoneGrip';
import { type Outcome, SimulatedPlayer, SKILLS } from './SimulatedPlayer';

const OPTIONS = {
  levels: { type: 'string', default: `1-${LAST_LEVEL}` },
  tries: { type: 'string', default: '10' },
  skill: { type: 'string', default: 'good' },
  height: { type: 'string', default: '1334' },
  jobs: { type: 'string', default: String(Math.ceil(availableParallelism() / 2)) },
  /** Another seed gives other deals: check a tuning on deals that it was not made with. */
  seed: { type: 'string', default: '1' },
  frames: { type: 'string' },
  /** Set for a worker: it plays every `jobs`th game from this one on, and answers in JSON. */
  share: { type: 'string' },
} as const;

export async function main(args: string[]): Promise<void> {
  const { values } = parseArgs({ args, options: OPTIONS });
  const skill = SKILLS[values.skill as keyof typeof SKILLS];
  const levels = values.levels.split(',').flatMap(range);
  if (!skill || !levels.every((level) => jsonData1.level[level])) throw new Error('No such skill or level');
  const jobs = Number(values.jobs);

  if (values.share === undefined) {
    console.log(`Playing ${levels.length * Number(values.tries)} games of some 3 s each on ${jobs} cores ...`);
    const shares = await Promise.all(range(`0-${jobs - 1}`).map((share) => playShare(args, share)));
    return printTable(levels, shares.flat());
  }
  console.log = console.warn = () => {};
  playOnDisplay(patternChooser(values.frames));
  const games = levels.flatMap((level) => range(`1-${values.tries}`).map((attempt) => ({ level, attempt })));
  const outcomes: Outcome[] = [];
  for (const { level, attempt } of games.filter((_, index) => index % jobs === Number(values.share))) {
    const seed = Number(values.seed) * 100_000 + level * 1000 + attempt * 2;
    outcomes.push(await SimulatedPlayer.play(level, skill, seed, Number(values.height)));
  }
  process.stdout.write(JSON.stringify(outcomes));
}

/** Plays one share of the games in a child process, since a process can run only one engine. */
async function playShare(args: string[], share: number): Promise<Outcome[]> {
  const { stdout } = await promisify(execFile)(process.execPath, [
    ...process.argv.slice(1, 3),
    ...args,
    `--share=${share}`,
  ]);
  return JSON.parse(stdout) as Outcome[];
}

function range(text: string): number[] {
  const [from, to = from] = text.split('-').map(Number);
  return Array.from({ length: to - from + 1 }, (_, index) => from + index);
}

/** A close loss: the counter was nearly full, or a few more seconds would have won. */
const isClose = (game: Outcome) => game.fallenShare >= 0.8 || game.secondsShort <= 15;

function printTable(levels: number[], all: Outcome[]): void {
  const mean = (games: Outcome[], value: (game: Outcome) => number, digits = 0) =>
    games.length === 0 ? '-' : (games.reduce((sum, game) => sum + value(game), 0) / games.length).toFixed(digits);
  const row = (cells: (string | number)[]) => console.log(`| ${cells.join(' | ')} |`);
  const summary = (games: Outcome[]) => {
    const won = games.filter((game) => game.won);
    const lost = games.filter((game) => !game.won);
    return [
      `${won.length}/${games.length}`,
      games.filter((game) => game.wonAfterRevive).length,
      mean(won, (game) => game.secondsLeft),
      mean(won, (game) => game.pairsLeft),
      mean(lost, (game) => game.fallenShare * 100),
      mean(lost, (game) => game.pairsLeft),
      mean(lost, (game) => game.secondsShort),
      `${lost.filter(isClose).length}/${lost.length}`,
      lost.filter((game) => game.pairsLeft === 0).length,
      mean(games, (game) => game.shuffles, 1),
      Math.max(...games.map((game) => game.mostStones)),
    ];
  };
  const header =
    'level,type,clock,won,with revive,won: s left,won: pairs left,lost: % of goal,lost: pairs left,lost: s short,lost: close,lost: board empty,shuffles,most stones'.split(
      ',',
    );
  row(header);
  row(header.map(() => '---'));
  for (const level of levels) {
    const { levelType, time } = jsonData1.level[level];
    row([level, levelType, time, ...summary(all.filter((game) => game.level === level))]);
  }
  row(['all', '', '', ...summary(all)]);
}

// Lets simulated players play the war-car game's real battles and spend what they earn, and prints how it went.
// npm run balance:war -- [--players plain,eager,bad,idle,only1] [--universes 1,2] [--eras 3] [--trials 2] [--seed 2] [--jobs 3]
// npm run balance:war -- --aims 10    whether the aims are reached, over ten careers each of three kinds of player
// npm run balance:war -- --fit    measures `toughness` anew, after a change to waves, weapons or the battle's rules
// npm run balance:war -- --needs    measures `ENERGY_NEEDS` anew, after the same changes
// npm run balance:war -- --orders    how each of the six orders of the cars does on each level
// npm run balance:war -- --players plain --regulars 2    adds the economy: players who take gifts, do tasks, draw and cast
// npm run balance:war -- --skills    whether one skill wins a level by itself
// npm run balance:war -- --mode puller    one mode's own table: see modeStudy.ts
// Each battle or career has the frame times of some real display; --frames hz10 chooses them: see
// engine/testing/framePatterns.ts.
import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { ERAS, stageId, UNIVERSES } from '../../../data/sub4/assets/QoC/rows/ids';
import { upTo } from '../../../data/sub4/assets/QoC/tables/curves';
import { balanceAims } from './balanceAims';
import { balanceMode } from './balanceMode';
import { balanceOrders } from './balanceOrders';
import { balanceSkills, printEconomy } from './economy/balanceEconomy';
import type { EraReport } from './EraPlay';
import { LAZY_PLAYERS, type PlayerName, PLAYERS } from './players';
import { readyFor } from './studies';
import { printCareer, printDeadAir, printDefeats, printFirstBattles, printWins, type TestedEra } from './tables';
import { serveStudies, WORKER_FLAG, Workers } from './Workers';

const OPTIONS = {
  players: { type: 'string', default: 'plain,bad,idle' },
  /** The fourth is the first chaos universe, in which the month ends. */
  universes: { type: 'string', default: '1,2,3,4' },
  eras: { type: 'string', default: String(ERAS) },
  /** Battles of each lazy player on each level. */
  trials: { type: 'string', default: '2' },
  seed: { type: 'string', default: '1' },
  jobs: { type: 'string', default: String(Math.ceil(availableParallelism() / 2)) },
  /** The number of careers in each universe. */
  aims: { type: 'string' },
  fit: { type: 'boolean' },
  needs: { type: 'boolean' },
  orders: { type: 'boolean' },
  /** How many regulars play beside the plain player, each with a different seed. */
  regulars: { type: 'string', default: '0' },
  skills: { type: 'boolean' },
  frames: { type: 'string' },
} as const;

/**
 * A level is this much weaker than its break-even point, so that a player who is ready for it seldom loses, and one who
 * never reorders his cars gets through after more upgrades.
 */
const LENIENCE = 0.75;

const isPlayer = (name: string): name is PlayerName => name in PLAYERS;

export async function main(args: string[]): Promise<void> {
  if (args.includes(WORKER_FLAG)) return serveStudies(args.at(-1)!);
  if (args.includes('--mode')) return balanceMode(args);
  const { values } = parseArgs({ args, options: OPTIONS });
  const players = values.players.split(',');
  if (!players.every(isPlayer)) throw new Error(`The players are ${Object.keys(PLAYERS).join(', ')}`);
  const universes = values.universes.split(',').map(Number);
  const lastEra = Number(values.eras);
  const seedFor = (timeline: number, era: number) => 10_000 * Number(values.seed) + 100 * stageId(timeline, era);
  const workers = new Workers(Number(values.jobs), values.frames);

  async function fit(timeline: number): Promise<string> {
    const fits = upTo(lastEra).map((level) =>
      workers.run('breakEven', 'plain', readyFor(timeline, level), seedFor(timeline, level)),
    );
    return `[${(await Promise.all(fits)).map((toughness) => (LENIENCE * toughness).toFixed(2)).join(', ')}],`;
  }

  async function needsOf(timeline: number): Promise<string> {
    const eras = upTo(lastEra).map((era) =>
      Promise.all(
        upTo(era).map((level) => workers.run('energyNeeded', era, { timeline, level, seed: seedFor(timeline, level) })),
      ),
    );
    return `[${(await Promise.all(eras)).map((needs) => `[${needs.join(', ')}]`).join(', ')}],`;
  }

  async function careerOf(player: PlayerName): Promise<EraReport[]> {
    const plans = universes.map((timeline) => ({ player, timeline, lastEra, seed: seedFor(timeline, 1) }));
    return (await Promise.all(plans.map((plan) => workers.run('career', plan)))).flat();
  }

  async function withRivals(era: EraReport): Promise<TestedEra> {
    const { win } = era;
    const rivals = LAZY_PLAYERS.flatMap((player) =>
      win
        ? upTo(Number(values.trials)).map(async (trial) => ({
            player,
            fight: await workers.run('trial', player, win.record, seedFor(era.timeline, era.era) + trial),
          }))
        : [],
    );
    return { ...era, rivals: await Promise.all(rivals) };
  }

  if (values.aims) return balanceAims(Number(values.aims), universes, workers);
  const named = universes.filter((timeline) => timeline <= UNIVERSES);
  const levels = named.flatMap((timeline) =>
    upTo(lastEra).map((level) => ({ timeline, level, seed: seedFor(timeline, level) })),
  );
  if (values.orders) return balanceOrders(levels, workers);
  if (values.skills) return balanceSkills(levels, workers);
  if (values.fit || values.needs) {
    const rows = await Promise.all(named.map(values.fit ? fit : needsOf));
    return console.log(rows.join('\n'));
  }
  const lives = upTo(Number(values.regulars)).map((life) =>
    workers.run('regularLife', Math.max(...universes), seedFor(1, 1) + life),
  );
  for (const [player, career] of players.map((name) => [name, careerOf(name)] as const)) {
    const eras = await career;
    printCareer(player, eras);
    printDefeats(player, eras);
    if (player !== 'plain') continue;
    printFirstBattles(eras);
    printDeadAir(eras);
    printWins(await Promise.all(eras.map(withRivals)));
    if (lives.length > 0) printEconomy(await Promise.all(lives), eras);
  }
}

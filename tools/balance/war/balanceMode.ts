import { parseArgs } from 'node:util';
import { upTo } from '../../../data/sub4/assets/QoC/tables/curves';
import { loadStudy } from './modeStudy';
import { print } from './tables';
import { Workers } from './Workers';

const OPTIONS = {
  mode: { type: 'string', default: '' },
  levels: { type: 'string' },
  players: { type: 'string' },
  games: { type: 'string', default: '20' },
  /** The screen's height at a width of 750. */
  height: { type: 'string', default: '1334' },
  seed: { type: 'string', default: '1' },
  jobs: { type: 'string', default: '2' },
  frames: { type: 'string' },
} as const;

/** Lets a mode's simulated players play each of its levels, and prints the mode's table. */
export async function balanceMode(args: string[]): Promise<void> {
  const { values } = parseArgs({ args, options: OPTIONS });
  const study = await loadStudy(values.mode);
  const players = values.players?.split(',') ?? study.players;
  if (!players.every((player) => study.players.includes(player)))
    throw new Error(`The players of this mode are ${study.players.join(', ')}`);
  const workers = new Workers(Number(values.jobs), values.frames);

  const gamesOf = (level: number, player: string) =>
    Promise.all(
      upTo(Number(values.games)).map((game) => {
        const seed = 10_000 * Number(values.seed) + 100 * level + game;
        return workers.run('modeGame', values.mode, level, player, { seed, height: Number(values.height) });
      }),
    );
  const lines = (values.levels?.split(',').map(Number) ?? upTo(study.levels)).map(async (level) => {
    const games = await Promise.all(players.map((player) => gamesOf(level, player)));
    return { level, of: (player: string) => games[players.indexOf(player)] ?? [] };
  });
  print(study.title, await Promise.all(lines), { level: ({ level }) => level, ...study.columns });
}

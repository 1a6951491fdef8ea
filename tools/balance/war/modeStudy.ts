// npm run balance:war -- --mode puller [--levels 1,2] [--players good] [--games 20] [--height 1624] [--seed 2] [--jobs 2]
// [--frames hz10]
// A mode's study is the default export of `modes/<mode>.ts`.
import type { WarOptions } from '../../../data/sub4/testing/bootWar';
import type { Columns } from './tables';

/** One line of a mode's table. */
export interface LevelGames<Game> {
  level: number;
  /** The games of that player; empty if the player was not selected. */
  of: (player: string) => Game[];
}

/** `Game` is what a game's report holds: plain data, as it comes from another process. */
export interface ModeStudy<Game> {
  title: string;
  levels: number;
  players: readonly string[];
  /** Plays one game. Hand `options` (seed and screen) to `startMode`. */
  play(level: number, player: string, options: WarOptions & { seed: number }): Promise<Game>;
  columns: Columns<LevelGames<Game>>;
}

const STUDIES = import.meta.glob<ModeStudy<unknown>>('./modes/*.ts', { import: 'default' });

export function loadStudy(mode: string): Promise<ModeStudy<unknown>> {
  const load = STUDIES[`./modes/${mode}.ts`] as (typeof STUDIES)[string] | undefined;
  if (!load) throw new Error(`There is no study of "${mode}", only: ${Object.keys(STUDIES).join(', ')}`);
  return load();
}

export async function modeGame(mode: string, ...game: Parameters<ModeStudy<unknown>['play']>): Promise<unknown> {
  return (await loadStudy(mode)).play(...game);
}

/** Formats wins and games as "18/20". */
export const winsOf = (games: readonly { won: boolean }[]) =>
  games.length > 0 ? `${games.filter(({ won }) => won).length}/${games.length}` : undefined;

export const medianOf = (values: readonly number[]) => values.toSorted((a, b) => a - b).at(values.length >> 1);

/** Formats the lowest and highest value as "55 to 61". */
export const rangeOf = (values: readonly number[]) =>
  values.length > 0 ? `${Math.round(Math.min(...values))} to ${Math.round(Math.max(...values))}` : undefined;

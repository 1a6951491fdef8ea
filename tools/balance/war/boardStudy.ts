import { type BoardGame, playBoard } from '../../../data/sub4/assets/modes/balls/testing/playBoard';
import { BOARD_PLAYERS } from '../../../data/sub4/assets/modes/balls/testing/players';
import type { Board } from '../../../data/sub4/assets/QoC/tables/boards/Board';
import { type LevelGames, medianOf, type ModeStudy, rangeOf, winsOf } from './modeStudy';

type Line = LevelGames<BoardGame>;

const PLAYERS = Object.keys(BOARD_PLAYERS);
const allOf = ({ of }: Line) => PLAYERS.flatMap(of);
const perCent = (share?: number) => (share === undefined ? '-' : Math.round(100 * share));
const byPlayer = (cell: (games: BoardGame[]) => string | number | undefined) => (line: Line) =>
  PLAYERS.map((player) => cell(line.of(player)) ?? '-').join(' / ');

function weaponOf(games: BoardGame[]): string | undefined {
  const times = games.flatMap(({ weaponAt }) => weaponAt ?? []);
  return times.length > 0 ? `${Math.round(medianOf(times)!)} (${times.length}x)` : undefined;
}

function placesOf(key: 'stuck' | 'escaped') {
  return (line: Line) => {
    const places = allOf(line).flatMap((game) => game[key]);
    return places.length > 0 ? `${places.length}, as at ${places[0].map(Math.round).join(',')}` : 0;
  };
}

/** The study of a marble mode. Cells with three figures are the good, the random and the idle player's. */
export const boardStudy = (boards: readonly Board[]): ModeStudy<BoardGame> => ({
  title: `The ${boards[0].mode} mode`,
  levels: boards.length,
  players: PLAYERS,
  play: (level, player, options) => playBoard(boards[level - 1], player, options),
  columns: {
    ...Object.fromEntries(PLAYERS.map((player) => [player, ({ of }: Line) => winsOf(of(player))])),
    'won in s': (line) => rangeOf(allOf(line).flatMap(({ won, seconds }) => (won ? seconds : []))),
    'good: most hp % lost by 20 s': ({ of }) => perCent(Math.max(0, ...of('good').map(({ lostEarly }) => lostEarly))),
    'good: hp % left': ({ of }) => rangeOf(of('good').map(({ hpLeft }) => 100 * hpLeft)),
    'killed %': byPlayer((games) => perCent(medianOf(games.map(({ killShare }) => killShare)))),
    balls: byPlayer((games) => medianOf(games.map(({ balls }) => balls))),
    'weapon at s': byPlayer(weaponOf),
    'most alive': (line) => Math.max(...allOf(line).map(({ mostAlive }) => mostAlive)),
    stuck: placesOf('stuck'),
    escaped: placesOf('escaped'),
  },
});

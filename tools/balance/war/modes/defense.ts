import { DEFENSE_BOARDS } from '../../../../data/sub4/assets/modes/defense/boards';
import { type DefenseGame, playDefense } from '../../../../data/sub4/assets/modes/defense/testing/playDefense';
import { DEFENSE_PLAYERS } from '../../../../data/sub4/assets/modes/defense/testing/players';
import { getDfScoreName } from '../../../../data/sub4/assets/modes/shared/streak/grades';
import { type LevelGames, medianOf, type ModeStudy, rangeOf, winsOf } from '../modeStudy';

type Line = LevelGames<DefenseGame>;

const PLAYERS = Object.keys(DEFENSE_PLAYERS);
const winsOfAll = ({ of }: Line) => PLAYERS.flatMap(of).filter(({ won }) => won);
const medians = (figure: (game: DefenseGame) => number) => (line: Line) =>
  PLAYERS.map((player) => medianOf(line.of(player).map(figure))?.toFixed() ?? '-').join(' / ');

function keenStreak({ of }: Line): string | undefined {
  const kills = medianOf(of('keen').map(({ bestStreak }) => bestStreak));
  return kills === undefined ? undefined : `${kills} (${getDfScoreName(kills)})`;
}

/** Cells with four figures are the medians of the idle, the blind, the plain and the keen player. */
export default {
  title: 'The defense mode',
  levels: DEFENSE_BOARDS.length,
  players: PLAYERS,
  play: playDefense,
  columns: {
    ...Object.fromEntries(PLAYERS.map((player) => [player, ({ of }: Line) => winsOf(of(player))])),
    'won in s': (line) => rangeOf(winsOfAll(line).map(({ seconds }) => seconds)),
    'by the house': (line) => winsOfAll(line).filter(({ byHouse }) => byHouse).length,
    'killed by shells %': medians(({ shelled }) => 100 * shelled),
    escapes: medians(({ escapes }) => escapes),
    'wall % left': medians(({ wallLeft }) => 100 * wallLeft),
    'shells left': medians(({ shellsLeft }) => shellsLeft),
    'keen: best streak': keenStreak,
  },
} satisfies ModeStudy<DefenseGame>;

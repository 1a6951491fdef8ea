import { WEAPON_PLACES } from '../../../../data/sub4/assets/modes/water/boards';
import { WATER_PLAYERS } from '../../../../data/sub4/assets/modes/water/testing/players';
import { playWater, type WaterGame } from '../../../../data/sub4/assets/modes/water/testing/playWater';
import { type LevelGames, medianOf, type ModeStudy, winsOf } from '../modeStudy';

type Line = LevelGames<WaterGame>;

const PLAYERS = Object.keys(WATER_PLAYERS);
const medians =
  (figure: Exclude<keyof WaterGame, 'won'>) =>
  ({ of }: Line) =>
    PLAYERS.map((player) => medianOf(of(player).map((game) => game[figure]))?.toFixed() ?? '-').join(' / ');

/** Cells with three figures are the medians of the blind, the plain and the keen player. */
export default {
  title: 'The water mode',
  levels: WEAPON_PLACES.length,
  players: PLAYERS,
  play: playWater,
  columns: {
    ...Object.fromEntries(PLAYERS.map((player) => [player, ({ of }: Line) => winsOf(of(player))])),
    rounds: medians('rounds'),
    seconds: medians('seconds'),
    'most enemies at once': medians('crowd'),
    'best streak': medians('bestStreak'),
  },
} satisfies ModeStudy<WaterGame>;

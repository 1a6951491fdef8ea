import {
  BOMBARD_PLAYERS,
  type BombardGame,
  playBombard,
} from '../../../../data/sub4/assets/modes/bombard/testing/shots';
import { type LevelGames, medianOf, type ModeStudy, winsOf } from '../modeStudy';

type Line = LevelGames<BombardGame>;

const PLAYERS = Object.keys(BOMBARD_PLAYERS);

/** Cells with three figures are the blind, the plain and the keen player's. */
export default {
  title: 'The bombard mode',
  levels: 2,
  players: PLAYERS,
  play: playBombard,
  columns: {
    ...Object.fromEntries(PLAYERS.map((player) => [player, ({ of }: Line) => winsOf(of(player))])),
    'plain: shots to win': ({ of }) => medianOf(of('plain').flatMap(({ won, shots }) => (won ? shots : []))),
  },
} satisfies ModeStudy<BombardGame>;

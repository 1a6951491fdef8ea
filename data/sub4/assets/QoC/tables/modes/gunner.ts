import type { GameTables } from '../../rows/GameTables';
import { GUNNER_BOARDS } from '../boards/gunnerBoards';
import { boardLevel, type Siege } from './boardLevel';

const SIEGES: readonly Siege[] = [
  { era: 2, land: 2, scouts: 3, squads: [10, 18], hp: 60 },
  { era: 3, land: 1, scouts: 3, squads: [14, 22], hp: 220 },
  { era: 2, land: 4, scouts: 3, squads: [14, 22], hp: 280 },
  { era: 3, land: 5, scouts: 2, squads: [14, 22], hp: 280 },
];

export const gunnerTables = () =>
  ({
    gunerGame: GUNNER_BOARDS.map((board, index) => boardLevel(board, SIEGES[index], '瞄准倍数门开炮')),
  }) satisfies Partial<GameTables>;

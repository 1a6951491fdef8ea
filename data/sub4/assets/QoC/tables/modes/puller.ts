import type { GameTables } from '../../rows/GameTables';
import { PULLER_BOARDS } from '../boards/pullerBoards';
import { boardLevel, type Siege } from './boardLevel';

const SIEGES: readonly Siege[] = [
  { era: 3, land: 3, scouts: 4, squads: [10, 18], hp: 120 },
  { era: 2, land: 2, scouts: 3, squads: [14, 22], hp: 220 },
  { era: 3, land: 4, scouts: 2, squads: [14, 22], hp: 420 },
  { era: 2, land: 1, scouts: 4, squads: [14, 22], hp: 360 },
  { era: 3, land: 6, scouts: 3, squads: [14, 22], hp: 280 },
  { era: 5, land: 5, scouts: 4, squads: [14, 22], hp: 50 },
];

export const pullerTables = () =>
  ({
    pullerGame: PULLER_BOARDS.map((board, index) => boardLevel(board, SIEGES[index], '想好顺序再拔销，别浪费子弹')),
  }) satisfies Partial<GameTables>;

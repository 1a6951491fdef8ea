import type { GameTables } from '../../rows/GameTables';
import { SIDE_BOARDS } from '../boards/sideBoards';
import { boardLevel, type Siege } from './boardLevel';

const SIEGES: readonly Siege[] = [
  { era: 2, land: 2, scouts: 4, squads: [10, 18], hp: 40 },
  { era: 3, land: 3, scouts: 5, squads: [14, 22], hp: 70 },
  { era: 2, land: 1, scouts: 3, squads: [14, 22], hp: 330 },
  { era: 3, land: 4, scouts: 3, squads: [14, 22], hp: 330, gun: 53 },
  { era: 2, land: 5, scouts: 3, squads: [14, 22], hp: 330, gun: 53 },
  { era: 3, land: 6, scouts: 3, squads: [14, 22], hp: 330, gun: 53 },
  { era: 2, land: 2, scouts: 3, squads: [14, 22], hp: 330, gun: 53 },
  { era: 3, land: 3, scouts: 3, squads: [14, 22], hp: 330, gun: 53 },
  { era: 5, land: 5, scouts: 3, squads: [14, 22], hp: 330, gun: 53 },
  { era: 5, land: 6, scouts: 5, squads: [16, 21], hp: 50, long: true },
];

export const sideTables = () =>
  ({
    sideGame: SIDE_BOARDS.map((board, index) =>
      boardLevel(board, SIEGES[index], '让子弹穿过倍数门，给英雄送去更多弹药'),
    ),
  }) satisfies Partial<GameTables>;

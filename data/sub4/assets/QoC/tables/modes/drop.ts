import type { GameTables } from '../../rows/GameTables';
import type { DropGameInfo } from '../../rows/modeRows';
import { upTo } from '../curves';

const [TIMES, PLUS, MINUS, LOCK, PORTAL] = [1, 2, 3, 4, 5];
/** The last kind is the portal that ends every fall. */
const PLANKS: [style: number, type: number[], num: number[]][] = [
  [1, [PLUS, MINUS], [5, 3]],
  [1, [MINUS, PLUS], [5, 8]],
  [1, [TIMES, PLUS], [2, 4]],
  [1, [MINUS, TIMES], [10, 2]],
  [2, [PLUS, LOCK, MINUS], [6, 10, 8]],
  [2, [MINUS, PLUS, MINUS], [6, 15, 12]],
  [3, [PORTAL], [0]],
];

function dropLevel(level: number): DropGameInfo {
  const gates = upTo(9 + Math.ceil(level / 2)).map((plank) =>
    plank === 1 ? 1 : ((plank * 5 + level) % (PLANKS.length - 1)) + 1,
  );
  const organId = [...gates, PLANKS.length];
  return { enemyNum: 20 + 10 * level, roleNum: 1, organId, distance: organId.map(() => 600), fallSpeed: [6, 11, 12] };
}

export const dropTables = () =>
  ({
    dropGame: upTo(10).map(dropLevel),
    organType: PLANKS.map(([style, type, num], index) => ({ id: index + 1, style, type, num })),
  }) satisfies Partial<GameTables>;

import type { GameTables } from '../../rows/GameTables';
import { upTo } from '../curves';
import { boardLevel } from './boardLevel';

export const gunnerTables = () =>
  ({
    gunerGame: upTo(4).map((level) => boardLevel(level, 5, '瞄准倍数门开炮')),
  }) satisfies Partial<GameTables>;

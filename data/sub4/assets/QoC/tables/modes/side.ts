import type { GameTables } from '../../rows/GameTables';
import { upTo } from '../curves';
import { boardLevel } from './boardLevel';

export const sideTables = () =>
  ({
    sideGame: upTo(10).map((level) =>
      boardLevel(level, level >= 4 && level <= 9 ? 53 : 5, '让子弹穿过倍数门，给英雄送去更多弹药'),
    ),
  }) satisfies Partial<GameTables>;

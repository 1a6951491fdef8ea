import type { GameTables } from '../../rows/GameTables';
import { upTo } from '../curves';
import { boardLevel } from './boardLevel';

export const pullerTables = () =>
  ({
    pullerGame: upTo(6).map((level) => ({ ...boardLevel(level, 5, '想好顺序再拔销，别浪费子弹'), initBall: 20 })),
  }) satisfies Partial<GameTables>;

import type { GameTables } from '../rows/GameTables';
import type { Curves } from './curves';
import { bossLevels } from './modes/boss';
import { titanLevels, titans } from './modes/titan';

export function dungeonTables(curves: Curves) {
  return {
    bossLevel: [
      // The boss card's lock text names this era.
      { id: 1, timeline: 1, era: 4, num: 2, videoNum: 2, sort: 2 },
      { id: 2, timeline: 2, era: 1, num: 2, videoNum: 2, sort: 3 },
      { id: 4, timeline: 1, era: 2, num: 2, videoNum: 2, sort: 1 },
    ],
    gameMode: bossLevels(curves),
    gameMode2: titanLevels(curves),
    titan: titans(),
  } satisfies Partial<GameTables>;
}

import type { ConfigData } from '../main/zAuto/MyJson1';
import { jsonData1 } from './jsonData1';

const levels = [1, 2, 3].map((id) => jsonData1.level[id]);

/** The first three levels alone, with their maps. A platform's experiment can name this set. */
export const jsonData2: ConfigData = {
  map: Object.fromEntries(levels.map(({ mapId }) => [mapId, jsonData1.map[mapId]])),
  level: Object.fromEntries(levels.map((level) => [level.levelId, level])),
};

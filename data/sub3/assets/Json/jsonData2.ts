// Not used by any screen yet: a level set of only the first three levels and their maps.
import type { ConfigData } from '../main/zAuto/MyJson1';
import { jsonData1 } from './jsonData1';

const levels = [1, 2, 3].map((id) => jsonData1.level[id]);

export const jsonData2: ConfigData = {
  map: Object.fromEntries(levels.map(({ mapId }) => [mapId, jsonData1.map[mapId]])),
  level: Object.fromEntries(levels.map((level) => [level.levelId, level])),
};

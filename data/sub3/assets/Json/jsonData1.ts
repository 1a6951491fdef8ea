import type { ConfigData } from '../main/zAuto/MyJson1';
import { levels } from './levels';
import { maps } from './maps';

export const jsonData1: ConfigData = {
  map: Object.fromEntries(maps.map((map) => [map.mapId, map])),
  level: Object.fromEntries(levels.map((level) => [level.levelId, level])),
};

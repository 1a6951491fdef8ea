import type { PlayerType, TopPlayerType } from '../Game/level/PlayerType';
import type { Direction } from '../Game/rules/drift';

/** The shape of a board. Row 0 is the top; the outer ring is empty, as a lane for links. */
export interface MapData {
  mapId: number;
  /** The number of columns (the stored key is spelt so). */
  wdith: number;
  height: number;
  /** 1 where a tile is dealt. */
  data: number[][];
  /** The order in which the tiles appear, from 1. */
  mapOpen?: number[][];
}

/** 1 and 2: the figure is pushed towards spikes. 3: the figure holds up a plank. */
export type LevelType = 1 | 2 | 3;
export const PLANK_LEVEL = 3;

export interface Level {
  levelId: number;
  mapId: number;
  /** How many kinds of tile are dealt. */
  type: number;
  score: number;
  /** Seconds on the clock. */
  time: number;
  bomb: number;
  bombTime: number;
  /** How often `moveRule` starts over. */
  moveLoop: number;
  /** The number of face-down tiles. */
  back: number;
  /** The tile skin. */
  tileId: number;
  levelType: LevelType;
  bottomPlayer: PlayerType;
  topPlayer: TopPlayerType;
  /** The stones' colour; the first one if absent. */
  rockColor?: 1 | 2;
  /** The drift direction after the first, second … removal. */
  moveRule: Direction[];
}

export interface ConfigData {
  map: Record<number, MapData>;
  level: Record<number, Level>;
}

export const MyJson1 = {
  Init(data: Partial<ConfigData>): ConfigData {
    return Object.assign(data, { map: data.map ?? {}, level: data.level ?? {} });
  },
};

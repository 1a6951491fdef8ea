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

export const PlayerType = { MEINV: 1, GUOWANG: 2, GONGZHU: 3, VELMIRA: 4, HUANGSHANG: 5 } as const;
export type PlayerType = (typeof PlayerType)[keyof typeof PlayerType];

/** The pusher: a gold block or one of the figures. */
export const TopPlayerType = { JINKUAI: 0, ...PlayerType } as const;
export type TopPlayerType = (typeof TopPlayerType)[keyof typeof TopPlayerType];

/** The way in which the tiles drift. */
export const Direction = { up: 1, down: 2, left: 3, right: 4 } as const;
export type Direction = (typeof Direction)[keyof typeof Direction];

/** 1 and 2: the figure is pushed towards spikes. 3: the figure holds up a plank. */
export type LevelType = 1 | 2 | 3;
export const PLANK_LEVEL = 3;

export interface Level {
  levelId: number;
  mapId: number;
  /** How many kinds of tile are dealt. */
  type: number;
  /** Not used by any screen yet. */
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

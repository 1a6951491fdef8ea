import type { Level } from '../main/zAuto/MyJson1';

type Row = [
  mapId: number,
  kinds: number,
  seconds: number,
  moveLoop: number,
  moveRule: Level['moveRule'],
  faceDown: number,
  levelType: Level['levelType'],
  figure: Level['bottomPlayer'],
  pusher: Level['topPlayer'],
  rockColor?: Level['rockColor'],
];

/** One row a level, from level 1 on. After a change, run `npm run balance:link`. */
const ROWS: Row[] = [
  [72, 9, 90, 0, [], 0, 1, 1, 0], // 1
  [1005, 15, 90, 0, [], 0, 1, 1, 0, 1], // 2
  [1006, 18, 90, 0, [], 0, 1, 1, 0, 2], // 3
  [1005, 20, 90, 0, [], 0, 2, 4, 5, 1], // 4
  [1006, 21, 90, 0, [], 0, 2, 4, 5, 1], // 5
  [1005, 12, 90, 99, [4], 0, 2, 4, 5, 2], // 6
  [1006, 18, 120, 0, [], 0, 3, 2, 0, 1], // 7
  [1002, 15, 120, 99, [1], 0, 3, 2, 0, 1], // 8
  [1003, 15, 120, 99, [1], 4, 3, 2, 0, 2], // 9
  [1004, 21, 120, 0, [], 4, 1, 3, 0, 1], // 10
  [1002, 21, 120, 99, [1], 0, 1, 3, 0, 1], // 11
  [1003, 21, 150, 99, [4], 0, 1, 3, 0, 2], // 12
  [1004, 21, 150, 99, [1, 4], 0, 2, 4, 3, 1], // 13
  [1002, 21, 150, 99, [1, 4], 4, 2, 4, 3, 1], // 14
  [1003, 21, 150, 99, [], 4, 2, 4, 3, 2], // 15
  [1004, 21, 150, 99, [3], 0, 3, 1, 0, 1], // 16
  [1002, 21, 150, 99, [3], 4, 3, 1, 0, 1], // 17
  [1003, 21, 150, 99, [1, 3], 4, 3, 1, 0, 2], // 18
  [1004, 21, 150, 99, [4], 0, 1, 2, 0, 1], // 19
  [1002, 21, 150, 0, [1, 4], 0, 1, 2, 0, 1], // 20
  [1003, 21, 150, 0, [], 8, 1, 2, 0, 2], // 21
  [1004, 21, 150, 99, [4], 8, 2, 5, 2, 1], // 22
  [1002, 21, 150, 99, [1], 8, 2, 5, 2, 1], // 23
  [1003, 21, 150, 99, [1, 4], 0, 2, 2, 5, 2], // 24
  [1004, 21, 150, 99, [1, 3], 0, 3, 3, 0, 1], // 25
  [1002, 21, 150, 99, [1, 3], 0, 3, 3, 0, 1], // 26
  [1003, 21, 150, 99, [1, 3], 8, 3, 3, 0, 2], // 27
  [1004, 21, 150, 0, [], 0, 1, 4, 0, 1], // 28
  [1002, 21, 150, 0, [], 0, 1, 4, 0, 1], // 29
  [1003, 21, 150, 0, [], 4, 1, 4, 0, 2], // 30
];

export const levels = ROWS.map(
  ([mapId, type, time, moveLoop, moveRule, back, levelType, bottomPlayer, topPlayer, rockColor], index): Level => ({
    levelId: index + 1,
    mapId,
    type,
    score: 100,
    time,
    bomb: 0,
    bombTime: 60,
    moveLoop,
    back,
    tileId: 1,
    levelType,
    bottomPlayer,
    topPlayer,
    ...(rockColor && { rockColor }),
    moveRule,
  }),
);

import type { MapData } from '../../zAuto/MyJson1';

/** How tiles come up. `map`: in the map's own order. `E`: column by column in a snake. The rest: from the lower right corner. */
export const showAnction = { A: 0, B: 1, C: 2, D: 3, E: 4, F: 5, map: 6 } as const;
export type showAnction = (typeof showAnction)[keyof typeof showAnction];

/** The pattern of the deal. */
export const appearPattern = ({ mapOpen }: MapData, row: number, col: number): showAnction =>
  mapOpen?.[row][col] ? showAnction.map : showAnction.E;

/** Seconds until a tile grows. */
export function appearDelay(map: MapData, row: number, col: number, pattern: showAnction): number {
  const { mapOpen, wdith, height } = map;
  if (pattern === showAnction.E) return 0.01 * (col * height + (col % 2 ? height - row : row));
  const rank = pattern === showAnction.map && mapOpen?.[row][col];
  return rank ? 0.013 * (rank + 10 * (1 - 1 / rank)) : 0.03 * (wdith - col + height - row);
}

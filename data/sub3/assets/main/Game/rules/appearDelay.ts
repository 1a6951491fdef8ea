import type { MapData } from '../../zAuto/MyJson1';

/**
 * The order in which tiles appear. `map`: the map's own. `E`: snaking by columns. Others: from the lower right corner.
 */
export const showAnction = { A: 0, B: 1, C: 2, D: 3, E: 4, F: 5, map: 6 } as const;
export type showAnction = (typeof showAnction)[keyof typeof showAnction];

/** The pattern in which a dealt tile appears. */
export const appearPattern = ({ mapOpen }: MapData, row: number, col: number): showAnction =>
  mapOpen?.[row][col] ? showAnction.map : showAnction.E;

/** Seconds until the tile appears. */
export function appearDelay(map: MapData, row: number, col: number, pattern: showAnction): number {
  const { mapOpen, wdith, height } = map;
  if (pattern === showAnction.E) return 0.01 * (col * height + (col % 2 ? height - row : row));
  const rank = pattern === showAnction.map && mapOpen?.[row][col];
  return rank ? 0.013 * (rank + 10 * (1 - 1 / rank)) : 0.03 * (wdith - col + height - row);
}

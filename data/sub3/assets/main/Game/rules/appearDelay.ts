import type { MapData } from '../../zAuto/MyJson1';

/** Seconds until a tile grows at the deal: by the map's own order, else column by column in a snake. */
export function appearDelay({ mapOpen, height }: MapData, row: number, col: number): number {
  const rank = mapOpen?.[row][col];
  if (rank) return 0.013 * (rank + 10 * (1 - 1 / rank));
  return 0.01 * (col * height + (col % 2 ? height - row : row));
}

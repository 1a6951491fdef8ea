import type { FigureName } from '#engine';

/** What a kind of battle needs before its curtain opens. */
export interface PoolContents {
  artFolders: readonly string[];
  figures: readonly FigureName[];
  /** The prefabs of each folder of the battle bundle, and how many of each are made in advance. */
  lists: readonly { folder: string; keys: readonly string[]; spare: number }[];
  /** The log line when all is loaded, which the pool keys follow. Without it: "资源池重新加载::" and the player's data. */
  loadedLog?: readonly [text: string, subject: unknown];
}

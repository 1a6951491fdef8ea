import type { FigureName } from '#engine';

/** What a kind of battle must load before its curtain opens. */
export interface PoolContents {
  artFolders: readonly string[];
  figures: readonly FigureName[];
  /** For each folder of the battle bundle: the prefabs to pool, and how many nodes of each are created in advance. */
  lists: readonly { folder: string; keys: readonly string[]; spare: number }[];
  /** Logged, followed by the pool keys, when everything is loaded. Default: "资源池重新加载::" and `userData`. */
  loadedLog?: readonly [text: string, subject: unknown];
}

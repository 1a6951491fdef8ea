import type { FigureName } from '#engine';
import type { After } from '../../kv_res/kit/Picture';
import type { FolderOf, PrefabPath } from '../../QoLibs/ui/assetPaths';

type Path = PrefabPath<'kv_battle'>;

/** For a folder of the battle bundle: the prefabs to pool, and how many nodes of each are created in advance. */
type PoolList = {
  [Folder in FolderOf<Path>]: { folder: `${Folder}/`; keys: readonly After<Path, `${Folder}/`>[]; spare: number };
}[FolderOf<Path>];

type LastStep<Name> = Name extends `${string}/${infer Rest}` ? LastStep<Rest> : Name;
/** A prefab's path in the battle bundle without its folder. */
export type PooledName = LastStep<Path>;

/** What a kind of battle must load before its curtain opens. */
export interface PoolContents {
  artFolders: readonly string[];
  figures: readonly FigureName[];
  lists: readonly PoolList[];
  /** Logged, followed by the pool keys, when everything is loaded. Default: "资源池重新加载::" and `userData`. */
  loadedLog?: readonly [text: string, subject: unknown];
}

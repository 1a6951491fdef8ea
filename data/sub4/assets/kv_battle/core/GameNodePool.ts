import {
  type Asset,
  type ComponentType,
  content,
  instantiate,
  loadNow,
  type Node,
  NodePool,
  type PrefabAsset,
} from '#engine';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import type { PrefabPath } from '../../QoLibs/ui/assetPaths';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { BATTLE_BUNDLE } from './GameConst';
import type { PoolContents, PooledName } from './poolContents';
import { type PoolKey, roleNeedNodes } from './poolKeys';

/** The node pools of the running battle; null while there is none. */
export let gameNodePool: GameNodePool = null!;

/**
 * Loads a battle's assets while the curtain is closed, and pools its nodes by key. A pooled node is not reset: the user
 * does that.
 */
export class GameNodePool extends ComponentBase {
  private readonly pools = new Map<string, { prefab: PrefabAsset; spare: NodePool }>();

  override onLoad(): void {
    super.onLoad();
    gameNodePool = this;
  }

  override onDestroy(): void {
    for (const { spare } of this.pools.values()) spare.clear();
    if (gameNodePool === this) gameNodePool = null!;
    super.onDestroy();
  }

  /** Rejects if any asset fails to load; no pool is created then. */
  async init(contents: PoolContents): Promise<void> {
    await this.load(contents);
    Logger.info(...(contents.loadedLog ?? ['资源池重新加载::', userData]), [...this.pools.keys()]);
  }

  /** The pool keys of a hero's bullet and hit effect. */
  roleNeedNodes(roleId: number): PoolKey[] {
    const keys = roleNeedNodes(roleId);
    Logger.debug('role entityList::', keys);
    return keys;
  }

  /** Null for a key that this battle has not pooled. */
  getNode(key: PooledName): Node | null {
    const pool = this.pools.get(key);
    if (pool) return pool.spare.get() ?? instantiate(pool.prefab);
    // Not through `Logger`, which is silent in a shipped game: a missing key is always a fault of ours.
    console.error('getNodeFromPoolErr ::', key, [...this.pools.keys()]);
    return null;
  }

  /** Takes a node from the pool and returns the component of that type on its root. */
  take<T>(key: PooledName, type: ComponentType<T>): T | null {
    return this.getNode(key)?.requireComponent(type) ?? null;
  }

  /** A node without a pool is destroyed. */
  putNode(key: string, node: Node): void {
    node.removeFromParent();
    const pool = this.pools.get(key);
    if (pool) pool.spare.put(node);
    else node.destroy();
  }

  private async load({ artFolders, figures, lists }: PoolContents): Promise<void> {
    const wanted = lists.flatMap(({ folder, keys, spare }) =>
      keys.map((key) => ({ key, path: `${folder}${key}` as PrefabPath<'kv_battle'>, spare })),
    );
    const loadArt = () =>
      Promise.all<Asset>([
        ...artFolders.map((folder) => content.loadFolder(folder)),
        ...figures.map((figure) => content.loadFigure(figure)),
      ]);
    const [art, prefabs] = await Promise.all([
      loadNow(loadArt),
      Promise.all(wanted.map(({ path }) => ResUtil.loadAsset({ bundleName: BATTLE_BUNDLE, path }))),
    ]);
    if (!this.isValid) return;
    for (const asset of [...art, ...prefabs]) this.addRef(asset);
    wanted.forEach(({ key, spare }, index) => this.fill(key, prefabs[index], spare));
  }

  private fill(key: string, prefab: PrefabAsset, count: number): void {
    if (this.pools.has(key)) return;
    const spare = new NodePool();
    while (spare.size < count) spare.put(instantiate(prefab));
    this.pools.set(key, { prefab, spare });
  }
}

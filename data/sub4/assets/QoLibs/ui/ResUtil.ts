import { type Bundle, bundles, content, type PrefabAsset } from '#engine';
import { Logger } from '../core/Logger';
import { HttpManager } from '../net/HttpManager';

const REMOTE_TIMEOUT = 30_000;

export interface AssetAddress {
  bundleName: string;
  path: string;
}

/** Loads assets from the game's bundles. Takes no reference: pass an asset to `addRef` to keep it. */
export class ResUtil {
  /** For the player; short enough for one line of a toast. */
  static readonly LOAD_FAILED = '资源加载失败，请检查网络';

  static loadBundle({ bundleName }: { bundleName: string }): Promise<Bundle> {
    return bundles.load(bundleName);
  }

  /** Loads a prefab with every picture and figure that it uses. */
  static async loadAsset({ bundleName, path }: AssetAddress): Promise<PrefabAsset> {
    return (await bundles.load(bundleName)).loadPrefab(path);
  }

  static async loadScene({ bundleName, path }: AssetAddress): Promise<PrefabAsset> {
    return (await bundles.load(bundleName)).loadScene(path);
  }

  /** Null unless the prefab is in memory. */
  static loadAssetSync(path: string, bundleName: string): PrefabAsset | null {
    return bundles.get(bundleName)?.getPrefab(path) ?? null;
  }

  /** Loads the bundle's prefabs under `dir`, and the picture folder of the same name if there is one. */
  static async loadDir({ bundleName, dir }: { bundleName: string; dir: string }): Promise<PrefabAsset[]> {
    const bundle = await bundles.load(bundleName);
    const [prefabs] = await Promise.all([bundle.loadPrefabs(dir), content.atlas(dir) ? content.loadFolder(dir) : null]);
    return prefabs;
  }

  /** Downloads a JSON document. (Pictures and sounds from a URL come through the engine's `content`.) */
  static loadRemote({ url }: { url: string }): Promise<unknown> {
    return HttpManager.instance.request({ url, method: 'GET', timeout: REMOTE_TIMEOUT });
  }

  /** Loads in the background. Failures are only logged: the assets are loaded again on first use. */
  static preloadDir(folder: { bundleName: string; dir: string }): void {
    this.loadDir(folder).catch((error: unknown) => Logger.warn('预加载失败', folder.dir, error));
  }
}

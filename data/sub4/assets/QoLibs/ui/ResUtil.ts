import { type Bundle, bundles, content, loadLater, loadNow, type Picture, type PrefabAsset } from '#engine';
import { Logger } from '../core/Logger';
import { HttpManager } from '../net/HttpManager';
import type { AssetAddress, AssetFolder, BundleName, PrefabPath } from './assetPaths';

const REMOTE_TIMEOUT = 30_000;

const findAsset = async ({ bundleName, path }: AssetAddress) => (await bundles.load(bundleName)).loadPrefab(path);

/** Asks for each asset on its own, so that in the background they come a few at a time. */
async function loadEach({ bundleName, dir }: AssetFolder, load: typeof loadNow) {
  const bundle = await load(() => bundles.load(bundleName));
  const paths = bundle.prefabPaths.filter((path) => path.startsWith(`${dir}/`));
  const [prefabs, atlas] = await Promise.all([
    Promise.all(paths.map((path) => load(() => bundle.loadAhead(path)))),
    content.atlas(dir) && load(() => content.loadFolder(dir)),
  ]);
  return { atlas, prefabs };
}

/**
 * Loads assets from the game's bundles. Takes no reference: pass an asset to `addRef` to keep it. While a `load` runs, no
 * `preload` starts.
 */
export class ResUtil {
  /** For the player; short enough for one line of a toast. */
  static readonly LOAD_FAILED = '资源加载失败，请检查网络';

  static loadBundle({ bundleName }: { bundleName: string }): Promise<Bundle> {
    return loadNow(() => bundles.load(bundleName));
  }

  /** Loads a prefab with every picture and figure that it uses. */
  static loadAsset<Bundle extends BundleName>(address: AssetAddress<Bundle>): Promise<PrefabAsset> {
    return loadNow(() => findAsset(address));
  }

  static loadScene({ bundleName, path }: { bundleName: string; path: string }): Promise<PrefabAsset> {
    return loadNow(async () => (await bundles.load(bundleName)).loadScene(path));
  }

  /** Null unless the prefab is in memory. */
  static loadAssetSync<Bundle extends BundleName>(path: PrefabPath<Bundle>, bundleName: Bundle): PrefabAsset | null {
    return bundles.get(bundleName)?.getPrefab(path) ?? null;
  }

  /**
   * Loads and gives the bundle's prefabs under `dir`, and the pictures of the folder of the same name if there is one. For
   * what may be needed soon: once a prefab's code has failed, this fails until `loadAsset` has brought it.
   */
  static async loadDir(folder: AssetFolder): Promise<(PrefabAsset | Picture)[]> {
    const { atlas, prefabs } = await loadEach(folder, loadNow);
    return [...prefabs, ...(atlas?.pictures ?? [])];
  }

  /** Downloads a JSON document. (Pictures and sounds from a URL come through the engine's `content`.) */
  static loadRemote({ url }: { url: string }): Promise<unknown> {
    return HttpManager.instance.request({ url, method: 'GET', timeout: REMOTE_TIMEOUT });
  }

  /** Loads in the background what the player may ask for next. */
  static preloadAsset<Bundle extends BundleName>(address: AssetAddress<Bundle>): Promise<PrefabAsset> {
    return loadLater(async () => (await bundles.load(address.bundleName)).loadAhead(address.path));
  }

  /** Loads in the background. Failures are only logged: the assets are loaded again on first use. */
  static preloadDir(folder: AssetFolder): void {
    loadEach(folder, loadLater).catch((error: unknown) => Logger.warn('预加载失败', folder.dir, error));
  }
}

import { type Bundle, bundles, type PrefabAsset, tracked } from '#engine';
import { page } from '../Core/page';

export const PrefabEnum = { heart: 'resBundle/prefab/level/heart', rewardOne: 'resBundle/prefab/rewardOne' } as const;
export const JsonEnum = { jsonData1: 'Json/jsonData1', jsonLanguage: 'Json/jsonLanguage' } as const;
export const FireEnum = { Scene: 'main/Scene', mainScene: 'mainScene/mainScene' } as const;

const RETRY_PAUSES_MS = [300, 1200];

/** Loads by path, whose first step names the bundle. A failure is logged here and rejects. */
export const LoadManage = {
  loadPrefab: (path: string): Promise<PrefabAsset> => loadRes(path, (bundle, name) => bundle.loadPrefab(name)),

  loadScene: (path: string): Promise<PrefabAsset> => loadRes(path, (bundle, name) => bundle.loadScene(name)),

  loadJson: <T>(path: string): Promise<T> =>
    loadRes(path, async (bundle, name) => bundle.getData<T>(name) ?? Promise.reject(new Error(`There is no ${path}`))),

  /** For what the game cannot go on without: tries again, and in the end tells the player and never settles. */
  async insist<T>(load: () => Promise<T>): Promise<T> {
    let attempt = load();
    for (const pause of RETRY_PAUSES_MS) {
      attempt = attempt.catch(() => tracked(new Promise((resume) => setTimeout(resume, pause))).then(load));
    }
    return attempt.catch(() => new Promise<never>(() => page.showFailure?.()));
  },
};

async function loadRes<T>(path: string, load: (bundle: Bundle, name: string) => Promise<T>): Promise<T> {
  const cut = path.indexOf('/');
  const bundleName = path.slice(0, Math.max(0, cut));
  let bundle: Bundle | undefined;
  try {
    bundle = await bundles.load(bundleName);
    return await load(bundle, path.slice(cut + 1));
  } catch (error) {
    console.error(bundle ? path : `bundle加载失败:${bundleName}`, error);
    throw error;
  }
}

import {
  type Bundle,
  bundles,
  content,
  type PictureName,
  pictureNamed,
  type PrefabAsset,
  type Sound,
  type SoundName,
  type Sprite,
  tracked,
} from '#engine';
import type { JsonEnum, PrefabPath, ScenePath } from './catalogue';

const RETRY_PAUSES_MS = [300, 1200];
/** No retry after this long: such a load has hung, and each retry would keep the player waiting another minute. */
const RETRY_WITHIN_MS = 30_000;

/**
 * A rejection handler for optional loads: `LoadManage` has logged the error, and the game goes on without the asset.
 */
export function alreadyLogged(): void {}

/**
 * Loads assets by a path whose first segment is the bundle; pictures and sounds by their content names. A failure is
 * logged here and rejects.
 */
export const LoadManage = {
  loadRes,

  loadPrefab: (path: PrefabPath): Promise<PrefabAsset> => loadRes(path, (bundle, name) => bundle.loadPrefab(name)),

  loadScene: (path: ScenePath): Promise<PrefabAsset> => loadRes(path, (bundle, name) => bundle.loadScene(name)),

  loadJson: <T>(path: (typeof JsonEnum)[keyof typeof JsonEnum]): Promise<T> =>
    loadRes(path, async (bundle, name) => bundle.getData<T>(name) ?? Promise.reject(new Error(`There is no ${path}`))),

  loadMp3: (name: SoundName): Promise<Sound> => logged(name, content.loadSound(name)),

  loadPicture: (name: string): Promise<PictureName> =>
    logged(name, content.loadPicture(name)).then(() => pictureNamed(name)),

  /** The sprite keeps its old picture until the new one is there. */
  setImg(sprite: Sprite, name: string, onSet?: () => void): void {
    LoadManage.loadPicture(name).then((picture) => {
      if (!sprite.isValid) return;
      sprite.frame = picture;
      onSet?.();
    }, alreadyLogged);
  },

  /** Tells the player that the game could not be loaded, and offers to try again. Only the browser has it. */
  showFailure: undefined as (() => void) | undefined,

  /** Runs an essential load with retries. If all fail, shows the failure message and never settles. */
  async insist<T>(load: () => Promise<T>): Promise<T> {
    const patience = AbortSignal.timeout(RETRY_WITHIN_MS);
    let attempt = load();
    for (const pause of RETRY_PAUSES_MS) {
      attempt = attempt.catch(() => {
        patience.throwIfAborted();
        return tracked(new Promise((resume) => setTimeout(resume, pause))).then(load);
      });
    }
    return attempt.catch(() => new Promise<never>(() => LoadManage.showFailure?.()));
  },
};

async function loadRes<T>(path: string, load: (bundle: Bundle, name: string) => Promise<T>): Promise<T> {
  const cut = path.indexOf('/');
  const bundleName = path.slice(0, Math.max(0, cut));
  const bundle = await logged(`bundle加载失败:${bundleName}`, bundles.load(bundleName));
  return logged(path, load(bundle, path.slice(cut + 1)));
}

async function logged<T>(what: string, load: Promise<T>): Promise<T> {
  try {
    return await load;
  } catch (error) {
    console.error(what, error);
    throw error;
  }
}

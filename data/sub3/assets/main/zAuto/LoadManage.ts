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
import { page } from '../Core/page';

export const PrefabEnum = {
  UIRank: 'rank/UIRank',
  UISideBar: 'sideBar/UISideBar',
  calendarPageNode: 'resBundle/prefab/DailyChallengeUI/calendarPageNode',
  dateBtnNode: 'resBundle/prefab/DailyChallengeUI/dateBtnNode',
  bomb: 'resBundle/prefab/bomb',
  ball: 'resBundle/prefab/level/ball',
  heart: 'resBundle/prefab/level/heart',
  type1: 'resBundle/prefab/level/type1',
  type3: 'resBundle/prefab/level/type3',
  pathPoint: 'resBundle/prefab/pathPoint',
  planOne: 'resBundle/prefab/planOne',
  rewardOne: 'resBundle/prefab/rewardOne',
  tileOne: 'resBundle/prefab/tileOne',
} as const;
export const JsonEnum = { jsonData1: 'Json/jsonData1', jsonLanguage: 'Json/jsonLanguage' } as const;
export const FireEnum = { Scene: 'main/Scene', mainScene: 'mainScene/mainScene' } as const;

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

  loadPrefab: (path: string): Promise<PrefabAsset> => loadRes(path, (bundle, name) => bundle.loadPrefab(name)),

  loadScene: (path: string): Promise<PrefabAsset> => loadRes(path, (bundle, name) => bundle.loadScene(name)),

  loadJson: <T>(path: string): Promise<T> =>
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
    return attempt.catch(() => new Promise<never>(() => page.showFailure?.()));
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

// How a view is requested from `LayerManager` or `PopupManager`.
import { type Prefab, type PrefabAsset, tween } from '#engine';
import { appProxy } from '../core/appProxy';
import { Logger } from '../core/Logger';
import type { AssetAddress } from './assetPaths';
import { ResUtil } from './ResUtil';
import { TipUtil } from './TipUtil';

export interface ViewOptions {
  bundleName?: string;
  path?: string;
  /** Used in the view's key instead of the prefab's name or the path. */
  name?: string;
  /** A prefab to use instead of loading one. The manager neither caches nor references it. */
  prefab?: Prefab;
  /** For the view's `init`. */
  params?: unknown;
}

export const NAMELESS = 'name、prefab、path不能同时为空';

/** The name under which a view is stacked, cached and reported, as "kv_main_layer/MainLayer"; null without any. */
export function viewKey({ bundleName = '', name, prefab, path }: ViewOptions): string | null {
  const own = name || prefab?.root.name || path;
  return own ? `${bundleName}_${own}` : null;
}

/**
 * Loads the prefab while showing the `overlay` spinner. On failure logs, shows a toast and returns null. Files that take
 * longer than `limit` seconds count as failed, but may still come for the next try.
 */
export async function loadView(
  { bundleName = '', path = '' }: ViewOptions,
  overlay: string,
  limit?: number,
): Promise<PrefabAsset | null> {
  TipUtil.showLoading(overlay);
  try {
    const loading = ResUtil.loadAsset({ bundleName, path } as AssetAddress);
    if (limit === undefined) return await loading;
    const late = new Promise<never>((_, giveUp) =>
      tween({})
        .delay(limit)
        .call(() => giveUp(new Error(`${path} has not come within ${limit} s`)))
        .start(),
    );
    return await Promise.race([loading, late]);
  } catch (error) {
    Logger.error('动态加载的Prefab路径错误', path, error);
    TipUtil.showErrorToast({ errMsg: ResUtil.LOAD_FAILED });
    return null;
  } finally {
    TipUtil.hideLoading(overlay);
  }
}

/** Whether an `onlyScene` view finished loading after the scene that requested it was left. */
export function missedItsScene(view: { onlyScene: boolean }, askedIn: string): boolean {
  return view.onlyScene && appProxy.curScene !== askedIn;
}

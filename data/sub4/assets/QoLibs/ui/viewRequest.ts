// How a view is requested from `LayerManager` or `PopupManager`.
import { inTime, type Prefab, type PrefabAsset } from '#engine';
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

/** Loads the prefab while showing the `overlay` spinner. On failure logs, shows a toast and returns null. */
export async function loadView(
  { bundleName = '', path = '' }: ViewOptions,
  overlay: string,
): Promise<PrefabAsset | null> {
  TipUtil.showLoading(overlay);
  try {
    const loading = ResUtil.loadAsset({ bundleName, path } as AssetAddress);
    // The game goes on without a popup, but not without a layer.
    return await (overlay === TipUtil.TYPE_POPUP ? inTime(loading) : loading);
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

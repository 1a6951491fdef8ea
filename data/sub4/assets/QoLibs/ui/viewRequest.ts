// What the layer and the popup manager have in common: how a view is asked for, named and loaded.
import type { Prefab, PrefabAsset } from '#engine';
import { appProxy } from '../core/appProxy';
import { Logger } from '../core/Logger';
import { ResUtil } from './ResUtil';
import { TipUtil } from './TipUtil';

export interface ViewOptions {
  bundleName?: string;
  path?: string;
  /** Names the view instead of its prefab or path. */
  name?: string;
  /** Used instead of loading; it is neither cached nor held. */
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

/** Loads behind the overlay of that kind. A failure is logged, told to the player, and gives null. */
export async function loadView(
  { bundleName = '', path = '' }: ViewOptions,
  overlay: string,
): Promise<PrefabAsset | null> {
  TipUtil.showLoading(overlay);
  try {
    return await ResUtil.loadAsset({ bundleName, path });
  } catch (error) {
    Logger.error('动态加载的Prefab路径错误', path, error);
    TipUtil.showErrorToast({ errMsg: ResUtil.LOAD_FAILED });
    return null;
  } finally {
    TipUtil.hideLoading(overlay);
  }
}

/** Whether a view that belongs to its scene comes too late for the scene that asked for it. */
export function missedItsScene(view: { onlyScene: boolean }, askedIn: string): boolean {
  return view.onlyScene && appProxy.curScene !== askedIn;
}

import { director, type Node, type PrefabAsset } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import type { BundleName, SceneName } from './assetPaths';
import { ResUtil } from './ResUtil';
import { TipUtil } from './TipUtil';

/** Holds the scenes that `runScene` finds without a bundle name. */
const DEFAULT_BUNDLE = 'main';

interface Change {
  /** The stack to restore if the scene fails to load. If empty, the player is asked to retry. */
  readonly fallback: readonly string[];
  readonly onLaunched?: () => void;
}

/** Switches scenes and keeps their history for `backScene`. A scene's key is "name&bundle". */
export class SceneManager {
  private static _instance: SceneManager | null = null;
  static get instance(): SceneManager {
    return (this._instance ??= new SceneManager());
  }

  /** The root of the running scene. */
  scene: Node | null = null;
  /** Not used by any screen yet: for the tab page that is shown in the scene. */
  fragment: Node | null = null;

  private _sceneList: readonly string[] = [];
  /** The latest change requested. An earlier one that is still loading is abandoned. */
  private _change: Change | null = null;
  private _running: PrefabAsset | null = null;
  /** The running scene's key; null once `SCENE_CHANGED` has removed the scene's layers and popups. */
  private _intactKey: string | null = null;

  runScene<Bundle extends BundleName>(
    sceneName: SceneName<Bundle>,
    bundleName: Bundle | '' = '',
    onLaunched?: () => void,
  ): void {
    const key = `${sceneName}&${bundleName}`;
    const fallback = this._sceneList;
    if (key === fallback.at(-1)) return Logger.warn('已经在该场景中');
    this._sceneList = [...fallback.filter((other) => other !== key), key];
    TipUtil.showLoading(TipUtil.TYPE_SCENE);
    void this._changeToTop({ fallback, onLaunched });
  }

  backScene(onLaunched?: () => void): void {
    if (this._sceneList.length < 2) return Logger.warn('已经在第一个场景');
    this._sceneList = this._sceneList.slice(0, -1);
    // No fallback: the scene being left has ended, so a failed load must not return to it.
    void this._changeToTop({ fallback: [], onLaunched });
  }

  private async _changeToTop(change: Change): Promise<void> {
    this._change = change;
    appProxy.curScene = this._sceneList.at(-1)!;
    const [path, bundle] = appProxy.curScene.split('&');
    try {
      if (bundle) await ResUtil.loadBundle({ bundleName: bundle });
      if (this._change !== change) return;
      const loading = ResUtil.loadScene({ bundleName: bundle || DEFAULT_BUNDLE, path });
      this._intactKey = null;
      EventManager.instance.emit(AppEvent.SCENE_CHANGED);
      const scene = await loading;
      if (this._change !== change) return;
      this._launch(scene);
    } catch (error) {
      Logger.warn(`${path}场景加载失败`, error);
      if (this._change === change) this._recover(change);
      return;
    }
    change.onLaunched?.();
  }

  private _launch(scene: PrefabAsset): void {
    const key = appProxy.curScene;
    director.runScene(scene);
    this._intactKey = key;
    scene.addRef();
    this._running?.decRef();
    this._running = scene;
    TipUtil.hideLoading(TipUtil.TYPE_SCENE);
  }

  private _recover(change: Change): void {
    TipUtil.hideLoading(TipUtil.TYPE_SCENE);
    if (change.fallback.length === 0) {
      return TipUtil.showTipPopup(ResUtil.LOAD_FAILED, () => void this._changeToTop(change));
    }
    TipUtil.showErrorToast({ errMsg: ResUtil.LOAD_FAILED });
    this._sceneList = change.fallback;
    appProxy.curScene = change.fallback.at(-1)!;
    if (appProxy.curScene !== this._intactKey) void this._changeToTop({ fallback: [] });
  }
}

import type { Point } from '#engine';
import { ViewAdType } from '../ads/AdProxy';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { ReportUtil } from '../report/ReportUtil';
import { ComponentBase } from './ComponentBase';
import { SceneManager } from './SceneManager';

/** The root component of a scene. A subclass shows its layer in `start`. */
export class SceneBase extends ComponentBase {
  // Not used by any screen yet: for the host's ads over the scene, and their places.
  viewAdType = ViewAdType.NONE;
  bannerPosition: Point | null = null;
  nativePosition: Point | null = null;

  override onLoad(): void {
    super.onLoad();
    SceneManager.instance.scene = this.node;
    EventManager.instance.emit(AppEvent.SCENE_SHOW, appProxy.curScene);
    ReportUtil.lastEvent('scene', appProxy.curScene);
  }

  override onDestroy(): void {
    super.onDestroy();
    // `curScene` already holds the next scene's key here.
    EventManager.instance.emit(AppEvent.SCENE_HIDE, appProxy.curScene);
  }
}

// Not used by any screen yet: for a second camera over a scene.

import { Camera, view, ViewEvent } from '#engine';
import { ComponentBase } from '../ui/ComponentBase';
import { SceneManager } from '../ui/SceneManager';

/** Keeps the node's `Camera` at the scale of the scene's main camera, if there is one. */
export class SubCamera extends ComponentBase {
  static override readonly requires = [Camera];

  /** A child of the scene's root. */
  mainCameraName = 'Camera';

  override onEnable(): void {
    super.onEnable();
    view.on(ViewEvent.RESIZE, this._setOrthoHeight, this);
    this._setOrthoHeight();
  }

  override onDisable(): void {
    view.off(ViewEvent.RESIZE, this._setOrthoHeight, this);
    super.onDisable();
  }

  private _setOrthoHeight(): void {
    const main = SceneManager.instance.scene?.getChildByName(this.mainCameraName)?.getComponent(Camera);
    if (main) this.node.requireComponent(Camera).orthoHeight = main.orthoHeight;
  }
}

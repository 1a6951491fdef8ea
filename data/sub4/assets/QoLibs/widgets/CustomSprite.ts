// Not used by any screen yet: for a picture that is chosen at run time.

import { content, type Picture, pictureNamed, Sprite } from '#engine';
import { ComponentBase } from '../ui/ComponentBase';

/** Loads a picture into the node's `Sprite` and holds a reference to it. */
export class CustomSprite extends ComponentBase {
  static override readonly requires = [Sprite];

  /**
   * With `ref` and `immediately` both set, a new picture releases the previous one. Otherwise all are held until
   * `onDestroy`.
   */
  ref = true;
  immediately = false;
  private _asset: Picture | null = null;

  override onDestroy(): void {
    super.onDestroy();
    this._asset = null;
  }

  /**
   * When calls overlap, the load that finishes last wins. A failed load keeps the old picture. Picture names are unique
   * across bundles.
   */
  initSpriteFrame(path: string, _bundleName?: string): void {
    const show = (picture: Picture) => {
      this.addRef(picture);
      this.decRef(this._asset);
      if (!this.isValid || !this.node.isValid) return;
      if (this.ref && this.immediately) this._asset = picture;
      this.node.requireComponent(Sprite).frame = pictureNamed(path);
    };
    content.loadPicture(path).then(show, () => {});
  }
}

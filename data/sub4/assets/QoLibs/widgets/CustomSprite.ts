import { content, type Picture, pictureNamed, Sprite } from '#engine';
import { ComponentBase } from '../ui/ComponentBase';

/** Beside a `Sprite`: shows a picture once it has been loaded, and holds it in memory. */
export class CustomSprite extends ComponentBase {
  static override readonly requires = [Sprite];

  /** With both set each new picture releases the one before; otherwise all are held until the component goes. */
  ref = true;
  immediately = false;
  private _asset: Picture | null = null;

  override onDestroy(): void {
    super.onDestroy();
    this._asset = null;
  }

  /** Of overlapping calls the load that ends last wins. A failed load leaves the old picture. Pictures are named game-wide. */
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

import { type Atlas, content, director, type Sprite } from '#engine';
import { landFolder, sceneryPicture } from '../../kv_res/theme/themeNames';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

const PARTS = ['sky', 'farBg', 'bg', 'ta01', 'ta02'] as const;

export const sceneryPictures = (timeline: number, level: number) =>
  PARTS.map((part) => sceneryPicture(timeline, level, part));

/** The scenery of one level, with the enemy's towers if `ta01` and `ta02` are set. */
export class Landscape extends ComponentBase {
  /**
   * Shows until the pictures are there. Null on the battle tab, where the home scene's own landscape shows until then. The
   * scene is hidden once this landscape covers it, or it would be painted all the same.
   */
  bare: Sprite | null = null;
  sky!: Sprite;
  farBg!: Sprite;
  bg!: Sprite;
  ta01: Sprite | null = null;
  ta02: Sprite | null = null;
  private _wanted = '';
  private _held: Atlas | null = null;

  override onDisable(): void {
    super.onDisable();
    if (!this.bare && director.scene) director.scene.opacity = 255;
  }

  /**
   * The old scenery stays until the new pictures have loaded; of overlapping calls the latest wins. After a failed load
   * the sprites still get their frames, so the scenery appears once the network is back.
   */
  show(timeline: number, level: number): void {
    const folder = (this._wanted = landFolder(timeline, level));
    const pictures = sceneryPictures(timeline, level);
    const paint = () => {
      if (folder !== this._wanted || !this.isValid) return;
      const atlas = content.atlas(folder);
      this.addRef(atlas);
      this.decRef(this._held);
      this._held = atlas;
      for (const part of PARTS) {
        const sprite = this[part];
        if (sprite) sprite.frame = sceneryPicture(timeline, level, part);
      }
      const isBare = !content.hasPagesOf(pictures);
      if (this.bare) this.bare.enabled = isBare;
      else if (this.node.activeInHierarchy) director.scene!.opacity = isBare ? 255 : 0;
    };
    if (content.hasPagesOf(pictures)) return paint();
    void content
      .loadPagesOf(pictures)
      .catch((error: unknown) => Logger.warn('背景加载失败', folder, error))
      .then(paint);
  }
}

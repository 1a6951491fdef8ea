import { Quad } from '../draw/Quad';
import { type Asset, CompoundAsset } from './Asset';
import type { PictureData } from './formats';
import type { PictureName } from './names';
import type { Page } from './Page';

/** A picture's place on its page. Its size is known before the page is loaded. */
export class Picture extends CompoundAsset {
  declare readonly name: PictureName;
  /** The quad shared by all sprites that simply stretch this picture; null if the picture is sliced. */
  readonly unit: Quad | null;

  constructor(
    name: string,
    readonly page: Page,
    readonly data: PictureData,
    readonly atlas: Asset,
  ) {
    super(name, [atlas]);
    this.unit = data[11] ? null : Quad.inUnitSquare(this);
  }

  get width(): number {
    return this.data[7];
  }

  get height(): number {
    return this.data[8];
  }

  /** The anchor that puts the drawing's own origin on a node's position. */
  get anchorX(): number {
    return this.data[9] / this.width;
  }

  get anchorY(): number {
    return 1 - this.data[10] / this.height;
  }
}

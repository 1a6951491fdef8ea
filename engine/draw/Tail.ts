import { content } from '../assets/content';
import type { PictureName } from '../assets/names';
import { Drawable } from './Drawable';
import type { Quad } from './Quad';
import { FRAME, type QuadList } from './QuadList';

/**
 * A picture that lies along its node's x axis. It spares a flying thing's trail, or the shot in a gun, a node of its own.
 */
export class Tail extends Drawable {
  static override readonly copied: readonly string[] = [
    ...Drawable.copied,
    'frame',
    'x',
    'anchorX',
    'stretch',
    'thickness',
  ];

  x = 0;
  /** The point of the picture's length that lies at `x`: by default its right end. */
  anchorX = 1;
  /** Its length, in widths of the picture; 0 hides it. */
  stretch = 1;
  /** In heights of the picture. */
  thickness = 1;
  private name: PictureName | null = null;
  private unit: Quad | null = null;
  private width = 0;
  private height = 0;

  get frame(): PictureName | null {
    return this.name;
  }
  /** A picture without borders. */
  set frame(name: PictureName | null) {
    this.name = name;
    const picture = name && content.picture(name);
    this.unit = picture && picture.unit;
    this.width = picture ? picture.width : 0;
    this.height = picture ? picture.height : 0;
  }

  _draw(out: QuadList, at: number): void {
    if (!this.unit || this.stretch === 0) return;
    const { stack } = out;
    const own = at + FRAME;
    const length = this.stretch * this.width;
    const height = this.thickness * this.height;
    const left = this.x - this.anchorX * length;
    const a = stack[at];
    const b = stack[at + 1];
    const c = (stack[own + 2] = stack[at + 2] * height);
    const d = (stack[own + 3] = stack[at + 3] * height);
    stack[own] = a * length;
    stack[own + 1] = b * length;
    stack[own + 4] = stack[at + 4] + a * left - c / 2;
    stack[own + 5] = stack[at + 5] + b * left - d / 2;
    out.setPaint(this, this._tint, at, this.additive);
    out.put(this.unit, own);
  }
}

import { content } from '../assets/content';
import type { PictureName } from '../assets/names';
import { Drawable } from './Drawable';
import type { Quad } from './Quad';
import { FRAME, type QuadList } from './QuadList';

/** A picture behind its node, to the left of the node's position: it spares a flying thing the second node for its trail. */
export class Tail extends Drawable {
  static override readonly copied: readonly string[] = [...Drawable.copied, 'frame', 'stretch'];

  /** The tail's length, in widths of its picture. */
  stretch = 1;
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
    if (!this.unit) return;
    const { stack } = out;
    const own = at + FRAME;
    const length = this.stretch * this.width;
    const a = (stack[own] = stack[at] * length);
    const b = (stack[own + 1] = stack[at + 1] * length);
    const c = (stack[own + 2] = stack[at + 2] * this.height);
    const d = (stack[own + 3] = stack[at + 3] * this.height);
    stack[own + 4] = stack[at + 4] - a - c / 2;
    stack[own + 5] = stack[at + 5] - b - d / 2;
    out.setPaint(this, this._tint, at, this.additive);
    out.put(this.unit, own);
  }
}

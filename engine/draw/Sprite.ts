import { content } from '../assets/content';
import type { PictureName } from '../assets/names';
import type { Picture } from '../assets/Picture';
import { reportFault } from '../faults';
import { Drawable } from './Drawable';
import type { Quad } from './Quad';
import { FRAME, type QuadList } from './QuadList';
import { SpriteQuads } from './SpriteQuads';

/**
 * - "stretch": fills the node's rectangle; a picture with borders is sliced. The default on a node with a size.
 * - "picture": the node takes the picture's size. The default on a node without one.
 * - "pivot": the node takes the picture's size, and the drawing's own 0,0 as its anchor.
 * - "contain", "cover": keeps its proportions inside, or all over, the node's rectangle.
 * - "tile": repeated from the lower left corner.
 */
export type SpriteFit = 'stretch' | 'picture' | 'pivot' | 'contain' | 'cover' | 'tile';

/** Shows a picture. If its page is not in memory it is loaded, and the picture appears when it is there. */
export class Sprite extends Drawable {
  static override readonly copied: readonly string[] = [...Drawable.copied, 'fit', 'frame', 'fill', 'solid'];

  /** Promises a picture without a transparent pixel: while it covers the whole view, nothing below it is painted. */
  solid = false;
  private name: PictureName | null = null;
  private shown: Picture | null = null;
  private fitting: SpriteFit | null = null;
  /** The picture's shared quad, if it is shown whole and plainly stretched: most sprites need no quads of their own. */
  private unit: Quad | null = null;
  private quads: SpriteQuads | null = null;
  private share = 1;

  get frame(): PictureName | null {
    return this.name;
  }
  set frame(name: PictureName | null) {
    if (name === this.name) return;
    this.name = name;
    this.shown = name === null ? null : content.picture(name);
    if (name !== null && !this.shown && content.isOpen) reportFault('Sprite', `there is no picture "${name}"`);
    this.shown?.page.want();
    this.sizeNode();
  }

  /** The share of the picture that shows, 0 to 1 from the left. A sliced picture grows narrower, any other is cropped. */
  get fill(): number {
    return this.share;
  }
  set fill(value: number) {
    this.share = value;
    this.chooseUnit();
  }

  get fit(): SpriteFit {
    return this.fitting ?? (this.node.width === 0 && this.node.height === 0 ? 'picture' : 'stretch');
  }
  set fit(value: SpriteFit) {
    this.fitting = value;
    this.sizeNode();
  }

  _draw(out: QuadList, at: number): void {
    if (!this.shown) return;
    if (this.solid && this.shown.page.texture && this._tint.a === 255) out.cover(this.node, at);
    out.setPaint(this, this._tint, at, this.additive);
    if (this.unit) return this.drawStretched(out, at, this.unit);
    const quads = (this.quads ??= new SpriteQuads());
    quads.update(this, this.shown);
    for (let i = 0; i < quads.count; i++) out.put(quads.all[i], at);
  }

  private drawStretched(out: QuadList, at: number, unit: Quad): void {
    const { width, height, anchorX, anchorY } = this.node;
    if (!(width > 0 && height > 0)) return;
    const { stack } = out;
    const own = at + FRAME;
    const a = (stack[own] = stack[at] * width);
    const b = (stack[own + 1] = stack[at + 1] * width);
    const c = (stack[own + 2] = stack[at + 2] * height);
    const d = (stack[own + 3] = stack[at + 3] * height);
    stack[own + 4] = stack[at + 4] - a * anchorX - c * anchorY;
    stack[own + 5] = stack[at + 5] - b * anchorX - d * anchorY;
    out.put(unit, own);
  }

  private chooseUnit(): void {
    const { fitting, shown, share } = this;
    const isPlain = fitting === 'stretch' || fitting === 'picture' || fitting === 'pivot';
    this.unit = isPlain && shown && share >= 1 ? shown.unit : null;
  }

  private sizeNode(): void {
    const { node, shown } = this;
    const fit = shown && (this.fitting = this.fit);
    this.chooseUnit();
    if (!shown) return;
    if (fit === 'picture' || fit === 'pivot') {
      node.setSize(shown.width, shown.height);
    } else {
      // With only a width or only a height given, the other follows the picture's proportions.
      node.width ||= (node.height * shown.width) / shown.height;
      node.height ||= (node.width * shown.height) / shown.width;
    }
    if (fit === 'pivot') {
      node.anchorX = shown.anchorX;
      node.anchorY = shown.anchorY;
    }
  }
}

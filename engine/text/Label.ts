import { Drawable } from '../draw/Drawable';
import type { Quad } from '../draw/Quad';
import { ALPHA, FRAME, GREY, type QuadList } from '../draw/QuadList';
import { Color, type ColorLike } from '../math/Color';
import { TextBlock, type TextRun } from './TextBlock';
import { typeface } from './typeface';

/**
 * - "grow": the node takes the text's size, so its anchor decides which side stays. The default on a node without a width.
 * - "shrink": a text wider than the node is scaled down. The default on a node with a width.
 * - "wrap": lines break at the node's width, and its height follows.
 */
export type LabelOverflow = 'grow' | 'shrink' | 'wrap';

const ALIGNMENT = { left: 0, center: 0.5, right: 1 };

/** Text in the system font. It is laid out as soon as `text` changes; after a change of style call `layoutNow`. */
export class Label extends Drawable {
  static override readonly copied: readonly string[] = [
    ...Drawable.copied,
    ...(['overflow', 'fontSize', 'weight', 'lineHeight', 'align', 'outline', 'outlineColor', 'drop', 'text'] as const),
  ];

  fontSize = 28;
  weight = 700;
  /** Design pixels; 0 is 1.25 times the font size. */
  lineHeight = 0;
  align: keyof typeof ALIGNMENT = 'center';
  /** The outline's width beyond the letters, in design pixels: half the width of a stroke. */
  outline = 0;
  /** A drop shadow: the outline is drawn once more, this much lower. */
  drop = 0;
  private readonly rimColor = new Color(0, 0, 0);
  private overflowing: LabelOverflow | null = null;
  private value = '';
  private readonly plain: TextRun[] = [{ text: '' }];
  private readonly block = new TextBlock();
  private readonly fills: (Quad | null)[] = [];
  private readonly rims: (Quad | null)[] = [];
  private linePitch = 0;
  /** 0 to 1: the point of each line that lies at the same point of the node's width. */
  private alignment = 0.5;
  private laidOutSize = 0;
  private laidOutWidth = 0;
  private glyphEpoch = -1;

  get text(): string {
    return this.value;
  }
  set text(value: string | number) {
    const text = String(value);
    if (text === this.value) return;
    this.value = text;
    if (this.life.loaded) this.layoutNow();
  }

  get outlineColor(): Color {
    return this.rimColor;
  }
  set outlineColor(value: ColorLike) {
    this.rimColor.copy(value);
  }

  get overflow(): LabelOverflow {
    return this.overflowing ?? (this.node.width > 0 ? 'shrink' : 'grow');
  }
  set overflow(value: LabelOverflow) {
    this.overflowing = value;
  }

  /** The width of the text itself, whatever the node's size. */
  get textWidth(): number {
    return this.block.width;
  }

  layoutNow(): void {
    const { node, block } = this;
    const overflow = (this.overflowing = this.overflow);
    this.linePitch = this.lineHeight || this.fontSize * 1.25;
    this.alignment = ALIGNMENT[this.align];
    block.layOut(this.runsOf(this.value), this.fontSize, this.weight, overflow === 'wrap' ? node.width : Infinity);
    if (overflow === 'grow') node.width = block.width;
    if (overflow !== 'shrink' || node.height === 0) node.height = block.lines * this.linePitch;
    this.laidOutSize = this.fontSize;
    this.laidOutWidth = node.width;
    this.glyphEpoch = -1;
  }

  override _load(): void {
    this.layoutNow();
  }

  _draw(out: QuadList, at: number): void {
    const { node, block } = this;
    if (this.fontSize !== this.laidOutSize || node.width !== this.laidOutWidth) this.layoutNow();
    if (block.count === 0) return;
    if (this.glyphEpoch !== typeface.current.epoch) this.fetchGlyphs();
    const { stack } = out;
    const own = at + FRAME;
    const scale = block.width > node.width ? node.width / block.width : 1;
    stack[own] = stack[own + 3] = scale;
    stack[own + 1] = stack[own + 2] = 0;
    stack[own + 4] = node.width * (this.alignment - node.anchorX);
    stack[own + 5] = node.height * (0.5 - node.anchorY) + ((block.lines - 1) / 2) * this.linePitch * scale;
    stack[own + ALPHA] = 1;
    out.compose(at, own);
    // All outlines are drawn first, so that none covers the letter before it.
    if (this.drop > 0) this.drawPass(out, own, true, true);
    this.drawPass(out, own, true, false);
    this.drawPass(out, own, false, false);
  }

  protected runsOf(text: string): readonly TextRun[] {
    this.plain[0].text = text;
    return this.plain;
  }

  private fetchGlyphs(): void {
    const { current } = typeface;
    this.glyphEpoch = current.epoch;
    for (let i = 0; i < this.block.count; i++) {
      const { text, run } = this.block.clusters[i];
      const outline = run.outline ?? this.outline;
      this.fills[i] = current.glyph(text, this.fontSize, this.weight, 0);
      this.rims[i] = outline > 0 ? current.glyph(text, this.fontSize, this.weight, outline) : null;
    }
  }

  private drawPass(out: QuadList, own: number, rim: boolean, dropped: boolean): void {
    const { stack } = out;
    const { block, linePitch, alignment } = this;
    const at = own + FRAME;
    for (let i = 0; i < 4; i++) stack[at + i] = stack[own + i];
    stack[at + ALPHA] = rim ? (stack[own + ALPHA] * this._tint.a) / 255 : stack[own + ALPHA];
    stack[at + GREY] = stack[own + GREY];
    let painted: TextRun | null = null;
    for (let i = 0; i < block.count; i++) {
      const quad = rim ? this.rims[i] : this.fills[i];
      if (!quad) continue;
      const { run, x: pen, line } = block.clusters[i];
      if (run !== painted) {
        out.setPaint(this, rim ? (run.outlineColor ?? this.rimColor) : (run.color ?? this._tint), at, this.additive);
        painted = run;
      }
      const x = pen - block.lineWidths[line] * alignment;
      const y = -line * linePitch - (dropped ? this.drop : 0);
      stack[at + 4] = stack[own + 4] + stack[own] * x + stack[own + 2] * y;
      stack[at + 5] = stack[own + 5] + stack[own + 1] * x + stack[own + 3] * y;
      out.put(quad, at);
    }
  }
}

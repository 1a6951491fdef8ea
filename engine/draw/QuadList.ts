import type { Page } from '../assets/Page';
import { view } from '../loop/view';
import type { Color } from '../math/Color';
import { Rect } from '../math/Rect';
import type { Node } from '../tree/Node';
import type { Drawable } from './Drawable';
import type { Quad } from './Quad';

/** The limit of 16-bit indices. */
export const MOST_QUADS = 16383;
export const TEXTURE_SLOTS = 8;
/** Words of a vertex: x, y, uv, colour, and its effects: see `setPaint`. */
export const VERTEX_WORDS = 5;

/** A frame of the matrix stack holds a, b, c, d, x, y, and then opacity and grey at these offsets. */
export const ALPHA = 6;
export const GREY = 7;
export const FRAME = 8;
const DEEPEST = 96;
/** What rounding may take from a rectangle that ends at the view's edge. */
const SLACK = 0.05;

/** Quads that one draw call can show. */
export class Run {
  first = 0;
  count = 0;
  pageCount = 0;
  /** By texture slot; null where the run needs none. */
  readonly pages: (Page | null)[] = Array.from({ length: TEXTURE_SLOTS }, () => null);
  clipped = false;
  /** The clip rectangle, in world space. */
  readonly clip = new Rect();
}

let runsBegun = 0;

/**
 * One frame's picture as vertices. Fractions and 32-bit words are passed in typed arrays, never as arguments: the
 * JavaScript engine would box each argument, thousands a frame.
 */
export class QuadList {
  readonly vertices = new Float32Array(MOST_QUADS * 4 * VERTEX_WORDS);
  /** The world matrices of the nodes on the way down, `FRAME` numbers each; a drawable may use the frames after its own. */
  readonly stack = new Float32Array(DEEPEST * FRAME);
  readonly runs: Run[] = [];
  runCount = 0;
  count = 0;
  /** Whether the frame lacks a picture that is still loading. */
  lacksPictures = false;
  private readonly words = new Int32Array(this.vertices.buffer);
  /** Colour and effects of the quads that follow. */
  private readonly paint = new Int32Array(2);
  /** The bytes of `paint`. They are clamped because tweens overshoot. */
  private readonly paintBytes = new Uint8ClampedArray(this.paint.buffer);
  private run = new Run();
  private runId = 0;

  begin(): void {
    this.count = this.runCount = 0;
    this.lacksPictures = false;
    this.beginRun(null);
  }

  /** The current clip rectangle in world space; null if nothing is clipped. */
  get clip(): Rect | null {
    return this.run.clipped ? this.run.clip : null;
  }
  set clip(box: Rect | null) {
    this.beginRun(box);
  }

  /** Forgets all quads so far if the node's rectangle, which is about to be filled, covers the whole view. */
  cover({ width, height, anchorX, anchorY }: Node, at: number): void {
    const { stack } = this;
    if (this.clip || stack[at + ALPHA] < 1 || stack[at + 1] !== 0) return;
    const left = stack[at + 4] - stack[at] * width * anchorX - SLACK;
    const bottom = stack[at + 5] - stack[at + 3] * height * anchorY - SLACK;
    const right = left + stack[at] * width + 2 * SLACK;
    const top = bottom + stack[at + 3] * height + 2 * SLACK;
    if (left > 0 || bottom > 0 || right < view.width || top < view.height) return;
    this.count = this.runCount = 0;
    this.beginRun(null);
  }

  /**
   * Takes opacity and grey from the stack frame at `at`, the flash from the drawable. The effects share one word, because a
   * frame's time goes mostly into waiting for memory: from the lowest bit on slot (3), additive (1), grey (8), and the
   * flash's share, red, green and blue (5 each).
   */
  setPaint(drawable: Drawable, color: Color, at: number, additive: boolean): void {
    const { stack, paintBytes: bytes } = this;
    bytes[0] = color.r;
    bytes[1] = color.g;
    bytes[2] = color.b;
    bytes[3] = color.a * stack[at + ALPHA];
    bytes[4] = (stack[at + GREY] + drawable.greyness) * 255;
    let effects = (bytes[4] << 4) | (additive ? 8 : 0);
    if (drawable._flashes) {
      const { r, g, b } = drawable.flashColor;
      effects |=
        (Math.min(31, drawable.flash * 31 + 0.5) << 12) | ((r >> 3) << 17) | ((g >> 3) << 22) | ((b >> 3) << 27);
    }
    this.paint[1] = effects;
  }

  /** Appends a quad, transformed by the stack's matrix at `at`. */
  put(quad: Quad, at: number): void {
    const { page } = quad;
    if ((page.run !== this.runId && !this.bind(page)) || this.count === MOST_QUADS) return;
    const { stack, vertices, words, paint } = this;
    const { left, bottom, right, top } = quad;
    const a = stack[at];
    const b = stack[at + 1];
    const c = stack[at + 2];
    const d = stack[at + 3];
    const x = stack[at + 4];
    const y = stack[at + 5];
    const i = this.count++ * 4 * VERTEX_WORDS;
    this.run.count++;
    vertices[i] = a * left + c * bottom + x;
    vertices[i + 1] = b * left + d * bottom + y;
    words[i + 2] = (quad.vBottom << 16) | quad.uLeft;
    vertices[i + 5] = a * right + c * bottom + x;
    vertices[i + 6] = b * right + d * bottom + y;
    words[i + 7] = (quad.vBottom << 16) | quad.uRight;
    vertices[i + 10] = a * right + c * top + x;
    vertices[i + 11] = b * right + d * top + y;
    words[i + 12] = (quad.vTop << 16) | quad.uRight;
    vertices[i + 15] = a * left + c * top + x;
    vertices[i + 16] = b * left + d * top + y;
    words[i + 17] = (quad.vTop << 16) | quad.uLeft;
    words[i + 3] = words[i + 8] = words[i + 13] = words[i + 18] = paint[0];
    words[i + 4] = words[i + 9] = words[i + 14] = words[i + 19] = paint[1] | page.slot;
  }

  /** Multiplies the stack frame at `local` by the one at `parent`, which turns it into a world frame. */
  compose(parent: number, local: number): void {
    const { stack } = this;
    const a = stack[parent];
    const b = stack[parent + 1];
    const c = stack[parent + 2];
    const d = stack[parent + 3];
    for (let i = local; i < local + 6; i += 2) {
      const x = stack[i];
      const y = stack[i + 1];
      stack[i] = a * x + c * y;
      stack[i + 1] = b * x + d * y;
    }
    stack[local + 4] += stack[parent + 4];
    stack[local + 5] += stack[parent + 5];
    stack[local + ALPHA] *= stack[parent + ALPHA];
    stack[local + GREY] = stack[parent + GREY];
  }

  private bind(page: Page): boolean {
    page.used = true;
    if (!page.texture) {
      page.want();
      this.lacksPictures ||= page.isLoading;
      return false;
    }
    if (this.run.pageCount === TEXTURE_SLOTS) this.beginRun(this.clip);
    page.run = this.runId;
    const { pages } = this.run;
    // In its old slot the texture is still bound.
    if (pages[page.slot]) page.slot = pages.indexOf(null);
    pages[page.slot] = page;
    this.run.pageCount++;
    return true;
  }

  private beginRun(clip: Rect | null): void {
    const run = (this.run = this.runs[this.runCount++] ??= new Run());
    this.runId = runsBegun = (runsBegun + 1) & 0x3fffffff;
    run.first = this.count;
    run.count = run.pageCount = 0;
    run.pages.fill(null);
    run.clipped = clip !== null;
    if (clip) run.clip.set(clip.x, clip.y, clip.width, clip.height);
  }
}

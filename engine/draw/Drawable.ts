import { Color, type ColorLike } from '../math/Color';
import { Component } from '../tree/Component';
import type { QuadList } from './QuadList';

/** The colour of everything that was never tinted. */
const WHITE = new Color();

/** A component that draws something. Tint, flash and grey are vertex data, so they cost no extra draw call. */
export abstract class Drawable extends Component {
  static override readonly copied: readonly string[] = ['color', 'flashColor', 'flash', 'greyness', 'additive'];

  /** 0 to 1. For a whole subtree there is `node.grey`. */
  greyness = 0;
  /** True draws with additive blending. */
  additive = false;
  /** @internal Whether `flash` is above 0. */
  _flashes = false;
  /** @internal The node's next enabled drawable, in a linked list. */
  _next: Drawable | null = null;
  // Most drawables are never tinted. Without colours of their own there is less memory to visit in each frame.
  private tint: Color | null = null;
  private flashTint: Color | null = null;
  private flashShare = 0;

  /** The tint. The colour object is live: `sprite.color.a = 128` works. */
  get color(): Color {
    return (this.tint ??= new Color());
  }
  set color(value: ColorLike) {
    this.color.copy(value);
  }

  /** 0 to 1: how far its pixels are replaced by `flashColor`; their alpha is kept. */
  get flash(): number {
    return this.flashShare;
  }
  set flash(value: number) {
    this.flashShare = value;
    this._flashes = value > 0;
  }

  get flashColor(): Color {
    return (this.flashTint ??= new Color());
  }
  set flashColor(value: ColorLike) {
    this.flashColor.copy(value);
  }

  /** @internal Like `color`, but only for reading. */
  get _tint(): Color {
    return this.tint ?? WHITE;
  }

  override _enable(): void {
    this.chain();
  }

  override _disable(): void {
    this.chain();
  }

  /** @internal `at` is its node's frame in the list's matrix stack. */
  abstract _draw(out: QuadList, at: number): void;

  private chain(): void {
    const { components } = this.node;
    let first: Drawable | null = null;
    for (let i = components.length - 1; i >= 0; i--) {
      const it = components[i];
      if (!(it instanceof Drawable) || !it.life.wired) continue;
      it._next = first;
      first = it;
    }
    this.node._view = first;
  }
}

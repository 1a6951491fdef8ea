import { Color, type ColorLike } from '../math/Color';
import { Component } from '../tree/Component';
import type { QuadList } from './QuadList';

/** A component that shows something. Its colour effects are part of the one batch: they cost nothing. */
export abstract class Drawable extends Component {
  static override readonly copied: readonly string[] = ['color', 'flashColor', 'flash', 'greyness', 'additive'];

  /** 0 to 1: how far its pixels are replaced by `flashColor`; their alpha is kept. */
  flash = 0;
  /** 0 to 1. For a whole subtree there is `node.grey`. */
  greyness = 0;
  /** Adds its light to what lies beneath. */
  additive = false;
  private readonly tint = new Color();
  private readonly flashTint = new Color();

  /** Multiplies its pixels. The colour is live: `sprite.color.a = 128` works. */
  get color(): Color {
    return this.tint;
  }
  set color(value: ColorLike) {
    this.tint.copy(value);
  }

  get flashColor(): Color {
    return this.flashTint;
  }
  set flashColor(value: ColorLike) {
    this.flashTint.copy(value);
  }

  override _enable(): void {
    // Kept from one showing to the next, so that a pooled node makes no new list.
    if (this.node._views.includes(this)) return;
    this.node._views = this.node.getComponents(Drawable).filter((it) => it.enabled && it.isValid);
  }

  override _disable(): void {
    if (!this.enabled || this.life.doomed) this.node._views = this.node._views.filter((it) => it !== this);
  }

  override get enabled(): boolean {
    return super.enabled;
  }
  override set enabled(value: boolean) {
    super.enabled = value;
    if (!value && this.node) this._disable();
  }

  /** @internal `at` is its node's frame in the list's matrix stack. */
  abstract _draw(out: QuadList, at: number): void;
}

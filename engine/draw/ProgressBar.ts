import { clamp } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Sprite } from './Sprite';

/** Fills a sprite from the left. */
export class ProgressBar extends Component {
  static override readonly copied = ['barSprite', 'progress'];

  barSprite!: Sprite;
  private value = 0;

  /** 0 to 1; what is not a number counts as 0. */
  get progress(): number {
    return this.value;
  }
  set progress(value: number) {
    this.value = clamp(value || 0, 0, 1);
    if (this.barSprite) this.barSprite.fill = this.value;
  }

  override _load(): void {
    this.progress = this.value;
  }
}

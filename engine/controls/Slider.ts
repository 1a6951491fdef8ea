import { type TouchEvent, TouchType } from '../input/TouchEvent';
import { clamp } from '../math/Vec2';
import { Call } from '../prefab/Call';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';

/** A value from 0 to 1 along its node's width. */
export class Slider extends Component {
  /** A child that is moved to the value's place. */
  handle: Node | null = null;
  /** Called with the slider and their data text when a finger has moved it. */
  slides: Call[] = [];
  private value = 0;

  get progress(): number {
    return this.value;
  }
  set progress(value: number) {
    this.value = clamp(value, 0, 1);
    if (this.handle) this.handle.x = (this.value - this.node.anchorX) * this.node.width;
  }

  override _enable(): void {
    this.progress = this.value;
    this.node.on(TouchType.START, this.follow, this);
    this.node.on(TouchType.MOVE, this.follow, this);
  }

  override _disable(): void {
    this.node.offTarget(this);
  }

  private follow(event: TouchEvent): void {
    event.stopPropagation();
    event.isDrag = true;
    this.progress = this.node.toLocal(event.location).x / this.node.width + this.node.anchorX;
    Call.fireAll(this.slides, this);
  }
}

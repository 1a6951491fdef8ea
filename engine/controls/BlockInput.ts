import { type TouchEvent, TouchType } from '../input/TouchEvent';
import { Component } from '../tree/Component';

/** Swallows touches and the wheel in its node's rectangle. */
export class BlockInput extends Component {
  override _enable(): void {
    for (const type of Object.values(TouchType)) this.node.on(type, this.swallow, this);
  }

  override _disable(): void {
    this.node.offTarget(this);
  }

  private swallow(event: TouchEvent): void {
    event.stopPropagation();
  }
}

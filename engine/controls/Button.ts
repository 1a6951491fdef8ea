import { type TouchEvent, TouchType } from '../input/TouchEvent';
import { Call } from '../prefab/Call';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';

export const ButtonEvent = {
  /** Emitted on the button's node, with the button, after its `clicks` have been called. */
  CLICK: 'click',
  /**
   * Emitted on the button's node, with true when it is pressed and false when it is released: for custom press effects.
   */
  PRESS: 'press',
} as const;

/** Clicks when a touch begins and ends on its node. */
export class Button extends Component {
  static override readonly copied: readonly string[] = ['interactable', 'target', 'pressedScale', 'clicks'];

  /** When false the button sends no click but still swallows the touch. The grey look is separate: `node.grey`. */
  interactable = true;
  /** The node that is scaled while the button is held; null means the button's own node. */
  target: Node | null = null;
  /** Factor on the target's scale while the button is held. */
  pressedScale = 1;
  /** Called with the touch event, whose `currentTarget` is the button's node, and their data text. */
  clicks: Call[] = [];
  private held = false;
  private down = false;
  private rest = { x: 1, y: 1 };

  override _enable(): void {
    this.node.on(TouchType.START, this.touchStarted, this);
    this.node.on(TouchType.MOVE, this.touchMoved, this);
    this.node.on(TouchType.END, this.touchEnded, this);
    this.node.on(TouchType.CANCEL, this.letGo, this);
  }

  override _disable(): void {
    this.letGo();
    this.node.off(TouchType.START, this.touchStarted, this);
    this.node.off(TouchType.MOVE, this.touchMoved, this);
    this.node.off(TouchType.END, this.touchEnded, this);
    this.node.off(TouchType.CANCEL, this.letGo, this);
  }

  /** What a click does. Subclasses add sounds and conditions here. */
  protected click(event: TouchEvent): void {
    Call.fireAll(this.clicks, event);
    this.node.emit(ButtonEvent.CLICK, this);
  }

  private touchStarted(event: TouchEvent): void {
    if (event.taken) return;
    event.taken = true;
    this.held = this.interactable;
    this.showDown(this.held);
  }

  private touchMoved(event: TouchEvent): void {
    if (this.held) this.showDown(this.node.containsPoint(event.location));
  }

  private touchEnded(event: TouchEvent): void {
    const clicked = this.held && this.interactable;
    this.letGo();
    if (clicked) this.click(event);
  }

  private letGo(): void {
    this.held = false;
    this.showDown(false);
  }

  private showDown(down: boolean): void {
    if (down === this.down) return;
    this.down = down;
    if (this.pressedScale !== 1) this.scaleTarget(down);
    this.node.emit(ButtonEvent.PRESS, down);
  }

  private scaleTarget(down: boolean): void {
    const target = this.target ?? this.node;
    if (down) this.rest = { x: target.scaleX, y: target.scaleY };
    // Leave the scale alone if a tween has changed it since the press.
    else if (target.scaleX !== this.rest.x * this.pressedScale) return;
    const factor = down ? this.pressedScale : 1;
    target.setScale(this.rest.x * factor, this.rest.y * factor);
  }
}

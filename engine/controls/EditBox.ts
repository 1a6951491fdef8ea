import { TouchType } from '../input/TouchEvent';
import type { Label } from '../text/Label';
import { Component } from '../tree/Component';

/** Opens the keyboard for a box and calls `done` when typing ends. Returns a function that closes it early. */
export type Keyboard = (box: EditBox, typed: (text: string) => void, done: () => void) => () => void;

/** A line of editable text. While the player types, an HTML input lies over it. */
export class EditBox extends Component {
  static override readonly copied = ['text', 'hint', 'label'];
  /** Set by the browser's boot; null in Node.js. */
  static keyboard: Keyboard | null = null;

  /** Shows the text, or the hint half transparent. */
  label!: Label;
  hint = '';
  maxLength = 64;
  numeric = false;
  private value = '';
  private closeKeyboard: (() => void) | null = null;

  get text(): string {
    return this.value;
  }
  set text(value: string) {
    this.value = value;
    if (this.life.loaded) this.show();
  }

  override _enable(): void {
    this.show();
    this.node.on(TouchType.END, this.edit, this);
  }

  override _disable(): void {
    this.closeKeyboard?.();
    this.node.offTarget(this);
  }

  private edit(): void {
    if (this.closeKeyboard) return;
    const typed = (text: string) => (this.text = text);
    const done = () => (this.closeKeyboard = null);
    this.closeKeyboard = EditBox.keyboard?.(this, typed, done) ?? null;
  }

  private show(): void {
    this.label.text = this.value || this.hint;
    this.label.node.opacity = this.value ? 255 : 128;
  }
}

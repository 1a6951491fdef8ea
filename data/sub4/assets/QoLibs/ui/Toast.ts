import { Color, Label, Node, Sprite, tween, view } from '#engine';
import { AppBase } from './AppBase';
import { TipOrder } from './plainViews';

export enum Gravity {
  CENTER,
  BOTTOM,
}

const BOTTOM_MARGIN = 64;
const FADE_SECONDS = 0.3;

/** The framework's short message: a dark box that shows once. The game's screens use `ToastMgr` instead. */
export class Toast {
  /** Seconds. */
  static readonly LENGTH_SHORT = 2;
  static readonly LENGTH_LONG = 3.5;
  static defaultGravity = Gravity.BOTTOM;
  static defaultTextSize = 22;

  private _text = '';
  private _time = 0;
  private _textSize = Toast.defaultTextSize;
  private _gravity = Toast.defaultGravity;

  static makeText(_context: null, text: string, seconds: number): Toast {
    return new Toast().setText(text).setTime(seconds);
  }

  setText(text: string): this {
    this._text = text;
    return this;
  }

  setFontSize(size: number): this {
    this._textSize = size;
    return this;
  }

  setTime(seconds: number): this {
    this._time = seconds;
    return this;
  }

  setGravity(gravity: Gravity): this {
    this._gravity = gravity;
    return this;
  }

  show(): void {
    const fontSize = this._textSize;
    const box = new Node('Toast');
    const words = box.addChild(new Node('Text'));
    const estimate = this._text.length * fontSize;
    words.width = Math.min(estimate, view.width / 2);
    const overflow = estimate > words.width ? 'wrap' : 'shrink';
    words.addComponent(Label, { overflow, fontSize, lineHeight: 1.6 * fontSize, text: this._text }).layoutNow();

    box.setSize(words.width + 4 * fontSize, words.height);
    box.addComponent(Sprite, { frame: 'white', color: new Color(0, 0, 0, 200) });
    box.zIndex = TipOrder.TOAST;
    if (this._gravity === Gravity.BOTTOM) box.y = (box.height - view.height) / 2 + BOTTOM_MARGIN;
    AppBase.getTipContainer().addChild(box);
    tween(box)
      .delay(this._time)
      .to(FADE_SECONDS, { opacity: 0 })
      .call(() => box.destroy())
      .start();
  }
}

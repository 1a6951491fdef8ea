import { ClipPlayer, Component, type Label, Widget } from '#engine';

const PADDING = 43;
/** Distances from the middle of the screen. */
export const TOAST_Y = { usual: 400, low: -600 };

export class ToastUI extends Component {
  label!: Label;

  /** Fits the box around the text and plays the toast's clip from the start. */
  show(text: string, place: keyof typeof TOAST_Y): void {
    this.moveTo(place);
    this.label.text = text;
    this.node.width = Math.min(this.label.textWidth, this.label.node.width) + 2 * PADDING;
    this.node.requireComponent(ClipPlayer).play();
  }

  moveTo(place: keyof typeof TOAST_Y): void {
    const widget = this.node.requireComponent(Widget);
    widget.centerY = TOAST_Y[place];
    widget.updateAlignment();
  }
}

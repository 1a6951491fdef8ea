import { ClipPlayer, Component, type Label } from '#engine';

const PADDING = 43;

export class ToastUI extends Component {
  label!: Label;

  /** Fits the box around the text and plays the toast's clip from the start. */
  show(text: string): void {
    this.label.text = text;
    this.node.width = Math.min(this.label.textWidth, this.label.node.width) + 2 * PADDING;
    this.node.requireComponent(ClipPlayer).play();
  }
}

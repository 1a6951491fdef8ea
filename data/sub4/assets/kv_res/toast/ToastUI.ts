import { ClipPlayer, Component, type FrameClip, type Label, Widget } from '#engine';

const PADDING = 43;
/** The width of what a slow reader reads in a second: six characters. */
const READ_A_SECOND = 180;
/** Distances from the middle of the screen. */
export const TOAST_Y = { usual: 400, low: -600 };

// oxfmt-ignore
const popAndFade = (fadesAt: number): FrameClip => ({
  tracks: [
    { property: 'scale', keys: [[0, 0.6], [0.2, 1, 'backOut']] },
    { property: 'opacity', keys: [[0, 120], [0.08, 255], [fadesAt, 255], [fadesAt + 0.3, 0]] },
  ],
});

export class ToastUI extends Component {
  label!: Label;

  /** Fits the box around the text, and shows it for as long as it takes to read. */
  show(text: string, place: keyof typeof TOAST_Y): void {
    this.placeAt(place);
    this.label.text = text;
    this.node.width = Math.min(this.label.textWidth, this.label.node.width) + 2 * PADDING;
    const player = this.node.requireComponent(ClipPlayer);
    player.clip = popAndFade(Math.max(1.8, 0.4 + this.label.textWidth / READ_A_SECOND));
    player.play();
  }

  /** A message that is still being read starts again at its new place. */
  moveTo(place: keyof typeof TOAST_Y): void {
    this.placeAt(place);
    if (this.node.opacity === 255) this.node.requireComponent(ClipPlayer).play();
  }

  private placeAt(place: keyof typeof TOAST_Y): void {
    const widget = this.node.requireComponent(Widget);
    widget.centerY = TOAST_Y[place];
    widget.updateAlignment();
  }
}

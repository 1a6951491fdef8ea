import type { Label, Node } from '#engine';
import { Piece } from './Piece';

/** A pressure plank: looks more cracked with every ball that leaves the sensor above it, and breaks at its capacity. */
export class PressPlank extends Piece {
  readonly sensor: Node;
  private readonly spPress: Node;
  private load = 0;

  constructor(
    label: Label,
    number: number,
    private readonly capacity: number,
  ) {
    super(label);
    this.sensor = this.node.getChildByName(`addPressSensor${number}`)!;
    this.spPress = this.node.getChildByName('spPress')!;
    label.text = capacity;
  }

  /** Returns true for the one ball that fills the plank. */
  count(): boolean {
    this.load++;
    this.label.text = Math.max(0, this.capacity - this.load);
    this.spPress.opacity = 255 * Math.min(1, this.load / this.capacity);
    this.jolt();
    return this.load === this.capacity;
  }
}

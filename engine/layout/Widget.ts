import { Component } from '../tree/Component';
import { addToPrint, arrangers } from './arrangement';

/** For `<Widget {...FILL} />`: as large as the parent. */
export const FILL = { top: 0, right: 0, bottom: 0, left: 0 } as const;

/** Stands for an edge without a margin in the fingerprint: no margin is that large. */
const FREE = 2 ** 20;

/**
 * Keeps margins to the parent's edges; null leaves an edge free, two opposite edges stretch the node.
 * It aligns when enabled and whenever a margin or a size changes. In between the node is free to be moved.
 */
export class Widget extends Component {
  static override readonly copied = ['top', 'right', 'bottom', 'left', 'centerX', 'centerY'];

  top: number | null = null;
  right: number | null = null;
  bottom: number | null = null;
  left: number | null = null;
  /** Distance of the node's middle from the parent's, on an axis without margins. */
  centerX: number | null = null;
  centerY: number | null = null;
  /** True aligns once, on load, and then destroys the widget. */
  once = false;
  private alignedFor = NaN;

  /** Aligns now, the ancestors' widgets first. */
  updateAlignment(): void {
    this.node.parent?.getComponentInParents(Widget)?.updateAlignment();
    if (this.enabled) this.align();
  }

  override _load(): void {
    if (this.enabled) this.align();
  }

  override _enable(): void {
    this.align();
    if (this.once) this.destroy();
    else arrangers.add(this);
  }

  override _disable(): void {
    arrangers.delete(this);
  }

  _arrange(): boolean {
    if (this.fingerprint() === this.alignedFor) return false;
    this.align();
    return true;
  }

  private align(): void {
    const { node } = this;
    const { parent } = node;
    if (!parent) return;
    const across = span(parent.width, node.width, node.scaleX, this.left, this.right, this.centerX);
    const up = span(parent.height, node.height, node.scaleY, this.bottom, this.top, this.centerY);
    node.setSize(across?.size ?? node.width, up?.size ?? node.height);
    node.setPosition(
      across ? across.from + across.shown * node.anchorX - parent.width * parent.anchorX : node.x,
      up ? up.from + up.shown * node.anchorY - parent.height * parent.anchorY : node.y,
    );
    this.alignedFor = this.fingerprint();
  }

  /** A hash of everything that the alignment depends on, to detect changes. */
  private fingerprint(): number {
    const { node } = this;
    const { parent } = node;
    let print = addToPrint(addToPrint(0, node.width), node.height);
    if (parent) print = addToPrint(addToPrint(addToPrint(print, parent.width), parent.height), parent.id);
    print = addToPrint(addToPrint(print, this.top ?? FREE), this.right ?? FREE);
    print = addToPrint(addToPrint(print, this.bottom ?? FREE), this.left ?? FREE);
    return addToPrint(addToPrint(print, this.centerX ?? FREE), this.centerY ?? FREE);
  }
}

/** One axis: the node's size, its size as shown, and where it begins, measured from the parent's low edge. */
function span(
  room: number,
  size: number,
  scale: number,
  low: number | null,
  high: number | null,
  centre: number | null,
) {
  // A stretched node fills its room at scale 1, so a popup that springs open keeps its size.
  if (low !== null && high !== null) return { from: low, size: room - low - high, shown: room - low - high };
  const shown = size * Math.abs(scale);
  if (low !== null) return { from: low, size, shown };
  if (high !== null) return { from: room - high - shown, size, shown };
  return centre === null ? null : { from: (room - shown) / 2 + centre, size, shown };
}

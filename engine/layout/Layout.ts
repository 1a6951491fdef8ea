import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { addToPrint, arrangers } from './arrangement';

/** Lines up the active children in sibling order: to the right, downwards, or row by row within the node's width. */
export class Layout extends Component {
  static override readonly copied = ['type', 'grow', 'spacingX', 'spacingY', 'paddingX', 'paddingY'];

  /** A row leaves its children's y alone, a column their x. */
  type: 'row' | 'column' | 'grid' = 'row';
  /** The node's width (row) or height (column, grid) follows the children. */
  grow = true;
  spacingX = 0;
  spacingY = 0;
  paddingX = 0;
  paddingY = 0;
  private arrangedFor = NaN;

  updateLayout(): void {
    const { node } = this;
    const children = node.children.filter((child) => child.active);
    const rows =
      this.type === 'row' ? [children] : this.type === 'column' ? children.map((it) => [it]) : this.wrap(children);
    const heights = rows.map((row) => Math.max(0, ...row.map((child) => child.height)));
    if (this.grow && this.type === 'row') {
      node.width =
        total(
          children.map((child) => child.width),
          this.spacingX,
        ) +
        2 * this.paddingX;
    } else if (this.grow) {
      node.height = total(heights, this.spacingY) + 2 * this.paddingY;
    }
    let top = node.height * (1 - node.anchorY) - this.paddingY;
    rows.forEach((row, index) => {
      let left = this.paddingX - node.width * node.anchorX;
      for (const child of row) {
        if (this.type !== 'column') child.x = left + child.width * child.anchorX;
        if (this.type !== 'row') child.y = top - child.height * (1 - child.anchorY);
        left += child.width + this.spacingX;
      }
      top -= heights[index] + this.spacingY;
    });
    this.arrangedFor = this.fingerprint();
  }

  override _enable(): void {
    this.updateLayout();
    arrangers.add(this);
  }

  override _disable(): void {
    arrangers.delete(this);
  }

  _arrange(): boolean {
    if (this.fingerprint() === this.arrangedFor) return false;
    this.updateLayout();
    return true;
  }

  private wrap(children: readonly Node[]): Node[][] {
    const room = this.node.width - 2 * this.paddingX;
    const rows: Node[][] = [];
    let used = Infinity;
    for (const child of children) {
      if (used + child.width > room + 0.01) {
        rows.push([]);
        used = 0;
      }
      rows[rows.length - 1].push(child);
      used += child.width + this.spacingX;
    }
    return rows;
  }

  /** A hash of the node's size and of the order and sizes of its active children, to detect changes. */
  private fingerprint(): number {
    const { children, width, height } = this.node;
    let print = addToPrint(addToPrint(0, width), height);
    print = addToPrint(addToPrint(print, this.spacingX), this.spacingY);
    for (let i = 0; i < children.length; i++) {
      const child = children[i];
      if (child.active) print = addToPrint(addToPrint(addToPrint(print, child.id), child.width), child.height);
    }
    return print;
  }
}

const total = (sizes: readonly number[], spacing: number) =>
  sizes.reduce((sum, size) => sum + size, spacing * Math.max(0, sizes.length - 1));

import { view } from '../loop/view';
import { type Point, Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';

/**
 * Shows the subtree `target` as seen from its own node's local position: 0,0 shifts nothing.
 * The shift exists in drawing and touch only; world positions never change.
 */
export class Camera extends Component {
  static override readonly copied = ['target'];

  private subtree: Node | null = null;
  private zoom = 1;

  get target(): Node | null {
    return this.subtree;
  }
  set target(node: Node | null) {
    this._disable();
    this.subtree = node;
    if (this.enabledInHierarchy) this._enable();
  }

  /** Half the height that it shows. It follows the view; writing another value zooms. */
  get orthoHeight(): number {
    return view.height / 2 / this.zoom;
  }
  set orthoHeight(value: number) {
    this.zoom = view.height / 2 / value;
  }

  screenToWorld({ x, y }: Point): Vec2 {
    const middle = new Vec2(view.width / 2, view.height / 2);
    return new Vec2(x, y)
      .subtract(middle)
      .scale(1 / this.zoom)
      .add(middle)
      .add(this.node);
  }

  worldToScreen({ x, y }: Point): Vec2 {
    const middle = new Vec2(view.width / 2, view.height / 2);
    return new Vec2(x, y).subtract(this.node).subtract(middle).scale(this.zoom).add(middle);
  }

  override _enable(): void {
    if (this.subtree) this.subtree._camera = this;
  }

  override _disable(): void {
    if (this.subtree?._camera === this) this.subtree._camera = null;
  }

  /** @internal Copies the matrix stack's frame at `from` to `to`, shifted and zoomed by this camera. */
  _shift(stack: Float32Array, from: number, to: number): void {
    const { zoom, node } = this;
    for (let i = 0; i < 4; i++) stack[to + i] = stack[from + i] * zoom;
    stack[to + 4] = (stack[from + 4] - node.x - view.width / 2) * zoom + view.width / 2;
    stack[to + 5] = (stack[from + 5] - node.y - view.height / 2) * zoom + view.height / 2;
    stack[to + 6] = stack[from + 6];
    stack[to + 7] = stack[from + 7];
  }
}

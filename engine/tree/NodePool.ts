import { stopTweens } from '../tween/running';
import type { Node } from './Node';

/** Keeps nodes for reuse, last in, first out. Nothing is reset: fields survive, a body comes back at rest. */
export class NodePool {
  private readonly nodes: Node[] = [];

  get size(): number {
    return this.nodes.length;
  }

  /** Takes the node out of the tree at once and stops the tweens on it and on its components. */
  put(node: Node): void {
    if (node.isDoomed || this.nodes.includes(node)) return;
    this.nodes.push(node);
    stopTweens(node);
    for (const component of node.components) stopTweens(component);
    node.removeFromParent();
  }

  get(): Node | null {
    let node = this.nodes.pop();
    while (node?.isDoomed) node = this.nodes.pop();
    return node ?? null;
  }

  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }
}

import { BlockInput, FILL, Node, Widget } from '#engine';

/** A node that always fills its parent. */
export function fullScreenNode(name: string, zIndex: number, { blocksInput = false } = {}): Node {
  const node = new Node(name);
  node.zIndex = zIndex;
  node.addComponent(Widget, FILL);
  if (blocksInput) node.addComponent(BlockInput);
  return node;
}

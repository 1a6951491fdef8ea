import { view, type Node } from '#engine';
import type { ScreenRect } from '../host/AdApi';
import { qo } from '../host/qo';

/** Where a control of the host must lie to cover the node. The node's scale does not count. */
export function screenRectOf(node: Node): ScreenRect {
  const { screenWidth, screenHeight } = qo.getSystemInfoSync();
  const corner = node.toWorld({ x: -node.width * node.anchorX, y: node.height * (1 - node.anchorY) });
  return {
    left: (corner.x / view.width) * screenWidth,
    top: (1 - corner.y / view.height) * screenHeight,
    width: (node.width / view.width) * screenWidth,
    height: (node.height / view.height) * screenHeight,
  };
}

// Not used by any screen yet: for placing the host's own controls over a screen.

import { view, type Node } from '#engine';
import type { ScreenRect } from './AdApi';
import { qo } from './qo';

/** The node's rectangle in the host's screen units, for placing native controls. Ignores the node's scale. */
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

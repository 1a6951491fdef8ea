import { type Point, Vec2 } from '../math/Vec2';
import type { Node } from '../tree/Node';

/** Converts a screen point to world space, through the cameras that show this node. */
export function pointFor(node: Node, screen: Point): Vec2 {
  const point = node.parent ? pointFor(node.parent, screen) : new Vec2().copy(screen);
  return node._camera?.screenToWorld(point) ?? point;
}

/** Where on the screen the middle of a node is seen. */
export function pointOnScreen(node: Node): Vec2 {
  let point = node.toWorld({ x: (0.5 - node.anchorX) * node.width, y: (0.5 - node.anchorY) * node.height });
  for (let at: Node | null = node; at; at = at.parent) point = at._camera?.worldToScreen(point) ?? point;
  return point;
}

/** The active nodes under a point that listen to one of the events, front first. */
export function hitTest(node: Node, screen: Point, events: readonly string[], found: Node[] = []): Node[] {
  if (!node.activeInHierarchy) return found;
  const point = node._camera?.screenToWorld(screen) ?? screen;
  if (node._clips && !node.containsPoint(point)) return found;
  const children = node.drawOrder;
  for (let i = children.length - 1; i >= 0; i--) hitTest(children[i], point, events, found);
  if (events.some((name) => node.hasListener(name)) && node.containsPoint(point)) found.push(node);
  return found;
}

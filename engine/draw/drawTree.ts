import { Rect } from '../math/Rect';
import type { Node } from '../tree/Node';
import { ALPHA, FRAME, GREY, type QuadList } from './QuadList';

const IDENTITY = [1, 0, 0, 1, 0, 0, 1, 0];

/** Writes everything that is visible below the root into the list, back to front. */
export function drawTree(root: Node, out: QuadList): void {
  out.begin();
  out.stack.set(IDENTITY);
  drawNode(root, out, 0);
}

function drawNode(node: Node, out: QuadList, parent: number): void {
  const { stack } = out;
  if (node._camera) {
    node._camera._shift(stack, parent, parent + FRAME);
    parent += FRAME;
  }
  const at = parent + FRAME;
  const a = stack[parent];
  const b = stack[parent + 1];
  const c = stack[parent + 2];
  const d = stack[parent + 3];
  const { _cos: cos, _sin: sin, _x: x, _y: y, _scaleX: scaleX, _scaleY: scaleY } = node;
  stack[at] = (a * cos + c * sin) * scaleX;
  stack[at + 1] = (b * cos + d * sin) * scaleX;
  stack[at + 2] = (c * cos - a * sin) * scaleY;
  stack[at + 3] = (d * cos - b * sin) * scaleY;
  stack[at + 4] = a * x + c * y + stack[parent + 4];
  stack[at + 5] = b * x + d * y + stack[parent + 5];
  stack[at + ALPHA] = node._fades ? (stack[parent + ALPHA] * node.opacity) / 255 : stack[parent + ALPHA];
  stack[at + GREY] = node.grey ? 1 : stack[parent + GREY];

  for (let view = node._view; view !== null; view = view._next) view._draw(out, at);
  if (node._children.length === 0) return;
  if (node._clips) drawClipped(node, out, at);
  else drawChildren(node, out, at);
}

function drawChildren(node: Node, out: QuadList, at: number): void {
  const children = node.drawOrder;
  for (let i = 0; i < children.length; i++) {
    const child = children[i];
    if (child._active && child._shows) drawNode(child, out, at);
  }
}

const box = new Rect();

function drawClipped(node: Node, out: QuadList, at: number): void {
  const { stack } = out;
  // Each run owns its clip rectangle for the whole frame, so `outer` needs no copy.
  const outer = out.clip;
  const x0 = stack[at + 4] - stack[at] * node.width * node.anchorX;
  const y0 = stack[at + 5] - stack[at + 3] * node.height * node.anchorY;
  const x1 = x0 + stack[at] * node.width;
  const y1 = y0 + stack[at + 3] * node.height;
  box.x = Math.max(Math.min(x0, x1), outer ? outer.x : -Infinity);
  box.y = Math.max(Math.min(y0, y1), outer ? outer.y : -Infinity);
  box.width = Math.min(Math.max(x0, x1), outer ? outer.xMax : Infinity) - box.x;
  box.height = Math.min(Math.max(y0, y1), outer ? outer.yMax : Infinity) - box.y;
  if (box.width <= 0 || box.height <= 0) return;
  out.clip = box;
  drawChildren(node, out, at);
  out.clip = outer;
}

import { type Node, stopTweens, tween } from '#engine';

/** Swells the node and lets it spring back, as feedback for a gain. */
export function bounce(node: Node, swell = 1.3): void {
  stopTweens(node);
  node.scale = swell;
  tween(node).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
}

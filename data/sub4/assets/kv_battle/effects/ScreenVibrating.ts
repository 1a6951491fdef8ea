import { type Node, stopTweens, tween } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';

// oxfmt-ignore
const PATH = [[5, 7], [-6, 7], [-13, 3], [3, -6], [-5, 5], [2, -8], [-8, -10], [3, 10], [0, 0]];
const SHAKE = PATH.reduce((steps, [x, y]) => steps.to(0.02, { x, y }), tween<Node>()).repeatForever();
const SHAKE_SECONDS = 0.5;

/** Shakes `bgNode` on every `SHAKE` event. Overlapping shakes all end when the first one ends. */
export class ScreenVibrating extends ComponentBase {
  /** Must rest at its parent's origin, where each shake leaves it. */
  bgNode!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.SHAKE, this.shakeEffect);
  }

  shakeEffect(): void {
    const { bgNode } = this;
    stopTweens(bgNode);
    SHAKE.clone(bgNode).start();
    this.scheduleOnce(() => {
      stopTweens(bgNode);
      bgNode.setPosition(0, 0);
    }, SHAKE_SECONDS);
  }
}

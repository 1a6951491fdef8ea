import { AnimUtil } from '../QoLibs/ui/AnimUtil';
import { ComponentBase } from '../QoLibs/ui/ComponentBase';

/** Pulses its node for ever, to draw the eye. */
export class BreathAnim extends ComponentBase {
  scale = 1.2;
  /** Seconds that the node takes to grow. */
  time = 0.5;

  override start(): void {
    super.start();
    AnimUtil.breathAnim(this.node, this.scale, this.time);
  }
}

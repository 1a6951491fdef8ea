import { TimerManager } from '../time/TimerManager';
import { AnimUtil } from '../ui/AnimUtil';
import { ComponentBase } from '../ui/ComponentBase';

/** Floats the node up and down forever. */
export class FloatAnim extends ComponentBase {
  /** Seconds for one rise and fall. */
  timer = 1;
  distance = 25;
  delayTime = 0;

  override start(): void {
    super.start();
    const float = () => AnimUtil.floatAnim(this.node, this.timer, this.distance);
    TimerManager.instance.scheduleOnce(float, this, this.delayTime * 1000);
  }
}

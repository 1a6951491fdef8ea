import { TimerManager } from '../time/TimerManager';
import { AnimUtil } from '../ui/AnimUtil';
import { ComponentBase } from '../ui/ComponentBase';

/** Lets its node float up and down for ever. */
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

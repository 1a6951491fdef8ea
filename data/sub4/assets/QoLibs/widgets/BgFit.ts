import { view } from '#engine';
import { ComponentBase } from '../ui/ComponentBase';

export enum QoFullFitType {
  ALL,
  WIDTH,
  HEIGHT,
}

/** Scales its node to the visible area whenever it is shown: meanwhile the screen may have been turned or unfolded. */
export class BgFit extends ComponentBase {
  fitType = QoFullFitType.ALL;
  /** Keep the aspect ratio by using the larger factor on both axes. */
  fit = true;

  override onEnable(): void {
    super.onEnable();
    const x = this.fitType === QoFullFitType.HEIGHT ? 1 : view.width / this.node.width;
    const y = this.fitType === QoFullFitType.WIDTH ? 1 : view.height / this.node.height;
    if (this.fit) this.node.scale = Math.max(x, y);
    else this.node.setScale(x, y);
  }
}

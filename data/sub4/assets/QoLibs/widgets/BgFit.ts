import { view, ViewEvent } from '#engine';
import { ComponentBase } from '../ui/ComponentBase';

export enum QoFullFitType {
  ALL,
  WIDTH,
  HEIGHT,
}

/** Scales its node to the visible area, also after the screen has been turned or unfolded. */
export class BgFit extends ComponentBase {
  fitType = QoFullFitType.ALL;
  /** Keep the aspect ratio by using the larger factor on both axes. */
  fit = true;

  override onLoad(): void {
    super.onLoad();
    view.on(ViewEvent.RESIZE, this.cover, this);
    this.cover();
  }

  private cover(): void {
    const x = this.fitType === QoFullFitType.HEIGHT ? 1 : view.width / this.node.width;
    const y = this.fitType === QoFullFitType.WIDTH ? 1 : view.height / this.node.height;
    if (this.fit) this.node.scale = Math.max(x, y);
    else this.node.setScale(x, y);
  }
}

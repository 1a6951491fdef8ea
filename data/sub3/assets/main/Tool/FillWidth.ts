import { Component, DESIGN_WIDTH, view, ViewEvent } from '#engine';

/** Enlarges a backdrop of the design's width until it fills a wider screen. */
export class FillWidth extends Component {
  /** The height, in the parent's coordinates, that stays in place, such as a floor. A widget's edge does so by itself. */
  ground = 0;
  private y = 0;

  override onLoad(): void {
    this.y = this.node.y;
    view.on(ViewEvent.RESIZE, this.fit, this);
    this.fit();
  }

  private fit(): void {
    this.node.scale = view.width / DESIGN_WIDTH;
    this.node.y = this.ground + (this.y - this.ground) * this.node.scale;
  }
}

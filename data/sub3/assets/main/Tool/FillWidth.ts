import { Component, DESIGN_WIDTH, view, ViewEvent, Widget } from '#engine';

/** Enlarges a backdrop of the design's width until it fills a wider screen. A widget on its node keeps its edge. */
export class FillWidth extends Component {
  /** Without a widget: the height, in the parent's coordinates, that stays in place, such as a floor. */
  ground = 0;
  private y = 0;

  override onLoad(): void {
    this.y = this.node.y;
    view.on(ViewEvent.RESIZE, this.fit, this);
    this.fit();
  }

  private fit(): void {
    this.node.scale = view.width / DESIGN_WIDTH;
    const widget = this.node.getComponent(Widget);
    if (widget) widget.updateAlignment();
    else this.node.y = this.ground + (this.y - this.ground) * this.node.scale;
  }
}

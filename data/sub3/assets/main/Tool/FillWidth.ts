import { Component, DESIGN_WIDTH, view, ViewEvent, Widget } from '#engine';

/** Enlarges a backdrop of the design's width until it fills a wider screen. */
export class FillWidth extends Component {
  /** The height that stays in place, such as a floor or the horizon. It is measured from the node's own position. */
  ground = 0;
  /** Where the design has the node: its y, or its widget's margin below. */
  private place = 0;

  override onLoad(): void {
    this.place = this.node.getComponent(Widget)?.bottom ?? this.node.y;
    view.on(ViewEvent.RESIZE, this.fit, this);
    this.fit();
  }

  private fit(): void {
    const { node, ground, place } = this;
    const growth = view.width / DESIGN_WIDTH - 1;
    node.scale = 1 + growth;
    const widget = node.getComponent(Widget);
    if (!widget) {
      node.y = place - growth * ground;
      return;
    }
    widget.bottom = place - growth * (ground + node.height * node.anchorY);
    // The widget does not notice a new scale.
    widget.updateAlignment();
  }
}

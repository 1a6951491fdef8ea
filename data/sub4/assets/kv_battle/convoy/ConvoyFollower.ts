import { Component, type Node, TRANSFORM_CHANGED, Vec2 } from '#engine';

const place = new Vec2();

/** Keeps its node at the convoy's position, for things that move with the convoy but are drawn in another layer. */
export class ConvoyFollower extends Component {
  convoy!: Node;

  override start(): void {
    this.convoy.on(TRANSFORM_CHANGED, this.follow, this);
    this.follow();
  }

  private follow(): void {
    this.convoy.getWorldPosition(place);
    this.node.setWorldPosition(place.x, place.y);
  }
}

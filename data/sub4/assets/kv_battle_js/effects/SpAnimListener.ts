import { Component, Skeleton } from '#engine';
import { gameNodePool } from '../core/GameNodePool';

/** Puts a pooled effect back when its animation ends, so that its user only takes, places and starts it. */
export class SpAnimListener extends Component {
  /** Null: the figure on its own node. */
  sp: Skeleton | null = null;

  override onLoad(): void {
    this.sp ??= this.node.requireComponent(Skeleton);
    this.sp.onComplete(() => gameNodePool.putNode(this.node.name, this.node));
  }

  /** For an effect that is in the tree. */
  play(animation = 'animation'): void {
    this.sp?.set(animation, false);
  }
}

import { Component, Skeleton } from '#engine';
import { gameNodePool } from '../core/GameNodePool';

/** Returns a pooled effect to its pool when its animation ends, so that callers only take, place and start it. */
export class SpAnimListener extends Component {
  /** Defaults to the skeleton on this component's node. */
  sp: Skeleton | null = null;

  override onLoad(): void {
    this.sp ??= this.node.requireComponent(Skeleton);
    this.sp.onComplete(() => gameNodePool.putNode(this.node.name, this.node));
  }

  /** The node must already have been added to the scene. */
  play(animation = 'animation'): void {
    this.sp?.set(animation, false);
  }
}

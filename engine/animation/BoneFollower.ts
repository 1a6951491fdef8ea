import { Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import { Skeleton } from './Skeleton';

const place = new Vec2();

/**
 * Keeps its node, which must be a child of a skeleton's node, on a bone. The node's children and bodies move with it.
 */
export class BoneFollower extends Component {
  bone = '';
  private skeleton: Skeleton | null = null;

  follow(): void {
    if (this.skeleton?.bonePosition(this.bone, place)) this.node.setPosition(place.x, place.y);
  }

  override _enable(): void {
    this.skeleton = this.node.parent?.getComponent(Skeleton) ?? null;
    this.skeleton?._followers.push(this);
    this.follow();
  }

  override _disable(): void {
    const followers = this.skeleton?._followers;
    followers?.splice(followers.indexOf(this), 1);
    this.skeleton = null;
  }
}

import { Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import { Skeleton } from './Skeleton';

const place = new Vec2();

/** Keeps its node, a child of a skeleton's node, on a bone. What hangs below it comes along, bodies too. */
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

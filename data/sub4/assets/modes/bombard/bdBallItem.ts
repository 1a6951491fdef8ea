import { CircleCollider, Collider, Component, ContactEvent, type Node, RigidBody, tween, view } from '#engine';
import { bdEmemyItem, DEATHS } from './bdEmemyItem';

/** A push, in seconds, pixels and degrees, and the spin in radians a second with which the boulder is then let go. */
const PUSHES = {
  right: { seconds: 1, x: 180, angle: -100, spin: 2 },
  left: { seconds: 1.5, x: -300, angle: 100, spin: 1 },
};

/** The boulder. A shell pushes it a fixed way; then it falls and rolls by itself, and crushes whom it meets. */
export class bdBallItem extends Component {
  /** The boulder's light and shade, which must not turn with it. */
  shading!: Node;
  private bMoving = false;

  override start(): void {
    this.node.requireComponent(CircleCollider).on(ContactEvent.BEGIN, this.onBeginContact, this);
  }

  override update(): void {
    this.shading.angle = -this.node.angle;
    // There is no floor under the sea.
    if (this.node.y < -view.height) this.node.active = false;
  }

  /** True from the first push until it meets an end marker. */
  isMoving(): boolean {
    return this.bMoving;
  }

  setBallMove(right = true): void {
    const { seconds, x, angle, spin } = right ? PUSHES.right : PUSHES.left;
    const body = this.node.requireComponent(RigidBody);
    this.bMoving = true;
    tween(this.node)
      .by(seconds, { x, angle })
      .call(() => Object.assign(body, { type: 'dynamic', angularVelocity: spin, angularDamping: 0.5, gravityScale: 2 }))
      .start();
  }

  private onBeginContact(_self: Collider, { node }: Collider): void {
    if (node.name.includes('Enemy')) {
      this.scheduleOnce(() => this.disableRigidBody(node), 0.01);
      node.getComponent(bdEmemyItem)?.playDie(DEATHS[0]);
    } else if (node.name.includes('ballEndPos')) {
      this.bMoving = false;
    }
  }

  /** Shells fly on through one who lies flat. */
  private disableRigidBody(crushed: Node): void {
    if (crushed.isValid) crushed.requireComponent(Collider).enabled = false;
  }
}

import {
  assign,
  CircleCollider,
  Collider,
  Component,
  ContactEvent,
  type Node,
  RigidBody,
  tween,
  Vec2,
  view,
} from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { SoundsName } from '../../QoC/SoundsName';
import { bdEmemyItem, DEATHS } from './bdEmemyItem';

/** Each push's seconds, pixels and degrees, and the spin (radians a second) with which the boulder is then released. */
const PUSHES = {
  right: { seconds: 1, x: 180, angle: -100, spin: 2 },
  left: { seconds: 1.5, x: -300, angle: 100, spin: 1 },
};

/** The boulder rests once it has been slower than this, in pixels a second, for so many seconds. */
const REST = { speed: 12, seconds: 0.5 };

/** The boulder. A shell pushes it a fixed distance; then it falls and rolls as a dynamic body and crushes enemies. */
export class bdBallItem extends Component {
  /** The boulder's light and shade, which must not turn with it. */
  shading!: Node;
  private bMoving = false;
  private secondsAtRest = 0;
  private readonly lastPlace = new Vec2();

  override start(): void {
    this.node.requireComponent(CircleCollider).on(ContactEvent.BEGIN, this.onBeginContact, this);
  }

  override update(dt: number): void {
    const { node, lastPlace } = this;
    this.shading.angle = -node.angle;
    if (!this.bMoving) return;
    const isResting = lastPlace.distanceTo(node) < REST.speed * dt;
    lastPlace.copy(node);
    this.secondsAtRest = isResting ? this.secondsAtRest + dt : 0;
    // The sea has no floor: stop the boulder once it is off screen.
    if (node.y < -view.height) node.active = false;
    this.bMoving = node.active && this.secondsAtRest < REST.seconds;
  }

  /** True from a push until the boulder has come to rest, sunk in the sea or touched an end marker. */
  isMoving(): boolean {
    return this.bMoving;
  }

  setBallMove(right = true): void {
    const { seconds, x, angle, spin } = right ? PUSHES.right : PUSHES.left;
    const body = this.node.requireComponent(RigidBody);
    this.bMoving = true;
    this.secondsAtRest = 0;
    tween(this.node)
      .by(seconds, { x, angle })
      .call(() => assign(body, { type: 'dynamic', angularVelocity: spin, angularDamping: 0.5, gravityScale: 2 }))
      .start();
  }

  private onBeginContact(_self: Collider, { node }: Collider): void {
    if (node.name.includes('Enemy')) {
      this.scheduleOnce(() => this.disableRigidBody(node), 0.01);
      node.getComponent(bdEmemyItem)?.playDie(DEATHS[0]);
    } else if (node.name.includes('ballEndPos')) {
      this.bMoving = false;
    } else if (node.name.includes('wall')) {
      GameAudio.instance.play(SoundsName.TITAN_STEP);
    }
  }

  /** Disables a crushed enemy's collider, so that shells fly over the flattened figure. */
  private disableRigidBody(crushed: Node): void {
    if (crushed.isValid) crushed.requireComponent(Collider).enabled = false;
  }
}

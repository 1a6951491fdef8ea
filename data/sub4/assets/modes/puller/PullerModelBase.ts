import { Collider, type Node, tween } from '#engine';
import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { BALL_MODES } from '../balls/ballModes';
import { BallBoard } from '../balls/board/BallBoard';

/** Lets a hint bob up by `height` and down again, each way in `seconds`. */
export function bob(hint: Node, height: number, seconds: number): void {
  tween(hint).by(seconds, { y: height }).by(seconds, { y: -height }).repeatForever().start();
}

/** A board whose cup stands still, and whose pins steer the balls. */
export abstract class PullerModelBase extends BallBoard {
  /** Where the board's initial balls start. */
  initBallNode!: Node;
  /** The hint hand that points at a pin. It is hidden when any pin is first pushed back. */
  pullerGuide: Node | null = null;
  protected readonly ballMode = BALL_MODES.puller;

  override start(): void {
    super.start();
    if (this.pullerGuide) bob(this.pullerGuide, 5, 0.3);
    EventManager.instance.on(UserEvent.PULLER_DO_PULL, this.onPullItem, this);
    this.initDefaultBullet();
  }

  private onPullItem(): void {
    if (this.pullerGuide) this.pullerGuide.active = false;
  }

  /** Creates the initial balls. Unlike dropped ones, they keep the template's density. */
  private initDefaultBullet(): void {
    const { worldX, worldY } = this.initBallNode;
    const { density } = this.Bullet.requireComponent(Collider);
    for (let balls = this.levelInfo?.initBall ?? 0; balls > 0; balls--)
      this.cloneBullet(this.Bullet, 0, worldX, worldY).requireComponent(Collider).density = density;
  }
}

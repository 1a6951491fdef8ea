import type { Node, Skeleton, TouchEvent } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { BALL_MODES } from '../balls/ballModes';
import { BallBoard } from '../balls/board/BallBoard';

/** The length of the cannon's animation "fire", which shows one shot. */
const FIRE_SECONDS = 0.5;
/** A weapon freed by an eater is launched upwards after this delay. */
const SPAT_OUT = { after: 0.1, gravityScale: -2, speed: 10 };

/** A board whose balls rise from a cannon that the player drags. */
export abstract class GunerModelBase extends BallBoard {
  wheel1!: Node;
  wheel2!: Node;
  spGuner!: Skeleton;
  protected readonly ballMode = BALL_MODES.gunner;
  protected override readonly weaponPlank = 1;
  /** Whether the eater with the weapon plank's index frees the weapon too. */
  protected readonly eaterFreesWeapon: boolean = true;

  override start(): void {
    super.start();
    this.spGuner.timeScale = FIRE_SECONDS / this.dropSeconds;
  }

  protected override stopDropping(): void {
    super.stopDropping();
    this.spGuner.set('cease fire', false);
  }

  /** The wheels turn one degree per pixel dragged, even while the cannon is held at its limit. */
  protected override _touchMove(event: TouchEvent): void {
    super._touchMove(event);
    this.wheel1.angle -= event.delta.x;
    this.wheel2.angle -= event.delta.x;
  }

  /** A full eater also breaks the plank with the same index. */
  protected override removeDelPlank(index: number): void {
    this.shatter(this.planks.at(index));
    this.shatter(this.eaters[index]);
    if (!this.eaterFreesWeapon || index !== this.weaponPlank || !this.openCage()) return;
    Logger.debug('移除22222');
    const { after, gravityScale, speed } = SPAT_OUT;
    this.scheduleOnce(() => this.releaseWeapon(gravityScale).setLinearVelocity(0, speed), after);
  }
}

export class GunerModelLevel1 extends GunerModelBase {}

export class GunerModelLevel2 extends GunerModelBase {
  protected override readonly eaterFreesWeapon = false;
}

export class GunerModelLevel3 extends GunerModelBase {}

export class GunerModelLevel4 extends GunerModelBase {}

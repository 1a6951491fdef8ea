import { type CircleCollider, PIXELS_PER_UNIT, type RigidBody, Vec2 } from '#engine';
import { gameMgr } from '../core/GameManager';
import { PhyGroup } from '../core/PhyGroup';

/** Gravity scales. Walking enemies have no gravity; it is switched on once a jump or the crowd lifts them. */
const GRAVITY = { walking: 0, lifted: 10, dying: 50 };
const SINKING = 8;
const RUN_OUT = { speedFactor: 4, sinking: 10 };
/** Without damping the wind skill would blow the enemies off the screen. */
const KNOCK_BACK_DAMPING = 7;

const velocity = new Vec2();

/** Moves a lane enemy's physics body. Speeds are in physics units per second. */
export class EnemyBody {
  isJumping = false;
  private speed = 0;
  private pushesBelow = 0;
  private seenGameSpeed = 0;
  private waitingImpulse = 0;
  private knockBackTime = 0;
  private runsOut = false;

  constructor(
    private readonly body: RigidBody,
    private readonly collider: CircleCollider,
  ) {}

  get isKnockedBack(): boolean {
    return this.knockBackTime > 0;
  }

  /** Resets the body for a new enemy. `pixelSpeed` is the speed from the table, in pixels per second. */
  reset(pixelSpeed: number): void {
    this.speed = pixelSpeed / PIXELS_PER_UNIT;
    this.pushesBelow = gameMgr.rules.pushesBelow(this.speed);
    this.isJumping = this.runsOut = false;
    this.seenGameSpeed = this.waitingImpulse = 0;
    this.endKnockBack();
    this.body.gravityScale = GRAVITY.walking;
    this.body.setLinearVelocity(-this.speed, 0);
  }

  /**
   * Accelerates a melee enemy again when the crowd or the road has slowed it, and ends a jump that has come to rest.
   * Returns whether the enemy is in a jump and blocked sideways.
   */
  push(): boolean {
    this.readVelocity();
    const hangs = this.isJumping && Math.abs(velocity.x) < 0.05;
    if (Math.abs(velocity.y) < 0.1) this.isJumping = false;
    if (this.seenGameSpeed !== gameMgr.gameSpeed) {
      this.seenGameSpeed = gameMgr.gameSpeed;
      this.body.setLinearVelocity(-this.speed * this.seenGameSpeed, velocity.y);
    } else if (velocity.x > -this.pushesBelow) {
      this.body.setLinearVelocity(-this.speed, velocity.y);
    }
    return hangs;
  }

  walk(): void {
    this.drive(-this.speed);
  }

  /** Also drops a push that has not been applied yet. */
  stop(): void {
    this.waitingImpulse = 0;
    this.drive(0);
  }

  jump(impulseX: number, impulseY: number): void {
    this.isJumping = true;
    this.body.gravityScale = GRAVITY.lifted;
    this.body.applyImpulse(impulseX, impulseY);
  }

  /** The impulse is applied by the next `slide`, and `time` counts from then. */
  knockBack(impulseX: number, time: number): void {
    this.waitingImpulse = impulseX;
    this.knockBackTime = time;
  }

  slide(dt: number): void {
    this.readVelocity();
    if (this.waitingImpulse !== 0) {
      this.body.linearDamping = KNOCK_BACK_DAMPING;
      this.body.applyImpulse(this.waitingImpulse, 0);
      this.waitingImpulse = 0;
    }
    this.knockBackTime -= dt;
    if (this.knockBackTime <= 0) this.endKnockBack();
  }

  /** A dying enemy no longer collides with the living and falls to its lane's floor. */
  fall(): void {
    this.endKnockBack();
    this.join(PhyGroup.EnemyDie, false);
    this.body.gravityScale = GRAVITY.dying;
    this.sink();
  }

  sink(): void {
    this.body.setLinearVelocity(0, -SINKING);
  }

  /** Runs over the wreck after the battle has ended. Returns true on the first call. */
  runOut(): boolean {
    this.body.setLinearVelocity(-RUN_OUT.speedFactor * this.speed, -RUN_OUT.sinking);
    if (this.runsOut) return false;
    this.endKnockBack();
    return (this.runsOut = true);
  }

  join(group: number, sensor: boolean): void {
    this.body.group = group;
    this.collider.sensor = sensor;
  }

  drive(speedX: number): void {
    this.readVelocity();
    if (velocity.x !== speedX) this.body.setLinearVelocity(speedX, velocity.y);
  }

  private readVelocity(): void {
    if (this.body.getLinearVelocity(velocity).y > 0) this.body.gravityScale = GRAVITY.lifted;
  }

  private endKnockBack(): void {
    this.knockBackTime = this.body.linearDamping = 0;
  }
}

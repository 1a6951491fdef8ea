import {
  type CircleCollider,
  Component,
  physics,
  pictureNamed,
  RADIANS,
  type RigidBody,
  type Sprite,
  Vec2,
} from '#engine';
import { type Level, PLANK_LEVEL } from '../../zAuto/MyJson1';
import { stoneGrip } from './stoneGrip';

export const STONE_SIZE = 27;
/** The collider tag by which sensor zones recognise a stone. */
export const STONE_TAG = 10;
const SHAPES = 4;
const UNSEEN_SECONDS = 0.1;

/**
 * How a new stone is launched. Stones spawn faster than they fall clear of each other, so each gets a speed (units/s)
 * in a random direction (degrees), and then a force pushes it for `seconds`.
 */
const RAIN = { speed: 12, direction: -90, spread: 60, forceX: 300, forceY: 0, seconds: 0.3 };
const PIPE = { speed: 15, direction: 8, spread: 24, forceX: 150, forceY: -150, seconds: 1 };

/** A stone counts as stuck in an arch when it is slower than `speed` (units/s) with `air` units free below it. */
const HANGING = { speed: 1, air: 48 };
/** To slip out of an arch, a stone's collider shrinks to `size` for `seconds`. A push would only wedge it tighter. */
const SLIP = { size: 0.7, seconds: 0.2 };

const [velocity, underside, below] = [new Vec2(), new Vec2(), new Vec2()];

/** A stone. The component disables itself once the launch force has ended. */
export class Ball extends Component {
  body!: RigidBody;
  shape!: CircleCollider;
  picture!: Sprite;
  /** True once the stone has been counted as fallen. */
  isDown = false;
  private slidesInPit = false;
  private launch = RAIN;
  private timer = 0;

  /** Call right after adding the stone to the scene, before the next physics step. */
  init({ levelId, levelType, rockColor }: Level): void {
    const { friction, angularDamping, slidingShare } = stoneGrip(levelId);
    this.shape.friction = friction;
    this.resize(1);
    this.body.angularDamping = angularDamping;
    this.body.fixedRotation = false;
    this.slidesInPit = Math.random() < slidingShare;
    const launch = (this.launch = levelType === PLANK_LEVEL ? PIPE : RAIN);
    const direction = (launch.direction + (Math.random() - 0.5) * launch.spread) * RADIANS;
    this.body.setLinearVelocity(Math.cos(direction) * launch.speed, Math.sin(direction) * launch.speed);
    // Start with a spin: with low friction the stone would hardly begin to turn by itself.
    this.body.angularVelocity = (Math.random() - 0.5) * 12;
    this.node.angle = Math.random() * 360;
    this.node.opacity = 0;
    this.picture.frame = pictureNamed(`stage/stone${rockColor ?? 1}_${1 + Math.floor(Math.random() * SHAPES)}`);
    this.isDown = false;
    this.timer = 0;
    this.enabled = true;
  }

  override update(dt: number): void {
    if (!physics.enabled) return;
    this.timer += dt;
    if (this.timer >= UNSEEN_SECONDS) this.node.opacity = 255;
    if (this.timer < this.launch.seconds) this.body.applyForce(this.launch.forceX, this.launch.forceY);
    else this.enabled = false;
  }

  get isHanging(): boolean {
    const { node } = this;
    if (this.enabled || this.isAboveAnother) return false;
    if (this.body.getLinearVelocity(velocity).length > HANGING.speed) return false;
    node.getWorldPosition(underside).y -= (STONE_SIZE / 2) * node.scale + 1;
    below.copy(underside).y -= HANGING.air;
    return physics.raycast(underside, below, undefined, false) === null;
  }

  /** Some stones stop rolling in the pit. Above it all must roll, or the pile would not lean on the figure. */
  enterPit(): void {
    this.body.fixedRotation = this.slidesInPit;
  }

  slip(): void {
    this.resize(SLIP.size);
    this.scheduleOnce(() => this.resize(1), SLIP.seconds);
  }

  /** A cheap test that rules out most stones before the raycast, which allocates. */
  private get isAboveAnother(): boolean {
    const { x, y, parent } = this.node;
    for (const other of parent!.children) {
      const gap = y - other.y - STONE_SIZE / 2;
      if (gap > 0 && gap < HANGING.air && Math.abs(other.x - x) < (STONE_SIZE / 2) * other.scale) return true;
    }
    return false;
  }

  private resize(share: number): void {
    this.shape.radius = (STONE_SIZE / 2) * share;
    this.shape.apply();
  }
}

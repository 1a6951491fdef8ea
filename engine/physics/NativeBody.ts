import { Affine } from '../math/Affine';
import { DEGREES, RADIANS, Vec2 } from '../math/Vec2';
import type { Node } from '../tree/Node';
import { PHYSICS_STEP, PIXELS_PER_UNIT } from './contacts';
import {
  type RawBody,
  readPosition,
  readVelocity,
  RigidBodyDesc,
  RigidBodyType,
  setVelocity,
  type World,
} from './library';
import type { RigidBody } from './RigidBody';

/**
 * Pixels. A body whose node moves further than this in one step is teleported: a sweep would fling everything in its
 * way.
 */
const JUMP = 64;
/** A move smaller than this, in pixels or degrees, is a rounding error. */
const STILL = 0.002;
/** New bodies are scattered by this much: bodies on exactly one point would burst apart in a single column. */
const SCATTER = 0.05;
const GOLDEN_ANGLE = 2.4;

const point = new Vec2();

/** The space in which a body's node stands. */
class ParentSpace {
  node: Node | null = null;
  readonly matrix = new Affine();
  angle = 0;
  handedness = 1;

  enter(parent: Node): this {
    this.node = parent;
    const { a, b, c, d } = parent.getWorldMatrix(this.matrix);
    this.angle = parent.worldAngle;
    this.handedness = a * d < b * c ? -1 : 1;
    return this;
  }
}

/** Caches the spaces of the last few parents: most bodies are siblings, or stand on one of three lanes. */
class ParentSpaces {
  private readonly known = Array.from({ length: 4 }, () => new ParentSpace());
  private newest = 0;

  of(parent: Node): ParentSpace {
    for (const space of this.known) if (space.node === parent) return space;
    this.newest = (this.newest + 1) % this.known.length;
    return this.known[this.newest].enter(parent);
  }

  /** Needed whenever nodes may have moved. */
  forget(): void {
    for (const space of this.known) space.node = null;
  }
}

export const parentSpaces = new ParentSpaces();

/** A `RigidBody`'s counterpart in the physics library. It keeps the body's and the node's positions in step. */
export class NativeBody {
  readonly raw: RawBody;
  /** The node's world position when it last agreed with the body. */
  private x = 0;
  private y = 0;
  private angle = 0;
  /** A static body is made kinematic once its node moves: only a kinematic body carries and pushes others. */
  private moves = false;
  /** True if the body's position is to be copied to the node after this step. */
  private leads = false;

  constructor(
    world: World,
    private readonly body: RigidBody,
    private readonly serial: number,
  ) {
    this.raw = world.createRigidBody(RigidBodyDesc.dynamic().setCanSleep(body.allowSleep).setCcdEnabled(body.bullet));
    this.applySettings();
    parentSpaces.forget();
    this.readNode();
    this.place(true);
    this.writeVelocity();
    this.writeSpin();
  }

  get mass(): number {
    this.raw.recomputeMassPropertiesFromColliders();
    return this.raw.mass();
  }

  get spin(): number {
    return this.isDynamic ? this.raw.angvel() : this.body._spin;
  }

  get isAwake(): boolean {
    return !this.raw.isSleeping();
  }

  wake(): void {
    this.raw.wakeUp();
  }

  applySettings(): void {
    const { raw, body } = this;
    const carried =
      body.type === 'kinematic' || this.moves ? RigidBodyType.KinematicPositionBased : RigidBodyType.Fixed;
    const type = this.isDynamic ? RigidBodyType.Dynamic : carried;
    if (type !== raw.bodyType()) raw.setBodyType(type, true);
    raw.setGravityScale(body.gravityScale, true);
    raw.setLinearDamping(body.linearDamping);
    raw.setAngularDamping(body.angularDamping);
    raw.lockRotations(body.fixedRotation && this.isDynamic, true);
    raw.wakeUp();
  }

  readVelocity(): void {
    if (this.isDynamic) readVelocity(this.raw, this.body._velocity);
  }

  writeVelocity(): void {
    if (this.isDynamic) setVelocity(this.raw, this.body._velocity);
  }

  writeSpin(): void {
    if (this.isDynamic) this.raw.setAngvel(this.body._spin, true);
  }

  applyImpulse(x: number, y: number): void {
    if (this.mass > 0) this.raw.applyImpulse(point.set(x, y), true);
  }

  /**
   * Moves the body to its node before a step. With `placing`, every move is a teleport. Nodes move once a frame; a body
   * spreads that way over the frame's steps, or a wall would strike with a multiple of its speed.
   */
  followNode(placing: boolean, stepsLeft: number): void {
    const { body, raw, x, y, angle } = this;
    // A kinematic body with a velocity moves its node at every step.
    if (body.type === 'kinematic') stepsLeft = this.drift() ? 1 : stepsLeft;
    else if (body._force.x !== 0 || body._force.y !== 0)
      raw.applyImpulse(point.copy(body._force).scale(PHYSICS_STEP), true);
    this.readNode();
    const distance = Math.abs(this.x - x) + Math.abs(this.y - y);
    if (!(distance > STILL || Math.abs(this.angle - angle) > STILL)) {
      // Keep the old position, so that a slow creep adds up to a move.
      this.x = x;
      this.y = y;
      this.angle = angle;
    } else if (placing || this.isDynamic || distance > JUMP * stepsLeft) {
      this.place(distance > JUMP);
    } else {
      if (stepsLeft > 1) this.goPartOfTheWay(x, y, angle, stepsLeft);
      if (!this.moves && body.type === 'static') {
        this.moves = true;
        this.applySettings();
      }
      raw.setNextKinematicTranslation(point.set(this.x / PIXELS_PER_UNIT, this.y / PIXELS_PER_UNIT));
      raw.setNextKinematicRotation(this.angle * RADIANS);
    }
  }

  /**
   * The first of three passes over all bodies after a step and its callbacks. As one function they were too large to be
   * inlined, and every fraction passed between functions left garbage.
   */
  checkNode(): void {
    const { x, y, angle } = this;
    this.leads = this.isDynamic && !(this.body.allowSleep && this.raw.isSleeping());
    if (!this.leads) return;
    this.readNode();
    if (Math.abs(this.x - x) + Math.abs(this.y - y) <= STILL) return;
    // A contact callback has moved the node: keep that position, and move the body there at the next step.
    this.leads = false;
    this.x = x;
    this.y = y;
    this.angle = angle;
  }

  readBody(): void {
    if (!this.leads) return;
    const { raw, body } = this;
    readPosition(raw, point);
    // Remember the velocity, so that the body keeps it if the world has to be rebuilt.
    body._velocity.x = (point.x - this.x / PIXELS_PER_UNIT) / PHYSICS_STEP;
    body._velocity.y = (point.y - this.y / PIXELS_PER_UNIT) / PHYSICS_STEP;
    this.x = point.x * PIXELS_PER_UNIT;
    this.y = point.y * PIXELS_PER_UNIT;
    if (!body.fixedRotation) this.angle = raw.rotation() * DEGREES;
  }

  moveNode(): void {
    if (!this.leads) return;
    const { node, fixedRotation } = this.body;
    const space = parentSpaces.of(node.parent!);
    if (!fixedRotation) node.angle = (this.angle - space.angle) * space.handedness;
    point.x = this.x;
    point.y = this.y;
    node.position = space.matrix.applyInverse(point);
  }

  private get isDynamic(): boolean {
    return this.body.type === 'dynamic';
  }

  private readNode(): void {
    const { node } = this.body;
    const space = parentSpaces.of(node.parent!);
    space.matrix.apply(point.copy(node));
    this.x = point.x;
    this.y = point.y;
    this.angle = space.angle + node.angle * space.handedness;
  }

  /** A kinematic body with a velocity moves its node. Returns whether it has one. */
  private drift(): boolean {
    const { node, _velocity: velocity, _spin: spin } = this.body;
    if (spin !== 0) node.angle += spin * DEGREES * PHYSICS_STEP;
    if (velocity.x === 0 && velocity.y === 0) return spin !== 0;
    const way = PIXELS_PER_UNIT * PHYSICS_STEP;
    node.setWorldPosition(node.worldX + velocity.x * way, node.worldY + velocity.y * way);
    return true;
  }

  /** Takes only the first of `steps` equal steps from `x`, `y` and `angle` to the node's place, which has just been read. */
  private goPartOfTheWay(x: number, y: number, angle: number, steps: number): void {
    this.x = x + (this.x - x) / steps;
    this.y = y + (this.y - y) / steps;
    const turn = this.angle - angle;
    // A wheel that starts again at 0 after a full turn has not turned back.
    this.angle = angle + (turn - 360 * Math.round(turn / 360)) / steps;
  }

  private place(scattered: boolean): void {
    const scatter = scattered && this.isDynamic ? SCATTER : 0;
    point.x = (this.x + scatter * Math.cos(this.serial * GOLDEN_ANGLE)) / PIXELS_PER_UNIT;
    point.y = (this.y + scatter * Math.sin(this.serial * GOLDEN_ANGLE)) / PIXELS_PER_UNIT;
    this.raw.setTranslation(point, true);
    this.raw.setRotation(this.angle * RADIANS, true);
  }
}

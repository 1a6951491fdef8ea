import { reportFault } from '../faults';
import { type Point, Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Collider } from './Collider';
import type { NativeBody } from './NativeBody';
import { physics } from './physics';

/** A static body that is moved carries what lies on it, like a kinematic one; two static ones never report each other. */
export type BodyType = 'static' | 'kinematic' | 'dynamic';

/**
 * Makes its node a physics body. Every body follows its node and all ancestors; a dynamic one also moves its node. A
 * disabled body leaves the world, and comes back at rest. A velocity, force or impulse that is NaN counts as 0.
 */
export class RigidBody extends Component {
  static override readonly copied = [
    ...([
      'type',
      'group',
      'gravityScale',
      'linearDamping',
      'angularDamping',
      'fixedRotation',
      'allowSleep',
      'bullet',
    ] as const),
  ];
  static override preload = () => physics.load();

  /** False for bodies that must go on however slowly they move. Read when the body is enabled. */
  allowSleep = true;
  /**
   * Continuous collision detection, for fast bodies that must not pass through moving ones. Read when the body is
   * enabled.
   */
  bullet = false;
  /** @internal */
  _native: NativeBody | null = null;
  /** @internal The body's enabled colliders. */
  readonly _colliders: Collider[] = [];
  /** @internal Holds the velocity until the body has been added to the simulation. */
  readonly _velocity = new Vec2();
  /** @internal */
  _spin = 0;
  /** @internal The forces of this frame, summed up. */
  readonly _force = new Vec2();
  /** @internal */
  _group = 1;
  private readonly settings = {
    type: 'dynamic' as BodyType,
    gravityScale: 1,
    linearDamping: 0,
    angularDamping: 0,
    fixedRotation: false,
  };

  get type(): BodyType {
    return this.settings.type;
  }
  set type(value: BodyType) {
    if (value === this.type) return;
    // The body keeps its present velocity under the new type; a static body has none.
    this._native?.readVelocity();
    this._spin = this.angularVelocity;
    if (value === 'static') this.rest();
    this.change('type', value);
    this._native?.writeVelocity();
    this._native?.writeSpin();
  }

  get gravityScale(): number {
    return this.settings.gravityScale;
  }
  set gravityScale(value: number) {
    this.change('gravityScale', value);
  }

  get linearDamping(): number {
    return this.settings.linearDamping;
  }
  set linearDamping(value: number) {
    this.change('linearDamping', value);
  }

  get angularDamping(): number {
    return this.settings.angularDamping;
  }
  set angularDamping(value: number) {
    this.change('angularDamping', value);
  }

  /** True keeps the body from rotating. */
  get fixedRotation(): boolean {
    return this.settings.fixedRotation;
  }
  set fixedRotation(value: boolean) {
    this.change('fixedRotation', value);
  }

  /** The collision group, one bit. Writing it changes all the body's colliders. */
  get group(): number {
    return this._group;
  }
  set group(value: number) {
    this._group = value;
    for (const part of this.node.components) (part as Partial<Collider>)._followBodyGroup?.();
    for (const collider of this._colliders) collider._followBodyGroup();
  }

  /** Units a second. A new vector: frame steps use `getLinearVelocity(out)`. */
  get linearVelocity(): Vec2 {
    return this.getLinearVelocity();
  }
  set linearVelocity({ x, y }: Point) {
    this.setLinearVelocity(x, y);
  }

  getLinearVelocity(out = new Vec2()): Vec2 {
    this._native?.readVelocity();
    return out.copy(this._velocity);
  }

  setLinearVelocity(x: number, y: number): void {
    this._velocity.set(x || 0, y || 0);
    this._native?.writeVelocity();
  }

  /** Radians a second, counter-clockwise. */
  get angularVelocity(): number {
    return this._native?.spin ?? this._spin;
  }
  set angularVelocity(value: number) {
    this._spin = value;
    this._native?.writeSpin();
  }

  /** Density times area in physics units; 0 while the body is disabled. */
  get mass(): number {
    return this.native?.mass ?? 0;
  }

  get isAwake(): boolean {
    return this._native?.isAwake ?? this.enabledInHierarchy;
  }

  /** Applies an impulse at the centre of mass, and wakes the body. */
  applyImpulse(x: number, y: number): void {
    this.native?.applyImpulse(x || 0, y || 0);
  }

  /** Applies a force at the centre of mass during this frame, and wakes the body. */
  applyForce(x: number, y: number): void {
    this._force.set(this._force.x + (x || 0), this._force.y + (y || 0));
    physics._forced.push(this);
  }

  wakeUp(): void {
    this._native?.wake();
  }

  override _enable(): void {
    physics._bodies.add(this);
    // A prefab with a body loads the library beforehand; a body made in code must start that load itself.
    if (!physics._simulation) physics.load().catch((error: unknown) => reportFault('physics', error));
    for (const collider of this._colliders) collider._remake();
  }

  override _disable(): void {
    physics._bodies.delete(this);
    physics._simulation?.removeBody(this);
    this.rest();
  }

  private rest(): void {
    this._velocity.set(0, 0);
    this._force.set(0, 0);
    this._spin = 0;
  }

  /** New bodies join the simulation at the next step. A caller that needs the mass makes them join now. */
  private get native(): NativeBody | null {
    if (this.enabledInHierarchy) physics._simulation?.admitNewcomers();
    return this._native;
  }

  private change<K extends keyof RigidBody['settings']>(key: K, value: RigidBody['settings'][K]): void {
    if (this.settings[key] === value) return;
    this.settings[key] = value;
    this._native?.applySettings();
  }
}

import { reportFault } from '../faults';
import { type Point, Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Collider } from './Collider';
import type { NativeBody } from './NativeBody';
import { physics } from './physics';

/** A static body that is moved carries what lies on it, like a kinematic one; two static ones never report each other. */
export type BodyType = 'static' | 'kinematic' | 'dynamic';

/**
 * Makes its node a body. Every body follows its node and all ancestors; a dynamic one also moves its node.
 * It leaves the world when it leaves play, and comes back at rest. A velocity, force or impulse that is not a number counts as 0.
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

  /** False for bodies that must go on however slowly they move. Read when it enters play. */
  allowSleep = true;
  /** For fast bodies that must not pass through moving ones. Read when it enters play. */
  bullet = false;
  /** @internal */
  _native: NativeBody | null = null;
  /** @internal Those in play. */
  readonly _colliders: Collider[] = [];
  /** @internal Until it has its place in the simulation. */
  readonly _velocity = new Vec2();
  /** @internal */
  _spin = 0;
  /** @internal Summed up during a frame. */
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
    // It goes on at the speed that it has now; a static body has none.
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

  /** Keeps it upright. */
  get fixedRotation(): boolean {
    return this.settings.fixedRotation;
  }
  set fixedRotation(value: boolean) {
    this.change('fixedRotation', value);
  }

  /** One bit. Writing it changes all its colliders. */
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

  /** Density times area in units; 0 while it is not in play. */
  get mass(): number {
    return this.native?.mass ?? 0;
  }

  get isAwake(): boolean {
    return this._native?.isAwake ?? this.enabledInHierarchy;
  }

  /** At the centre; it wakes the body. */
  applyImpulse(x: number, y: number): void {
    this.native?.applyImpulse(x || 0, y || 0);
  }

  /** At the centre, during this frame; it wakes the body. */
  applyForce(x: number, y: number): void {
    this._force.set(this._force.x + (x || 0), this._force.y + (y || 0));
    physics._forced.push(this);
  }

  wakeUp(): void {
    this._native?.wake();
  }

  override _enable(): void {
    physics._bodies.add(this);
    // A body that is made in code has no prefab to bring the library.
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

  /** Bodies get their place at the next step; what needs their mass can't wait for that. */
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

import { ScopedEmitter } from '../events/ScopedEmitter';
import { type Point, Vec2 } from '../math/Vec2';
import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { type Contact, ContactEvent } from './contacts';
import type { NativeShape } from './NativeShape';
import { physics } from './physics';
import { RigidBody } from './RigidBody';

type ContactName = (typeof ContactEvent)[keyof typeof ContactEvent];
export type ContactHandler = (self: Collider, other: Collider, contact: Contact) => unknown;

/**
 * A shape of the body on its node or on the nearest ancestor; without a body it is static. It takes the node's world
 * scale when it is enabled or on `apply`, so later scale tweens don't change it.
 */
export abstract class Collider extends Component {
  static override readonly copied: readonly string[] = [
    'tag',
    'sensor',
    'density',
    'friction',
    'restitution',
    'offset',
    'group',
  ];
  static override preload = () => physics.load();

  /** A number for the game's own use. */
  tag = 0;
  // After changing these, or the shape, call `apply`.
  density = 1;
  friction = 0.2;
  /** Bounciness. When two colliders meet, the higher value counts. */
  restitution = 0;
  offset = new Vec2();

  /** @internal */
  _native: NativeShape | null = null;
  /** @internal */
  _events: ScopedEmitter | null = null;
  /** @internal */
  readonly _scale = new Vec2(1, 1);
  private owner: RigidBody | null = null;
  private ownGroup = 0;
  private isSensor = false;

  get body(): RigidBody | null {
    return this.owner ?? this.node.getComponentInParents(RigidBody);
  }

  /** A sensor reports contacts but blocks nothing. */
  get sensor(): boolean {
    return this.isSensor;
  }
  set sensor(value: boolean) {
    if (value === this.isSensor) return;
    this.isSensor = value;
    this._native?.applyFilter();
  }

  /**
   * The collision group, one bit; the body's unless the collider has its own. Writing it also changes the body on the
   * same node.
   */
  get group(): number {
    return this.ownGroup || (this.body?._group ?? 1);
  }
  set group(value: number) {
    this.ownGroup = value;
    const body = this.getComponent(RigidBody);
    if (body) body._group = value;
    for (const collider of body?._colliders ?? [this]) collider._native?.applyFilter();
  }

  on(name: ContactName, handler: ContactHandler, target?: unknown): void {
    (this._events ??= new ScopedEmitter()).on(name, handler, target);
    this._native?.applyFilter();
  }

  /** Takes over a changed shape, offset, material or scale. Running contacts go on. */
  apply(): void {
    this.captureScale();
    this._native?.applyShape();
  }

  override _enable(): void {
    this.owner = this.body ?? this.node.addComponent(RigidBody, { type: 'static', _group: this.group });
    this.owner._colliders.push(this);
    this.captureScale();
    this._remake();
  }

  override _disable(): void {
    physics._newColliders.delete(this);
    physics._simulation?.removeShape(this);
    const siblings = this.owner?._colliders;
    siblings?.splice(siblings.indexOf(this), 1);
    this.owner = null;
  }

  override _destroy(): void {
    this._events?.offAll();
  }

  /** @internal */
  _remake(): void {
    if (!this._native) physics._newColliders.add(this);
  }

  /** @internal */
  _followBodyGroup(): void {
    this.ownGroup = 0;
    this._native?.applyFilter();
  }

  /** @internal */
  get _reports(): boolean {
    const { BEGIN, END } = ContactEvent;
    return [this._events, physics].some((it) => it?.hasListener(BEGIN) || it?.hasListener(END));
  }

  /** Reads the node's world scale. A scale of 0, as at the start of a grow tween, counts as 1. */
  private captureScale(): void {
    this._scale.set(1, 1);
    for (let node: Node | null = this.node; node; node = node.parent) {
      this._scale.set(this._scale.x * (node.scaleX || 1), this._scale.y * (node.scaleY || 1));
    }
  }
}

export class CircleCollider extends Collider {
  static override readonly copied = [...Collider.copied, 'radius'];
  radius = 16;
}

/** A box centred on `offset`. A width or height of 0 is taken from the node. */
export class BoxCollider extends Collider {
  static override readonly copied = [...Collider.copied, 'width', 'height'];
  width = 0;
  height = 0;
}

/** The convex hull of `points`. */
export class PolygonCollider extends Collider {
  static override readonly copied = [...Collider.copied, 'points'];
  points: readonly Point[] = [];
}

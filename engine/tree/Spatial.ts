import type { EventName } from '../events/Emitter';
import { ScopedEmitter } from '../events/ScopedEmitter';
import { Affine } from '../math/Affine';
import { Rect } from '../math/Rect';
import { type Point, RADIANS, Vec2 } from '../math/Vec2';

/** Emitted on a node when it or an ancestor is moved, turned or scaled; the argument is a sum of `TransformBit`s. */
export const TRANSFORM_CHANGED = 'transform-changed';
export const TransformBit = { POSITION: 1, ANGLE: 2, SCALE: 4, ALL: 7 } as const;

/** Shared by all nodes without children: half of them are leaves, and each frame visits every node. */
const NO_CHILDREN: never[] = [];

const world = new Affine();
const probe = new Vec2();

/** The geometric half of a node. y runs up, angles are degrees counter-clockwise, the world's origin is the view's lower left corner. */
export abstract class Spatial extends ScopedEmitter {
  width = 0;
  height = 0;
  /** The point of the node's rectangle that lies at its position: 0,0 is lower left. */
  anchorX = 0.5;
  anchorY = 0.5;

  /** @internal */ _parent: this | null = null;
  private _angle = 0;
  /** Nodes of this subtree that listen for transform changes: without any, a move costs nothing. */
  protected watchers = 0;

  // Drawing reads these of every node, and the first fields of `Node`. They stand side by side because a frame's time
  // goes mostly into waiting for memory.
  /** @internal */ _children: this[] = NO_CHILDREN;
  /** @internal */ _x = 0;
  /** @internal */ _y = 0;
  /** @internal */ _scaleX = 1;
  /** @internal */ _scaleY = 1;
  /** @internal */ _cos = 1;
  /** @internal */ _sin = 0;

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    this._x = value;
    if (this.watchers) this.announce(TransformBit.POSITION);
  }

  get y(): number {
    return this._y;
  }
  set y(value: number) {
    this._y = value;
    if (this.watchers) this.announce(TransformBit.POSITION);
  }

  /** A new vector: frame steps read `x` and `y`. */
  get position(): Vec2 {
    return new Vec2(this._x, this._y);
  }
  set position({ x, y }: Point) {
    // Not through `setPosition`: a call boxes its fractions, and physics sets the position of every body in every
    // frame.
    this._x = x;
    this._y = y;
    if (this.watchers) this.announce(TransformBit.POSITION);
  }

  setPosition(x: number, y: number): void {
    this._x = x;
    this._y = y;
    if (this.watchers) this.announce(TransformBit.POSITION);
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this.setScale(value, this._scaleY);
  }

  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this.setScale(this._scaleX, value);
  }

  /** Reads the horizontal scale, writes both. */
  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    this.setScale(value, value);
  }

  setScale(x: number, y = x): void {
    this._scaleX = x;
    this._scaleY = y;
    if (this.watchers) this.announce(TransformBit.SCALE);
  }

  get angle(): number {
    return this._angle;
  }
  set angle(value: number) {
    this._angle = value;
    this._cos = Math.cos(value * RADIANS);
    this._sin = Math.sin(value * RADIANS);
    if (this.watchers) this.announce(TransformBit.ANGLE);
  }

  setSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
  }

  get worldX(): number {
    return this.getWorldPosition(probe).x;
  }

  get worldY(): number {
    return this.getWorldPosition(probe).y;
  }

  /** A new vector: frame steps use `getWorldPosition(out)`. */
  get worldPosition(): Vec2 {
    return this.getWorldPosition();
  }
  set worldPosition({ x, y }: Point) {
    this.setWorldPosition(x, y);
  }

  getWorldPosition(out = new Vec2()): Vec2 {
    out.x = this._x;
    out.y = this._y;
    return this._parent ? this._parent.toWorld(out, out) : out;
  }

  setWorldPosition(x: number, y: number): void {
    probe.set(x, y);
    this._parent?.toLocal(probe, probe);
    this.setPosition(probe.x, probe.y);
  }

  get worldAngle(): number {
    const parent = this._parent;
    return parent ? parent.worldAngle + parent.handedness * this._angle : this._angle;
  }
  set worldAngle(value: number) {
    const parent = this._parent;
    this.angle = parent ? (value - parent.worldAngle) * parent.handedness : value;
  }

  get worldScaleX(): number {
    return this._scaleX * (this._parent?.worldScaleX ?? 1);
  }

  get worldScaleY(): number {
    return this._scaleY * (this._parent?.worldScaleY ?? 1);
  }

  setWorldScale(x: number, y = x): void {
    this.setScale(x / (this._parent?.worldScaleX || 1), y / (this._parent?.worldScaleY || 1));
  }

  /** From this node's space (0,0 at its anchor) to the world. `out` may be the point itself. */
  toWorld(point: Point, out = new Vec2()): Vec2 {
    const x = point.x * this._scaleX;
    const y = point.y * this._scaleY;
    out.x = x * this._cos - y * this._sin + this._x;
    out.y = x * this._sin + y * this._cos + this._y;
    return this._parent ? this._parent.toWorld(out, out) : out;
  }

  /** From the world to this node's space. `out` may be the point itself. */
  toLocal(point: Point, out = new Vec2()): Vec2 {
    return this.getWorldMatrix(world).applyInverse(out.copy(point));
  }

  getWorldMatrix(out: Affine): Affine {
    const { a, b, c, d, tx, ty } = this._parent ? this._parent.getWorldMatrix(out) : out.identity();
    out.a = (a * this._cos + c * this._sin) * this._scaleX;
    out.b = (b * this._cos + d * this._sin) * this._scaleX;
    out.c = (c * this._cos - a * this._sin) * this._scaleY;
    out.d = (d * this._cos - b * this._sin) * this._scaleY;
    out.tx = a * this._x + c * this._y + tx;
    out.ty = b * this._x + d * this._y + ty;
    return out;
  }

  /** The upright box round its own rectangle, in the world; children don't count. */
  getWorldBounds(out = new Rect()): Rect {
    const { a, b, c, d } = this.getWorldMatrix(world);
    const width = Math.abs(a * this.width) + Math.abs(c * this.height);
    const height = Math.abs(b * this.width) + Math.abs(d * this.height);
    const middle = world.apply(probe.set((0.5 - this.anchorX) * this.width, (0.5 - this.anchorY) * this.height));
    return out.set(middle.x - width / 2, middle.y - height / 2, width, height);
  }

  /** Whether a world point lies in its rectangle, under all transforms. */
  containsPoint(point: Point): boolean {
    const { a, b, c, d } = this.getWorldMatrix(world);
    if (a * d === b * c || this.width === 0 || this.height === 0) return false;
    const local = world.applyInverse(probe.copy(point));
    const x = local.x / this.width + this.anchorX;
    const y = local.y / this.height + this.anchorY;
    return x >= 0 && x <= 1 && y >= 0 && y <= 1;
  }

  /** For changes, and for callers who keep the list. */
  protected get ownChildren(): this[] {
    if (this._children === NO_CHILDREN) this._children = [];
    return this._children;
  }

  protected override listeningChanged(name: EventName, listening: boolean): void {
    if (name === TRANSFORM_CHANGED) this.countWatchers(listening ? 1 : -1);
  }

  protected countWatchers(change: number): void {
    this.watchers += change;
    this._parent?.countWatchers(change);
  }

  protected announce(parts: number): void {
    this.emitGuarded(TRANSFORM_CHANGED, parts);
    for (let i = 0; i < this._children.length; i++) {
      const child = this._children[i];
      // Turning or scaling a node carries its children to other places.
      if (child.watchers) child.announce(parts | TransformBit.POSITION);
    }
  }

  /** -1 in a mirrored space, where angles run the other way. */
  private get handedness(): number {
    return this.worldScaleX * this.worldScaleY < 0 ? -1 : 1;
  }
}

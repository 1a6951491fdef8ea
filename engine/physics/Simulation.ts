import type { Emitter } from '../events/Emitter';
import { reportFault } from '../faults';
import { type Point, Vec2 } from '../math/Vec2';
import type { Collider } from './Collider';
import { ContactDetails } from './ContactDetails';
import { ContactEvent, PHYSICS_STEP, PIXELS_PER_UNIT, type RayHit } from './contacts';
import { EventQueue, QueryFilterFlags, Ray, World } from './library';
import { NativeBody, parentSpaces } from './NativeBody';
import { NativeShape } from './NativeShape';
import { physics } from './physics';
import type { RigidBody } from './RigidBody';

/** In physics units. A ray skips this much, or one that starts on the surface it has just hit would hit it again. */
const RAY_HEAD_START = 0.001;

// Callbacks for `forEach`: `for ... of` over a set inside a `try` allocates an object for every member.
const followRider = (shape: NativeShape) => shape.followNode();
const checkNode = (body: RigidBody) => body._native?.checkNode();
const readBody = (body: RigidBody) => body._native?.readBody();
const moveNode = (body: RigidBody) => body._native?.moveNode();

/** Keeps the library's world in step with the enabled bodies and colliders. */
export class Simulation {
  private world: World | null = null;
  private queue!: EventQueue;
  /** Our own map: the library's look-up hands out a newer collider for the handle of a removed one. */
  private readonly shapes = new Map<number, NativeShape>();
  /** The shapes whose node is a descendant of their body's node. */
  private readonly riders = new Set<NativeShape>();
  private readonly firsts: NativeShape[] = [];
  private readonly seconds: NativeShape[] = [];
  private readonly begins: boolean[] = [];
  private eventCount = 0;
  private bodiesMade = 0;
  private placing = false;
  private stepsLeft = 1;
  private details = new ContactDetails();
  private readonly ray = new Ray(new Vec2(), new Vec2());
  private readonly hit = { collider: null! as Collider, point: new Vec2(), normal: new Vec2(), distance: 0 };

  /** `stepsLeft`: the steps that this frame still has to take, this one included. */
  step(placing: boolean, stepsLeft: number): void {
    try {
      this.admitNewcomers();
      parentSpaces.forget();
      this.placing = placing;
      this.stepsLeft = stepsLeft;
      physics._bodies.forEach(this.followNode);
      this.riders.forEach(followRider);
      const world = this.open();
      world.gravity = physics.gravity;
      world.step(this.queue);
      this.eventCount = 0;
      // The library swallows errors thrown in its callback, so events are only collected here and dispatched below.
      this.queue.drainCollisionEvents(this.collect);
      for (let i = 0; i < this.eventCount; i++) this.tell(this.firsts[i], this.seconds[i], this.begins[i]);
      parentSpaces.forget();
      physics._bodies.forEach(checkNode);
      physics._bodies.forEach(readBody);
      // A body may be the parent of another.
      parentSpaces.forget();
      physics._bodies.forEach(moveNode);
    } catch (error) {
      reportFault('physics', error);
      this.rebuild();
    }
  }

  /** An emptied world would behave differently from a new one, so each level gets its own. */
  close(): void {
    if (!this.world) return;
    this.world.free();
    this.queue.free();
    this.world = null;
    // The last contacts and the last ray would keep the trees of levels that are over in memory.
    this.firsts.length = this.seconds.length = 0;
    this.details = new ContactDetails();
    this.hit.collider = null!;
    parentSpaces.forget();
  }

  admitNewcomers(): void {
    if (physics._newColliders.size === 0) return;
    for (const collider of physics._newColliders) {
      physics._newColliders.delete(collider);
      const body = collider.body;
      // A disabled body's colliders get no shape; the body asks for them again when it is enabled.
      if (!body?.enabledInHierarchy) continue;
      const shape = (collider._native = new NativeShape(this.open(), collider, this.nativeOf(body)));
      this.shapes.set(shape.raw.handle, shape);
      if (collider.node !== body.node) this.riders.add(shape);
    }
  }

  removeBody(body: RigidBody): void {
    for (const collider of body._colliders) this.forget(collider);
    if (body._native) this.world!.removeRigidBody(body._native.raw);
    body._native = null;
  }

  removeShape(collider: Collider): void {
    if (collider._native) this.world!.removeCollider(collider._native.raw, true);
    this.forget(collider);
  }

  refreshReporting(): void {
    for (const shape of this.shapes.values()) shape.applyFilter();
  }

  raycast(from: Point, to: Point, mask: number, sensors: boolean): RayHit | null {
    const { ray, hit } = this;
    const direction = (ray.dir as Vec2).copy(to).subtract(from);
    const length = direction.length / PIXELS_PER_UNIT - RAY_HEAD_START;
    if (!this.world || !(length > 0)) return null;
    direction.normalize();
    ray.origin.x = from.x / PIXELS_PER_UNIT + direction.x * RAY_HEAD_START;
    ray.origin.y = from.y / PIXELS_PER_UNIT + direction.y * RAY_HEAD_START;
    const flags = sensors ? undefined : QueryFilterFlags.EXCLUDE_SENSORS;
    const found = this.world.castRayAndGetNormal(ray, length, true, flags, (0xffff0000 | mask) >>> 0);
    const shape = found?.collider && this.shapes.get(found.collider.handle);
    if (!shape) return null;
    hit.collider = shape.collider;
    hit.distance = (found.timeOfImpact + RAY_HEAD_START) * PIXELS_PER_UNIT;
    hit.point.copy(direction).scale(hit.distance).add(from);
    hit.normal.copy(found.normal);
    return hit;
  }

  private open(): World {
    if (!this.world) {
      this.world = new World(physics.gravity);
      this.world.timestep = PHYSICS_STEP;
      // After each step the library walks all bodies in search of torn soft ones: with 600 balls, 115 kB of garbage.
      Reflect.set(this.world, 'mapNewSoftBodies', () => {});
      this.queue = new EventQueue(true);
      this.bodiesMade = 0;
    }
    return this.world;
  }

  private nativeOf(body: RigidBody): NativeBody {
    return (body._native ??= new NativeBody(this.open(), body, this.bodiesMade++));
  }

  private forget(collider: Collider): void {
    const shape = collider._native;
    if (!shape) return;
    shape.alive = false;
    this.shapes.delete(shape.raw.handle);
    this.riders.delete(shape);
    collider._native = null;
  }

  /**
   * After an exception the library's world is unusable and can't even be freed, so a new one is built from the nodes.
   * It happens without a fault of ours too: in one start out of thirty, WebKit 2.50 breaks off one of the first few hundred
   * steps with "Out of bounds memory access", even where nothing but the library runs.
   */
  private rebuild(): void {
    this.world = null;
    for (const body of physics._bodies) {
      body._native = null;
      for (const collider of body._colliders) {
        if (!collider._native) continue;
        this.forget(collider);
        collider._remake();
      }
    }
  }

  private readonly followNode = (body: RigidBody): void => this.nativeOf(body).followNode(this.placing, this.stepsLeft);

  private readonly collect = (firstHandle: number, secondHandle: number, begins: boolean): void => {
    const first = this.shapes.get(firstHandle);
    const second = this.shapes.get(secondHandle);
    if (!first || !second) return;
    this.firsts[this.eventCount] = first;
    this.seconds[this.eventCount] = second;
    this.begins[this.eventCount++] = begins;
  };

  private tell(first: NativeShape, second: NativeShape, begins: boolean): void {
    if (first.collider.body?.type === 'static' && second.collider.body?.type === 'static') return;
    // Checked once for both sides: if the first handler pools its ball, the gate must still get the event.
    if (!first.alive || !second.alive) return;
    const name = begins ? ContactEvent.BEGIN : ContactEvent.END;
    this.emit(first.collider._events, name, first, second);
    if (second.alive) this.emit(second.collider._events, name, second, first);
    this.emit(physics, name, first, second);
  }

  private emit(listeners: Emitter | null, name: string, self: NativeShape, other: NativeShape): void {
    if (!listeners?.hasListener(name)) return;
    listeners.emitGuarded(name, self.collider, other.collider, this.details.between(this.world!, self, other));
  }
}

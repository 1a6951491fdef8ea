import { RADIANS, Vec2 } from '../math/Vec2';
import type { Node } from '../tree/Node';
import { BoxCollider, CircleCollider, type Collider, type PolygonCollider } from './Collider';
import { PIXELS_PER_UNIT } from './contacts';
import {
  ActiveCollisionTypes,
  ActiveEvents,
  CoefficientCombineRule,
  ColliderDesc,
  type RawShape,
  type World,
} from './library';
import type { NativeBody } from './NativeBody';
import { physics } from './physics';

const place = new Vec2();

/** A `Collider`'s counterpart in the physics library. */
export class NativeShape {
  readonly raw: RawShape;
  /** False once the shape has left the world: any call on `raw` would then crash the whole world. */
  alive = true;
  private readonly placed = new Vec2(NaN, NaN);
  private placedAngle = NaN;

  constructor(
    world: World,
    readonly collider: Collider,
    body: NativeBody,
  ) {
    const description = this.describe()
      .setActiveCollisionTypes(ActiveCollisionTypes.ALL)
      .setRestitutionCombineRule(CoefficientCombineRule.Max)
      // The lower friction counts, so that a frictionless ball stays so whatever it meets.
      .setFrictionCombineRule(CoefficientCombineRule.Min);
    this.raw = world.createCollider(description, body.raw);
    this.applyMaterial();
    this.applyFilter();
    this.followNode();
  }

  applyShape(): void {
    this.raw.setShape(this.describe().shape);
    this.applyMaterial();
    this.followNode();
    this.collider.body?.wakeUp();
  }

  applyFilter(): void {
    const { raw, collider } = this;
    const { group } = collider;
    const groups = ((group << 16) | (physics.masks[31 - Math.clz32(group)] ?? 0)) >>> 0;
    if (raw.collisionGroups() >>> 0 !== groups) raw.setCollisionGroups(groups);
    if (raw.isSensor() !== collider.sensor) raw.setSensor(collider.sensor);
    // Stones touch each other thousands of times: only pairs that somebody listens to are reported.
    raw.setActiveEvents(collider._reports ? ActiveEvents.COLLISION_EVENTS : ActiveEvents.NONE);
  }

  /** Updates the shape's offset on the body: a collider on a descendant of the body's node can move relative to it. */
  followNode(): void {
    const { node, offset, _scale: scale, body } = this.collider;
    let angle = 0;
    place.copy(offset);
    for (let at: Node | null = node; at && at !== body!.node; at = at.parent) {
      const x = place.x * (at.scaleX || 1);
      const y = place.y * (at.scaleY || 1);
      place.set(x * at._cos - y * at._sin + at.x, x * at._sin + y * at._cos + at.y);
      angle += at.angle;
    }
    const own = node === body!.node;
    place.x *= (own ? scale.x : body!.node.worldScaleX || 1) / PIXELS_PER_UNIT;
    place.y *= (own ? scale.y : body!.node.worldScaleY || 1) / PIXELS_PER_UNIT;
    if (place.x === this.placed.x && place.y === this.placed.y && angle === this.placedAngle) return;
    this.raw.setTranslationWrtParent(this.placed.copy(place));
    this.raw.setRotationWrtParent((this.placedAngle = angle) * RADIANS);
  }

  private applyMaterial(): void {
    const { raw, collider } = this;
    raw.setDensity(collider.density);
    raw.setFriction(collider.friction);
    raw.setRestitution(collider.restitution);
  }

  private describe(): ColliderDesc {
    const { collider } = this;
    const x = collider._scale.x / PIXELS_PER_UNIT;
    const y = collider._scale.y / PIXELS_PER_UNIT;
    if (collider instanceof CircleCollider) return ColliderDesc.ball(collider.radius * Math.abs(x));
    if (collider instanceof BoxCollider) {
      const { width, height, node } = collider;
      return ColliderDesc.cuboid(Math.abs((width || node.width) * x) / 2, Math.abs((height || node.height) * y) / 2);
    }
    const { points } = collider as PolygonCollider;
    const hull =
      points.length > 2 && ColliderDesc.convexHull(Float32Array.from(points.flatMap((it) => [it.x * x, it.y * y])));
    if (!hull) throw new Error(`The polygon of "${collider.node.name}" has no area`);
    return hull;
  }
}

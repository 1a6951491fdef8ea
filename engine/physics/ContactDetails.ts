import { Vec2 } from '../math/Vec2';
import { type Contact, PIXELS_PER_UNIT } from './contacts';
import type { World } from './library';
import type { NativeShape } from './NativeShape';

/** In physics units. A sensor has no contact point, so the colliders' nearest points within this distance are used. */
const REACH = 2;

/** Point and normal of the contact being reported, computed only when a handler reads them. */
export class ContactDetails implements Contact {
  private world!: World;
  private first!: NativeShape;
  private second!: NativeShape;
  private known = false;
  private readonly where = new Vec2();
  private readonly direction = new Vec2();

  between(world: World, first: NativeShape, second: NativeShape): this {
    this.world = world;
    this.first = first;
    this.second = second;
    this.known = false;
    return this;
  }

  get point(): Vec2 {
    this.workOut();
    return this.where;
  }

  get normal(): Vec2 {
    this.workOut();
    return this.direction;
  }

  private workOut(): void {
    if (this.known) return;
    this.known = true;
    const { first, second, where, direction } = this;
    first.collider.node.getWorldPosition(where);
    second.collider.node.getWorldPosition(direction).subtract(where).normalize();
    if (!first.alive || !second.alive) return;
    let touching = false;
    this.world.contactPair(first.raw, second.raw, (manifold, flipped) => {
      const point = manifold.numSolverContacts() > 0 ? manifold.solverContactPoint(0) : null;
      if (!point || touching) return;
      touching = true;
      where.copy(point).scale(PIXELS_PER_UNIT);
      direction.copy(manifold.normal()).scale(flipped ? -1 : 1);
    });
    const nearest = touching ? null : first.raw.contactCollider(second.raw, REACH);
    if (!nearest) return;
    where.copy(nearest.point1).scale(PIXELS_PER_UNIT);
    direction.copy(nearest.normal1);
  }
}

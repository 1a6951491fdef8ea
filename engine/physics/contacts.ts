import type { Vec2 } from '../math/Vec2';
import type { Collider } from './Collider';

/**
 * On a collider, with (self, other, contact); on `physics`, with both colliders in either order and the contact.
 * Anything is allowed in a handler. A contact that ends because one side left play gives no end.
 */
export const ContactEvent = { BEGIN: 'begin-contact', END: 'end-contact' } as const;

/** Good only during its callback. */
export interface Contact {
  /** In the world, design pixels. */
  readonly point: Vec2;
  /** Of length 1, from the first collider of the callback towards the second. */
  readonly normal: Vec2;
}

/** Good only until the next ray. */
export interface RayHit {
  readonly collider: Collider;
  readonly point: Vec2;
  readonly normal: Vec2;
  /** Design pixels from the ray's start. */
  readonly distance: number;
}

/** Design pixels to one unit of physics. Velocities, forces and impulses are in units. */
export const PIXELS_PER_UNIT = 32;
export const PHYSICS_STEP = 1 / 60;

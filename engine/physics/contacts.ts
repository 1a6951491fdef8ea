import type { Vec2 } from '../math/Vec2';
import type { Collider } from './Collider';

/**
 * Emitted on a collider with (self, other, contact), and on `physics` with both colliders in either order and the
 * contact. A handler may change the world freely. No END is sent when a contact ends because one side was disabled.
 */
export const ContactEvent = { BEGIN: 'begin-contact', END: 'end-contact' } as const;

/** Valid only during its callback: the object is reused. */
export interface Contact {
  /** In the world, design pixels. */
  readonly point: Vec2;
  /** Of length 1, from the first collider of the callback towards the second. */
  readonly normal: Vec2;
}

/** Valid only until the next ray cast: the object is reused. */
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

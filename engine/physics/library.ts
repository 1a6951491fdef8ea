// The only module that imports the physics library.
import { type RigidBody, VectorOps } from '#rapier';
import type { Point } from '../math/Vec2';
import { POCKET, pocket } from './pocket';

export {
  ActiveCollisionTypes,
  ActiveEvents,
  CoefficientCombineRule,
  type Collider as RawShape,
  ColliderDesc,
  EventQueue,
  QueryFilterFlags,
  Ray,
  type RigidBody as RawBody,
  RigidBodyDesc,
  RigidBodyType,
  World,
} from '#rapier';

type RawVector = ReturnType<typeof VectorOps.intoRaw>;
interface BodyInsides {
  rawSet: { __wbg_ptr: number; rbSetLinvel(handle: number, velocity: RawVector, wake: boolean): void };
}

let carrier: RawVector | undefined;

/**
 * `body.setLinvel` allocates and frees a library vector in every call, and a pushing crowd calls it for each body in
 * each frame. This bypasses it with one reused vector, through a private member of the pinned version.
 */
export function setVelocity(body: RigidBody, velocity: Point): void {
  carrier ??= VectorOps.intoRaw(velocity);
  carrier.x = velocity.x;
  carrier.y = velocity.y;
  (body as unknown as BodyInsides).rawSet.rbSetLinvel(body.handle, carrier, true);
}

/** Like `body.translation`, but leaves no garbage. */
export function readPosition(body: RigidBody, out: Point): void {
  const { library, numbers } = pocket;
  if (!library) return void body.translation(out);
  library.rawrigidbodyset_rbTranslation((body as unknown as BodyInsides).rawSet.__wbg_ptr, body.handle, POCKET);
  out.x = numbers[0];
  out.y = numbers[1];
}

/** Like `body.linvel`, but leaves no garbage. */
export function readVelocity(body: RigidBody, out: Point): void {
  const { library, numbers } = pocket;
  if (!library) return void body.linvel(out);
  library.rawrigidbodyset_rbLinvel((body as unknown as BodyInsides).rawSet.__wbg_ptr, body.handle, POCKET);
  out.x = numbers[0];
  out.y = numbers[1];
}

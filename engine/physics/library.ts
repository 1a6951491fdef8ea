// The only module that imports the physics library.
export {
  ActiveCollisionTypes,
  ActiveEvents,
  CoefficientCombineRule,
  type Collider as RawShape,
  ColliderDesc,
  EventQueue,
  Ray,
  type RigidBody as RawBody,
  RigidBodyDesc,
  RigidBodyType,
  World,
} from '#rapier';

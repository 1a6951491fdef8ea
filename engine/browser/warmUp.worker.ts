// Compiles the physics library, and drops a few bodies on each other so that its functions get compiled as well. See
// `warmUpPhysics`.
import { ColliderDesc, EventQueue, RigidBodyDesc, World } from '../physics/library';
import { library } from '../physics/rapier.loader';

const STEPS = 20;

postMessage(library);
const world = new World({ x: 0, y: -10 });
const queue = new EventQueue(true);
world.createCollider(ColliderDesc.cuboid(4, 1), world.createRigidBody(RigidBodyDesc.fixed()));
world.createCollider(ColliderDesc.cuboid(1, 1), world.createRigidBody(RigidBodyDesc.kinematicPositionBased()));
for (let i = 0; i < 8; i++) {
  const body = RigidBodyDesc.dynamic()
    .setTranslation(i % 3, 1.5 + i / 2)
    .setLinvel(0, -40);
  world.createCollider(ColliderDesc.ball(0.5), world.createRigidBody(body));
}
for (let i = 0; i < STEPS; i++) world.step(queue);
postMessage('stepped');

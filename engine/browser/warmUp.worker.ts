// Drops a few bodies on each other, only so that the library's code gets compiled. See `warmUpPhysics`.
import { ColliderDesc, EventQueue, RigidBodyDesc, World } from '../physics/library';

const STEPS = 20;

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
postMessage('done');

// Compiles the physics library, and drops a few bodies on each other so that its functions get compiled as well. See
// `warmUpPhysics`.
import { ColliderDesc, EventQueue, RigidBodyDesc, World } from '../physics/library';
import { library } from '../physics/rapier.loader';

const STEPS = 60;

/**
 * All that `NativeShape` makes. Chromium optimizes the library's functions for the kinds that they have met by then: with
 * another kind it must compile them anew, on the page's own thread. That would freeze a cheap phone for seconds, in
 * mid-battle.
 */
const SHAPES = [
  () => ColliderDesc.ball(0.5),
  () => ColliderDesc.cuboid(0.5, 0.4),
  () => ColliderDesc.convexHull(Float32Array.of(-0.5, -0.4, 0.5, -0.4, 0.6, 0.2, 0, 0.6))!,
];

postMessage(library);
const world = new World({ x: 0, y: -10 });
const queue = new EventQueue(true);
world.createCollider(ColliderDesc.cuboid(4, 1), world.createRigidBody(RigidBodyDesc.fixed()));
for (let i = 0; i < 24; i++) {
  const body = RigidBodyDesc.dynamic()
    .setTranslation((i % 7) - 3, 2.5 + i / 3)
    .setLinvel(0, -40)
    .setCcdEnabled(i % 4 === 0);
  world.createCollider(SHAPES[i % SHAPES.length](), world.createRigidBody(body));
}
for (let i = 0; i < STEPS; i++) world.step(queue);
postMessage('stepped');

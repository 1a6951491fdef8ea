import { CircleCollider, ref, RigidBody, Sprite } from '#engine';
import { Ball, STONE_SIZE, STONE_TAG } from '../../../main/Game/level/Ball';

const body = ref<RigidBody>();
const picture = ref<Sprite>();

/**
 * Round and all but frictionless, whatever its picture shows: stones with corners, or with more friction,
 * arch over a gap of one tile and stay there for good. The density suits the forces in `Ball`.
 */
export const ballPrefab = (
  <node name="ball" width={STONE_SIZE * 1.32} height={STONE_SIZE * 1.32}>
    <Ball body={body} picture={picture} />
    <RigidBody ref={body} angularDamping={1.5} />
    <CircleCollider tag={STONE_TAG} radius={STONE_SIZE / 2} density={32} friction={0.01} restitution={0.1} />
    <Sprite ref={picture} />
  </node>
);

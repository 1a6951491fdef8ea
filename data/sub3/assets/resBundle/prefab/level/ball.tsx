import { CircleCollider, ref, RigidBody, Sprite } from '#engine';
import { Ball, STONE_SIZE, STONE_TAG } from '../../../main/Game/level/Ball';

const body = ref<RigidBody>();
const shape = ref<CircleCollider>();
const picture = ref<Sprite>();

/** A stone. Its collider is a circle, since polygons jam at random. The density is tuned to the forces in `Ball`. */
export const ballPrefab = (
  <node name="ball" width={STONE_SIZE * 1.32} height={STONE_SIZE * 1.32}>
    <Ball body={body} shape={shape} picture={picture} />
    <RigidBody ref={body} />
    <CircleCollider ref={shape} tag={STONE_TAG} radius={STONE_SIZE / 2} density={32} restitution={0.1} />
    <Sprite ref={picture} />
  </node>
);

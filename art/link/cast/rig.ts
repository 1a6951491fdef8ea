// From key poses to clips: curves through the keys, feet on the ground, and the bones that follow others.
import { apply, bonePose, solve, type BonePose, type Pose } from '../../core/bones';
import type { Rig } from '../../core/content';
import { spline } from '../../core/keys';
import { FACES } from './faces';
import { MOVES, type KeyPose } from './moves';
import { BONES, type Bone } from './skeleton';

const SOLES = [-10, 20];
const SOLE_DEPTH = 33;
const SWEAT_SECONDS = 0.4;

/** How far a pose must move until its lower shoe touches the ground. */
function toGround(pose: Pose<Bone>): number {
  const { legF2, legN2 } = solve(BONES, { ...pose, root: 0 });
  return -Math.max(...[legF2, legN2].flatMap(({ matrix }) => SOLES.map((x) => apply(matrix, x, SOLE_DEPTH)[1])));
}

function poseAt(keys: KeyPose[], seconds: number, t: number): Pose<Bone> {
  const planted = keys.map((key) => ({ ...key, root: key.root ?? { y: toGround(key) } }));
  const pose = {} as Record<Bone, BonePose>;
  for (const bone of Object.keys(BONES) as Bone[]) {
    const curve = (field: 'x' | 'y' | 'turn') =>
      spline(
        t,
        planted.map((key) => [key.at, bonePose(key[bone])[field] ?? 0]),
      );
    pose[bone] = { x: curve('x'), y: curve('y'), turn: curve('turn') };
  }
  const index = Math.min(
    keys.findLastIndex(({ at }) => at <= t),
    keys.length - 2,
  );
  if (!keys[index].root && !keys[index + 1].root) pose.root.y = toGround(pose);

  const { face } = keys[t < 1 ? index : index + 1];
  const working = Number('working' in FACES[face]);
  const spray = (t * Math.max(1, Math.round(seconds / SWEAT_SECONDS))) % 1;
  return {
    ...pose,
    head: { ...pose.head, look: Object.keys(FACES).indexOf(face) },
    armF2: { ...pose.armF2, look: working },
    armN2: { ...pose.armN2, look: working },
    // Puff sleeves turn with the arms, but less.
    slvF: pose.armF1.turn! * 0.4,
    slvN: pose.armN1.turn! * 0.4,
    sweat: {
      scale: 0.85 + 0.3 * spray,
      y: 10 * spray ** 2,
      opacity: working * Math.min(1, 2.5 * Math.sin(Math.PI * spray)),
    },
    plank: -pose.plank.turn!,
  };
}

export const CAST_RIG: Rig<Bone> = {
  name: 'cast',
  bones: BONES,
  clips: Object.fromEntries(
    Object.entries(MOVES).map(([name, { seconds, keys }]) => [
      name,
      { seconds, rate: name.endsWith('idle') ? 15 : 24, pose: (t: number) => poseAt(keys, seconds, t) },
    ]),
  ),
};

// The building blocks of the prefabs with a gun that the player aims.
import {
  CircleCollider,
  Graphics,
  type Label,
  type Node,
  type NodeProps,
  type PictureName,
  PIXELS_PER_UNIT,
  type PrefabChildren,
  type ProgressBar,
  ref,
  type RefFor,
  refs,
  RigidBody,
} from '#engine';
import { Bar } from '../../../kv_res/kit/Bar';
import { Sunk } from '../../../kv_res/kit/panels';
import { Picture } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { BARREL, type Place } from '../places';
import { SHELL } from './CannonShell';

const POWER_BAR = { width: 150, height: 32 };

/** The references that a `ChargedCannon` needs: spread them into its element and hand them to the pieces below. */
export function cannonParts() {
  const [shooterPos, barrel] = refs(2);
  const [powBar, cdBar] = refs<ProgressBar>(2);
  return { shooterPos, barrel, powBar, cdBar, lineGraphics: ref<Graphics>(), boomLb: ref<Label>() };
}
export type CannonParts = ReturnType<typeof cannonParts>;

interface HintProps extends NodeProps {
  ref: RefFor<Node>;
  /** Whether the shot grows stronger while the finger is held. */
  charges?: boolean;
  size?: number;
}

interface CannonProps {
  parts: CannonParts;
  pivot: Place;
  restAngle: number;
  dotColor?: string;
  /** Replacement pictures for the barrel and its mount. */
  barrel?: PictureName;
  mount?: PictureName;
  /** The `ChargedCannon`, which goes on the node that turns. */
  children: PrefabChildren;
}

export const Cannon = ({
  parts,
  pivot,
  restAngle,
  dotColor,
  barrel = 'cannon/barrel',
  mount = 'cannon/carriage',
  children,
}: CannonProps) => (
  <node name="cannon" {...pivot}>
    <node name="shooter" angle={restAngle}>
      {children}
      <Picture ref={parts.barrel} name="barrel" frame={barrel} fit="pivot" />
      <node ref={parts.shooterPos} name="shooterPos" x={BARREL} />
      <node name="lineGraphics">
        <Graphics ref={parts.lineGraphics} color={dotColor} />
      </node>
    </node>
    <Picture name="carriage" frame={mount} fit="pivot" />
  </node>
);

/** The power bar, the cool-down bar that covers it, and below them the banner that shows where to drag. */
export const CannonGauges = ({ parts, ...place }: NodeProps & { parts: CannonParts }) => (
  <node name="gauges" {...place}>
    <Picture name="hint" frame="cannon/banner" fit="pivot" x={-10} y={-54} scale={0.92} />
    <Bar name="powBar" {...POWER_BAR} hue="gold" bar={parts.powBar} />
    <Bar name="cdBar" {...POWER_BAR} hue="mint" bar={parts.cdBar} active={false} />
  </node>
);

/** An `AimBoard`'s `aimHint`. */
export const AimHint = ({ charges, size = 44, ...node }: HintProps) => (
  <Text name="aimHint" {...node} text={charges ? '按住蓄力，拖动瞄准，松手发射' : '拖动瞄准，松手发射'} size={size} />
);

export const ShellCount = ({ label, children, ...place }: NodeProps & { label: RefFor<Label> }) => (
  <Sunk name="shellCount" {...place} width={340} height={80}>
    <Picture frame="cannon/shell" fit="pivot" x={-122} y={-5} scale={1.5} />
    <Text name="boomLb" x={34} size={36} label={label} />
    {children}
  </Sunk>
);

export const ShellBody = ({ group, ref: body }: { group: number; ref?: RefFor<RigidBody> }) => (
  <>
    <RigidBody ref={body} fixedRotation group={group} gravityScale={SHELL.gravityScale} />
    <CircleCollider radius={SHELL.radius} density={SHELL.mass / (Math.PI * (SHELL.radius / PIXELS_PER_UNIT) ** 2)} />
  </>
);

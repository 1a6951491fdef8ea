import { type Label, type Node, type NodeProps, type ProgressBar, ref, type RefFor } from '#engine';
import { BaseCar } from '../../../kv_battle/convoy/BaseCar';
import { Bar } from '../../../kv_res/kit/Bar';
import { Sunk } from '../../../kv_res/kit/panels';
import { Icon } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';

/** Shows how many escapes are still allowed. */
export const EscapeGauge = ({
  bar,
  label,
  ...place
}: NodeProps & { bar: RefFor<ProgressBar>; label: RefFor<Label> }) => (
  <Sunk name="escapes" {...place} width={352} height={80}>
    <Bar name="dfHpBar" x={30} width={256} height={46} hue="red" progress={1} bar={bar} />
    <Icon icon="skull" x={-128} y={-3} size={92} />
    <Text name="dfHpLabel" x={34} y={1} size={36} label={label} />
  </Sunk>
);

class UnseenCar extends BaseCar {}

/** For `LayerHelper.roleCar` in a mode that shows no wall and counts its escapes itself. */
export function UnseenWall({ ref: roleCar }: { ref: RefFor<Node> }) {
  const bar = ref<ProgressBar>();
  return (
    <node ref={roleCar} name="roleCar" opacity={0}>
      <UnseenCar hpBar={bar} />
      <Bar width={100} hue="red" bar={bar} />
    </node>
  );
}

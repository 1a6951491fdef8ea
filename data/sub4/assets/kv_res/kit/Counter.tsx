import type { Label, Node, NodeProps, RefFor } from '#engine';
import { Icon, type IconName, Picture } from './Picture';
import { Text } from './Text';

export interface CounterProps extends NodeProps {
  icon: IconName;
  label?: RefFor<Label>;
  iconNode?: RefFor<Node>;
  iconName?: string;
}

/** An amount in a sunk pill, with its icon over the left end. */
export const Counter = ({ icon, label, iconNode, iconName = 'icon', width = 156, ...node }: CounterProps) => (
  <node {...node} width={width} height={42}>
    <Picture x={7} frame="ui/pill" width={width - 14} height={42} />
    <Text x={width / 2 - 15} width={width - 62} text="0" size={24} align="right" label={label} />
    <Icon ref={iconNode} name={iconName} x={20 - width / 2} icon={icon} size={62} />
  </node>
);

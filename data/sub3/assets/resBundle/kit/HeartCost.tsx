import type { NodeProps } from '#engine';
import { TEXT_RIM } from './colours';
import { Picture } from './sheet';
import { Text } from './Text';

/** A heart that reads "-1": the badge of a button that costs one, and the sign that a life has been spent. */
export const HeartCost = (node: NodeProps) => (
  <Picture frame="ui/heart" {...node}>
    <Text text="-1" size={34} rim={TEXT_RIM.red} y={4} />
  </Picture>
);

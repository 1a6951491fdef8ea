import type { NodeProps } from '#engine';
import { TEXT_RIM } from './colours';
import { Picture } from './sheet';
import { Text } from './Text';

const LOOKS = {
  life: { frame: 'ui/life', rim: TEXT_RIM.red },
  heart: { frame: 'panels/heart', rim: TEXT_RIM.blue },
} as const;

/** A life or a heart that reads "-1": the badge of a button that costs one, and the sign that one has been spent. */
export const Cost = ({ of, ...node }: NodeProps & { of: keyof typeof LOOKS }) => (
  <Picture frame={LOOKS[of].frame} {...node}>
    <Text text="-1" size={34} rim={LOOKS[of].rim} y={4} />
  </Picture>
);

import type { Label, NodeProps, RefFor } from '#engine';
import { Picture } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';

/** The draw level on a gold medal. */
export const LevelBadge = ({ label, ...node }: NodeProps & { label: RefFor<Label> }) => (
  <Picture name="levelBadge" frame="card/level" {...node}>
    <Text y={4} width={76} size={48} label={label} />
  </Picture>
);

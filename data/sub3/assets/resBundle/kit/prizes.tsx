import type { NodeProps, PictureName } from '#engine';
import { Spin } from '../../main/Game/widgets/Spin';
import { Picture } from './sheet';
import { Text } from './Text';

/** In the order of `RewardImage`. */
export const PRIZE_PICTURES: PictureName[] = [
  'rewards/prize_refresh',
  'rewards/prize_hint',
  'rewards/prize_frozen',
  'rewards/prize_coin',
];

/** A prize as it jumps out of a gift box: turning rays, its picture and its amount. */
export const Prize = ({ frame, amount, ...node }: NodeProps & { frame: PictureName; amount?: number }) => (
  <node {...node}>
    <Picture name="guang" frame="rewards/gift_shine" scale={0.95}>
      <Spin />
    </Picture>
    <Picture name="img" frame={frame} />
    <Text text={`×${amount ?? 1}`} size={54} rim y={-116} />
  </node>
);

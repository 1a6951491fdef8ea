import { type Label, type NodeProps, ref, type RefFor } from '#engine';
import { RewardTag } from './RewardTag';
import { SilverBadge } from './SilverBadge';

export function SilverTag({ badge, ...node }: NodeProps & { badge: RefFor<SilverBadge> }) {
  const amount = ref<Label>();
  return (
    <RewardTag name="silverReward" before="获得" icon="silver" amount={amount} after="氪银" {...node}>
      <SilverBadge ref={badge} lblSilverReward={amount} />
    </RewardTag>
  );
}

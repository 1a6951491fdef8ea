import { type Label, Layout, type NodeProps, ref, type RefFor } from '#engine';
import { Icon, Picture } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { SilverBadge } from './SilverBadge';

export function SilverTag({ badge, ...node }: NodeProps & { badge: RefFor<SilverBadge> }) {
  const amount = ref<Label>();
  return (
    <Picture name="silverReward" frame="ui/button_small_violet" width={216} height={61} {...node}>
      <SilverBadge ref={badge} lblSilverReward={amount} />
      <node y={4}>
        <Layout spacingX={3} />
        <Text text="获得" size={22} />
        <Icon icon="silver" size={44} />
        <Text size={24} label={amount} />
        <Text text="氪银" size={22} />
      </node>
    </Picture>
  );
}

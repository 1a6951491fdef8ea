import { type Label, Layout, type RefFor } from '#engine';
import { Icon, type IconName, Picture, type PictureProps } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';

interface RewardTagProps extends PictureProps {
  before: string;
  icon: IconName;
  amount: RefFor<Label>;
  after?: string;
}

/** Shows what a button grants besides its main effect. */
export const RewardTag = ({ before, icon, amount, after, children, ...plate }: RewardTagProps) => (
  <Picture frame="ui/pill" width={216} height={48} {...plate}>
    {children}
    <node y={1}>
      <Layout spacingX={3} />
      <Text text={before} size={22} />
      <Icon icon={icon} size={44} />
      <Text size={24} label={amount} />
      {after !== undefined && <Text text={after} size={22} />}
    </node>
  </Picture>
);

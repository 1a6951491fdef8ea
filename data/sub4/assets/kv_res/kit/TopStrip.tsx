import { type NodeProps, Widget } from '#engine';
import { CustomWidget } from '../../QoLibs/widgets/CustomWidget';
import { Picture } from './Picture';
import { Colors, TOP_BAR_HEIGHT } from './theme';

/** A shaded strip along the top edge of its parent. It begins below a notch, and shades that as well. */
export const TopStrip = ({ children, ...node }: NodeProps) => (
  <node height={TOP_BAR_HEIGHT} {...node}>
    <Widget top={0} left={0} right={0} />
    <CustomWidget bar />
    <Picture frame="white" fit="stretch" color={`${Colors.ink}48`}>
      <Widget top={-200} bottom={0} left={0} right={0} />
    </Picture>
    {children}
  </node>
);

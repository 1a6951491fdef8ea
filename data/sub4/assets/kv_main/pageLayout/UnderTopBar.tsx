import { type PrefabChildren, Widget } from '#engine';
import { TOP_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { CustomWidget } from '../../QoLibs/widgets/CustomWidget';

/** Positions its children from the middle of the top bar's lower edge, which a notch may push down. */
export const UnderTopBar = ({ children }: { children: PrefabChildren }) => (
  <node height={TOP_BAR_HEIGHT} anchorY={0}>
    <Widget top={0} />
    <CustomWidget bar />
    {children}
  </node>
);

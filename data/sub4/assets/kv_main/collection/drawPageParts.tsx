// The layout that the card page and the skill page share: a panel under the menu, the list, and the draw buttons.
import {
  Button,
  call,
  DESIGN_WIDTH,
  FILL,
  type Label,
  Layout,
  type Node,
  type Prefab,
  type PrefabChildren,
  ref,
  type RefFor,
  type RefTo,
  ScrollView,
  Widget,
} from '#engine';
import { FACE_LIFT, TextButton, type TouchAreaProps } from '../../kv_res/kit/buttons';
import { Panel } from '../../kv_res/kit/panels';
import { Icon, type IconName, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors, TAB_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { CustomButton } from '../../QoLibs/widgets/CustomButton';
import { CustomList, CustomListType } from '../../QoLibs/widgets/CustomList';
import { FloatAnim } from '../../QoLibs/widgets/FloatAnim';
import { BetweenBars } from '../pageLayout/BetweenBars';
import type { DrawPage } from './DrawPage';

const PANEL = { top: 191, width: 712, height: 145 };
const TRAY_HEIGHT = 157;
/** How far the list extends under the panel, to fill the gaps at the panel's round corners. */
const LIST_OVERLAP = 16;

interface DrawPageLayoutProps {
  page: RefTo<DrawPage>;
  list: RefFor<CustomList>;
  cell: Prefab;
  cardNoneTip: RefFor<Node>;
  empty: { icon: IconName; text: string };
  /** `panel` is positioned from the panel's middle, `tray` from the middle of the tray above the tab bar. */
  panel: PrefabChildren;
  tray: PrefabChildren;
}

export function DrawPageLayout({ page, list, cell, cardNoneTip, empty, panel, tray }: DrawPageLayoutProps) {
  const cells = ref();
  return (
    <node>
      <BetweenBars />
      <node name="list" width={DESIGN_WIDTH}>
        <Widget top={PANEL.top + PANEL.height - LIST_OVERLAP} bottom={TAB_BAR_HEIGHT + TRAY_HEIGHT} />
        <ScrollView content={cells} />
        <CustomList
          ref={list}
          type={CustomListType.GRID}
          itemPrefab={cell}
          spacingX={3}
          spacingY={6}
          paddingTop={LIST_OVERLAP + 10}
          paddingBottom={12}
          itemRenderEvents={[call(page, 'onListRender')]}
          itemClickEvents={[call(page, 'onBtnClickItem')]}
        />
        <node name="view">
          <Widget {...FILL} />
          <node ref={cells} name="cells" width={DESIGN_WIDTH} />
        </node>
        {/* High enough for the bubble of the first draw's guide. */}
        <node ref={cardNoneTip} name="cardNoneTip" y={70} active={false}>
          <Picture frame="ui/disc" y={60} width={240} height={240} color="#ffffff1c" />
          <Icon icon={empty.icon} y={52} size={170}>
            <FloatAnim timer={2} distance={12} />
          </Icon>
          <Text y={-112} text={empty.text} size={32} color={Colors.lilac} />
        </node>
      </node>
      <Panel name="head" width={PANEL.width} height={PANEL.height}>
        <Widget top={PANEL.top} />
        {panel}
      </Panel>
      <Picture name="tray" frame="white" color="#3a2358" width={DESIGN_WIDTH} height={TRAY_HEIGHT}>
        <Widget left={0} right={0} bottom={TAB_BAR_HEIGHT} />
        <Picture frame="white" color={Colors.ink} width={DESIGN_WIDTH} height={6}>
          <Widget left={0} right={0} top={0} />
        </Picture>
        {tray}
      </Picture>
    </node>
  );
}

/** Put inside a cell to make the cell tappable for the list. */
export const Tappable = () => (
  <>
    <Button pressedScale={0.95} />
    <CustomButton />
  </>
);

interface DrawButtonProps extends TouchAreaProps {
  times: 1 | 10;
  icon: IconName;
  /** Without a price the draw is free. */
  price?: { currency: IconName; label: RefFor<Label> };
}

/** Guides find the single-draw button by its node name, so keep that name. */
export const DrawButton = ({ times, icon, price, ...button }: DrawButtonProps) => (
  <TextButton
    name={times === 1 ? 'btnDrawOne' : 'btnDrawTen'}
    x={times === 1 ? -179 : 179}
    y={4}
    width={346}
    height={106}
    hue={times === 1 ? 'green' : 'gold'}
    {...button}
  >
    <Icon icon={icon} x={-120} y={FACE_LIFT} size={84} />
    <Text x={-84} y={FACE_LIFT} text={`X${times}`} size={40} align="left" />
    {price ? <Price {...price} /> : <Text x={80} y={FACE_LIFT} text="免费" size={42} />}
  </TextButton>
);

const Price = ({ currency, label }: NonNullable<DrawButtonProps['price']>) => (
  <node x={82} y={FACE_LIFT}>
    <Layout />
    <node width={58}>
      <Icon icon={currency} size={72} />
    </node>
    <Text size={36} label={label} />
  </node>
);

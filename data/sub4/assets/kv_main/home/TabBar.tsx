import { Button, call, type Label, type Node, type Ref, ref, type RefFor, refs, type RefTo, Widget } from '#engine';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { RedDot } from '../../kv_res/kit/marks';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors, TAB_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { CustomButton } from '../../QoLibs/widgets/CustomButton';
import { BottomToggle } from './BottomToggle';
import { HOME_TABS, type HomeTab } from './homeTabs';
import { TabButton } from './TabButton';

const PITCH = 150;
/** The height of a tab's origin, the middle of its icon, above the screen's lower edge. */
const ICON_Y = 66;

interface TabProps {
  tab: HomeTab;
  index: number;
  ref: RefFor<TabButton>;
  bar: RefTo<BottomToggle>;
  redDot?: RefFor<Node>;
}

function Tab({ tab, index, ref: button, bar, redDot }: TabProps) {
  const [selected, sign, padlock] = refs(3);
  const caption = ref<Label>();
  return (
    <node
      name={tab.name}
      x={PITCH * (index - 2)}
      y={ICON_Y}
      width={PITCH}
      height={TAB_BAR_HEIGHT}
      anchorY={ICON_Y / TAB_BAR_HEIGHT}
    >
      <Button clicks={[call(bar, 'onBtnTab', String(index))]} />
      <CustomButton />
      <TabButton ref={button} selected={selected} panelSign={sign} caption={caption} padlock={padlock} />
      <Picture ref={selected} name="selected" frame="ui/tab_chosen" y={-ICON_Y - 6} anchorY={0} active={false}>
        <Text y={38} text={tab.caption} size={32} outline={4} />
      </Picture>
      <Icon ref={sign} name="panelSign" icon={tab.icon} size={84} />
      <Icon ref={padlock} icon="lock" x={32} y={-22} size={42} />
      <Text y={-45} text={tab.caption} size={24} label={caption} />
      {redDot && <RedDot ref={redDot} x={40} y={30} />}
    </node>
  );
}

interface TabBarProps {
  ref: Ref<BottomToggle>;
  redDots: Partial<Record<HomeTab['name'], RefFor<Node>>>;
}

export function TabBar({ ref: bar, redDots }: TabBarProps) {
  const tabs = refs<TabButton>(HOME_TABS.length);
  return (
    <Picture name="底部空间" frame="ui/tab_bar" height={TAB_BAR_HEIGHT} anchorY={0}>
      <Widget bottom={0} left={0} right={0} />
      <AboveHomeBar />
      {[-1.5, -0.5, 0.5, 1.5].map((place) => (
        <Picture frame="ui/tab_line" x={PITCH * place} y={50} />
      ))}
      <node name="tabs">
        <BottomToggle ref={bar} tabs={tabs} />
        {HOME_TABS.map((tab, index) => (
          <Tab tab={tab} index={index} ref={tabs[index]} bar={bar} redDot={redDots[tab.name]} />
        ))}
      </node>
      {/* The strip of the home bar. */}
      <Picture frame="white" fit="stretch" color={Colors.ink} height={200} anchorY={1}>
        <Widget left={0} right={0} />
      </Picture>
    </Picture>
  );
}

// The row of toggles under the top bar with which a tab switches between its pages.
import { type Call, type NodeProps, type PrefabChildren, ref, type RefFor, Toggle, ToggleGroup, Widget } from '#engine';
import { Sunk } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { UnderTopBar } from './UnderTopBar';

/** The room that the toggles share. */
export const MENU_WIDTH = 702;
const TITLE_SIZE = 30;

interface PageMenuProps {
  group: RefFor<ToggleGroup>;
  onCheck: Call;
  children: PrefabChildren;
}

export const PageMenu = ({ group, onCheck, children }: PageMenuProps) => (
  <UnderTopBar>
    <Sunk y={-53} width={MENU_WIDTH + 8} height={82} />
    <node name="menu" y={-53} width={MENU_WIDTH}>
      <ToggleGroup ref={group} checks={[onCheck]} />
      {children}
    </node>
  </UnderTopBar>
);

/** A toggle of the page menu. `children` are shown while the toggle is not selected. */
export function MenuToggle({ title, children, ...node }: NodeProps & { title: string }) {
  const chosen = ref();
  return (
    <node name={title} height={88} {...node}>
      <Toggle checkMark={chosen} />
      {children}
      <Picture ref={chosen} frame="ui/button_gold" y={1} width={200} height={85}>
        <Widget left={-1} right={-1} />
        <Text y={5} text={title} size={34} />
      </Picture>
    </node>
  );
}

export const MenuTitle = ({ title, ...node }: NodeProps & { title: string }) => (
  <Text text={title} size={TITLE_SIZE} {...node} />
);

export const LockedTitle = ({ title, ...node }: NodeProps & { title: string }) => (
  <node name="ndLock" {...node}>
    <Icon icon="lock" x={-14 - (TITLE_SIZE * title.length) / 2} size={50} />
    <Text x={14} text={title} size={TITLE_SIZE} color="#b9aecb" />
  </node>
);

import { call, FILL, type NodeProps, ref, refs, Toggle, ToggleGroup, Widget } from '#engine';
import { PAGE_TITLES, UpgradeFragment } from '../../kv_main_js/upgrade/UpgradeFragment';
import { RedDot } from '../../kv_res/kit/marks';
import { Sunk } from '../../kv_res/kit/panels';
import { Icon, PageGround, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { EvolvePage } from './EvolvePage';
import { TransitionPage } from './TransitionPage';
import { UnderTopBar } from './UnderTopBar';
import { UpgradePage } from './UpgradePage';

/** The tab shares the menu's width out among the toggles that it shows. */
function MenuToggle({ title, children, ...node }: NodeProps & { title: string }) {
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

const [tab, tc] = [ref<UpgradeFragment>(), ref<ToggleGroup>()];
const [upgradeRedDot, evolveTitle, evolveLockNode] = refs(3);
const pages = refs(3);
const [upgrade, evolve, transition] = PAGE_TITLES;

export const UpgradeFragmentPrefab = (
  <node name="UpgradeFragment">
    <Widget {...FILL} />
    <UpgradeFragment ref={tab} {...{ tc, pages, upgradeRedDot, evolveTitle, evolveLockNode }} />
    <PageGround />
    <UpgradePage ref={pages[0]} active={false} />
    <EvolvePage ref={pages[1]} active={false} />
    <TransitionPage ref={pages[2]} active={false} />
    <UnderTopBar>
      <Sunk y={-53} width={710} height={82} />
      <node name="menu" y={-53} width={702}>
        <ToggleGroup ref={tc} checks={[call(tab, 'onBtnSelected')]} />
        <MenuToggle title={upgrade}>
          <Text text={upgrade} size={30} />
          <RedDot ref={upgradeRedDot} y={30} active={false}>
            <Widget right={8} />
          </RedDot>
        </MenuToggle>
        <MenuToggle title={evolve}>
          <Text ref={evolveTitle} text={evolve} size={30} />
          <node ref={evolveLockNode}>
            <Icon icon="lock" x={-44} size={50} />
            <Text x={14} text={evolve} size={30} color="#b9aecb" />
          </node>
        </MenuToggle>
        <MenuToggle title={transition}>
          <Text text={transition} size={30} />
        </MenuToggle>
      </node>
    </UnderTopBar>
  </node>
);

import { call, FILL, ref, refs, type ToggleGroup, Widget } from '#engine';
import { RedDot } from '../../kv_res/kit/marks';
import { PageGround } from '../../kv_res/kit/Picture';
import { LockedTitle, MenuTitle, MenuToggle, PageMenu } from '../pageLayout/PageMenu';
import { EvolvePagePrefab } from './evolve/EvolvePagePrefab';
import { EvolveTitle } from './evolve/EvolveTitle';
import { TransitionPagePrefab } from './evolve/TransitionPagePrefab';
import { PAGE_TITLES, UpgradeFragment } from './UpgradeFragment';
import { UpgradePage } from './UpgradePage';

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
    <EvolvePagePrefab ref={pages[1]} active={false} />
    <TransitionPagePrefab ref={pages[2]} active={false} />
    {/* The tab shares the menu's width out among the toggles that it shows. */}
    <PageMenu group={tc} onCheck={call(tab, 'onBtnSelected')}>
      <MenuToggle title={upgrade}>
        <MenuTitle title={upgrade} />
        <RedDot ref={upgradeRedDot} y={30} active={false}>
          <Widget right={8} />
        </RedDot>
      </MenuToggle>
      <MenuToggle title={evolve}>
        <EvolveTitle ref={evolveTitle} title={evolve} />
        <LockedTitle ref={evolveLockNode} title={evolve} />
      </MenuToggle>
      <MenuToggle title={transition}>
        <MenuTitle title={transition} />
      </MenuToggle>
    </PageMenu>
  </node>
);

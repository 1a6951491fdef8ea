import { BlockInput, call, FILL, type Label, ref, refs, Widget } from '#engine';
import { TextButton } from '../../kv_res/kit/buttons';
import { DebugOnly } from '../../kv_res/kit/DebugOnly';
import { TOP_BAR_HEIGHT } from '../../kv_res/kit/theme';
import { TopBar, TopBarButton } from '../../kv_res/kit/TopBar';
import { UICacheMode } from '../../QoLibs/core/UICacheMode';
import { Spinner } from '../../QoLibs/ui/plainViews';
import { TopWidget } from '../TopWidget';
import type { BottomToggle } from './BottomToggle';
import { HomeGuides } from './HomeGuides';
import { MainLayer } from './MainLayer';
import { TabBar } from './TabBar';
import { TabPages } from './TabPages';

const layer = ref<MainLayer>();
const guides = ref<HomeGuides>();
const pages = ref<TabPages>();
const tabBar = ref<BottomToggle>();
const [coins, diamonds, era, level, pageTitle] = refs<Label>(5);
const [top, coinIcon, diamondIcon, upgradeRed, storeRed, loadingSign, blocker] = refs(7);

export const MainLayerPrefab = (
  <node name="MainLayer">
    <Widget {...FILL} />
    <MainLayer
      ref={layer}
      cacheMode={UICacheMode.CACHE}
      coinLabel={coins}
      dmLabel={diamonds}
      coinNode={coinIcon}
      diamondNode={diamondIcon}
      titleLabel={era}
      titleExLabel={level}
      lblTitle={pageTitle}
      bt={tabBar}
      fragmentContainer={pages}
      guides={guides}
      upgradeRed={upgradeRed}
      storeRed={storeRed}
      blockInputNode={blocker}
    />
    <HomeGuides ref={guides} />
    <node name="中间区域">
      <Widget {...FILL} />
      <TabPages ref={pages} loadingSign={loadingSign} />
      <Spinner ref={loadingSign} name="加载中" active={false} delay={0.1} />
    </node>
    <node name="顶部空间" height={TOP_BAR_HEIGHT}>
      <Widget top={0} left={0} right={0} />
      <TopWidget top={top} />
      <TopBar
        ref={top}
        coinLabel={coins}
        diamondLabel={diamonds}
        coinIcon={coinIcon}
        diamondIcon={diamondIcon}
        title={era}
        subtitle={level}
        pageTitle={pageTitle}
      >
        <TopBarButton name="btnSetup" slot={0} icon="gear" onClick={call(layer, 'onBtnSetup')} />
        <TextButton
          name="GM"
          x={330}
          y={-80}
          width={76}
          height={58}
          opacity={190}
          hue="violet"
          text="GM"
          behaviour={<DebugOnly />}
          onClick={call(layer, 'onBtnOpenGM')}
        />
      </TopBar>
    </node>
    <TabBar ref={tabBar} redDots={{ upgrade: upgradeRed, store: storeRed }} />
    <node ref={blocker} name="blockInput" active={false} zIndex={1}>
      <Widget {...FILL} />
      <BlockInput />
    </node>
  </node>
);

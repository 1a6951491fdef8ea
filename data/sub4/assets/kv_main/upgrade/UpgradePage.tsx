import { FILL, type NodeProps, ref, Widget } from '#engine';
import { BetweenBars } from '../pageLayout/BetweenBars';
import { UnderTopBar } from '../pageLayout/UnderTopBar';
import { ConvoyList } from './convoy/ConvoyList';
import { DoubleIncomeOfferPrefab } from './DoubleIncomeOfferPrefab';
import { UpgradeRowPrefab } from './stats/UpgradeRowPrefab';
import { UpgradeGuides } from './UpgradeGuides';

/** The two upgrades hang under the menu; a taller screen adds room above and below the convoy. */
export function UpgradePage(node: NodeProps) {
  const guides = ref<UpgradeGuides>();
  return (
    <node name="upgradePage" {...node}>
      <Widget {...FILL} />
      <UpgradeGuides ref={guides} />
      <UnderTopBar>
        <UpgradeRowPrefab name="foodRow" y={-164} stat="foodSpeedLv" guides={guides} />
        <UpgradeRowPrefab name="hpRow" y={-286} stat="roleHpLv" guides={guides} />
      </UnderTopBar>
      <node>
        <BetweenBars />
        <DoubleIncomeOfferPrefab x={161} y={123} />
        <ConvoyList y={-491} guides={guides} />
      </node>
    </node>
  );
}

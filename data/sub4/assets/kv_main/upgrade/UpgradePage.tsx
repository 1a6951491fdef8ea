import { call, FILL, type Label, type NodeProps, type Particles, ref, type RefTo, Widget } from '#engine';
import { Sparks } from '../../kv_res/kit/bursts';
import { FACE_LIFT, TextButton } from '../../kv_res/kit/buttons';
import { Panel, Sunk } from '../../kv_res/kit/panels';
import { Icon, type IconName } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { BetweenBars } from '../pageLayout/BetweenBars';
import { UnderTopBar } from '../pageLayout/UnderTopBar';
import { ConvoyList } from './convoy/ConvoyList';
import { DoubleIncomeOffer } from './DoubleIncomeOffer';
import { PriceButton } from './PriceButton';
import type { PriceTag } from './PriceTag';
import { UpgradeRow } from './stats/UpgradeRow';
import type { UpgradeStat } from './stats/upgradeStats';
import { UpgradeGuides } from './UpgradeGuides';

interface StatRowProps extends NodeProps {
  stat: UpgradeStat;
  icon: IconName;
  caption: string;
  guides: RefTo<UpgradeGuides>;
}

function StatRow({ stat, icon, caption, guides, ...node }: StatRowProps) {
  const [valueLabel, iconNode, sparks, priceTag] = [ref<Label>(), ref(), ref<Particles>(), ref<PriceTag>()];
  return (
    <Panel {...node} width={712} height={117}>
      <UpgradeRow icon={iconNode} {...{ stat, valueLabel, sparks, priceTag, guides }} />
      <Sunk x={-297} y={3} width={84} height={84} />
      <Icon ref={iconNode} icon={icon} x={-297} y={3} size={88} />
      <Text x={-239} y={21} text={caption} size={26} align="left" color={Colors.lilac} />
      <Text x={-239} y={-17} size={36} align="left" color={Colors.amount} label={valueLabel} />
      <PriceButton
        name="btnUpgrade"
        tag={priceTag}
        x={243}
        y={2}
        width={190}
        height={91}
        hue="green"
        size={32}
        sound={null}
      />
      <Sparks particles={sparks} x={-297} />
    </Panel>
  );
}

function IncomeOffer(node: NodeProps) {
  const [offer, row, doubleCoinLabel] = [ref<DoubleIncomeOffer>(), ref(), ref<Label>()];
  return (
    <node {...node}>
      <DoubleIncomeOffer ref={offer} row={row} doubleCoinLabel={doubleCoinLabel} />
      <Panel ref={row} name="doubleIncome" active={false} width={382} height={125}>
        <Icon icon="coin" x={-134} y={3} size={86} />
        <Text x={-94} y={3} width={134} size={38} align="left" color={Colors.amount} label={doubleCoinLabel} />
        <TextButton
          name="btnDoubleAd"
          x={109}
          y={3}
          width={132}
          height={91}
          hue="gold"
          onClick={call(offer, 'onBtnDoubleAd')}
        >
          <Icon icon="video" y={FACE_LIFT} size={86} />
        </TextButton>
      </Panel>
    </node>
  );
}

/** The two upgrades hang under the menu; a taller screen adds room above and below the convoy. */
export function UpgradePage(node: NodeProps) {
  const guides = ref<UpgradeGuides>();
  return (
    <node name="upgradePage" {...node}>
      <Widget {...FILL} />
      <UpgradeGuides ref={guides} />
      <UnderTopBar>
        <StatRow name="foodRow" y={-164} stat="foodSpeedLv" icon="bean" caption="能量增长速度" guides={guides} />
        <StatRow name="hpRow" y={-286} stat="roleHpLv" icon="heart" caption="英雄血量" guides={guides} />
      </UnderTopBar>
      <node>
        <BetweenBars />
        <IncomeOffer x={161} y={123} />
        <ConvoyList y={-491} guides={guides} />
      </node>
    </node>
  );
}

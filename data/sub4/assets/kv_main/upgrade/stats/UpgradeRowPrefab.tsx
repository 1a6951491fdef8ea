import { type Label, type NodeProps, type Particles, ref, type RefTo } from '#engine';
import { Sparks } from '../../../kv_res/kit/bursts';
import { Panel, Sunk } from '../../../kv_res/kit/panels';
import { Icon } from '../../../kv_res/kit/Picture';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { PriceButton } from '../PriceButton';
import type { PriceTag } from '../PriceTag';
import type { UpgradeGuides } from '../UpgradeGuides';
import { UpgradeRow } from './UpgradeRow';
import { UPGRADE_STATS, type UpgradeStat } from './upgradeStats';

interface UpgradeRowProps extends NodeProps {
  stat: UpgradeStat;
  guides: RefTo<UpgradeGuides>;
}

export function UpgradeRowPrefab({ stat, guides, ...node }: UpgradeRowProps) {
  const [valueLabel, iconNode, sparks, priceTag] = [ref<Label>(), ref(), ref<Particles>(), ref<PriceTag>()];
  const { icon, caption } = UPGRADE_STATS[stat];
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

import { call, type Label, type NodeProps, ref } from '#engine';
import { FACE_LIFT, TextButton } from '../../kv_res/kit/buttons';
import { Panel } from '../../kv_res/kit/panels';
import { Icon } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { DoubleIncomeOffer } from './DoubleIncomeOffer';

export function DoubleIncomeOfferPrefab(node: NodeProps) {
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

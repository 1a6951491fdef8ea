import { call, type Label, ref, refs, RichText } from '#engine';
import { Slate } from '../../kv_res/kit/panels';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import type { BattleSummary } from './BattleSummary';
import type { ResultBanner } from './ResultBanner';
import { DoubleButton, RESULT_WIDTH, ResultFrame, RewardRow, SummaryRows } from './resultPieces';
import { ResultPopup } from './ResultPopup';

const [popup, banner, summary] = [ref<ResultPopup>(), ref<ResultBanner>(), ref<BattleSummary>()];
const [coinLabel, doubleLabel] = refs<Label>(2);
const [failedTipNode, ruleTipNode, btnDouble] = refs(3);

const TIP_WIDTH = RESULT_WIDTH - 36;

const Advice = ({ name, text }: { name: string; text: string }) => (
  <node name={name} width={TIP_WIDTH} active={false}>
    <RichText text={text} overflow="wrap" fontSize={28} outline={3} outlineColor={Colors.ink} />
  </node>
);

export const ResultPopupPrefab = (
  <node name="ResultPopup">
    <ResultPopup
      ref={popup}
      bgColor={Colors.shade}
      {...{ banner, coinLabel, summary, failedTipNode, ruleTipNode, btnDouble, doubleLabel }}
    />
    <ResultFrame banner={banner} onBack={call(popup, 'onBtnBack')} onShare={call(popup, 'onBtnShare')}>
      <RewardRow icon="coin" amount={coinLabel} />
      <SummaryRows summary={summary} share="击杀率" />
      <Slate ref={ruleTipNode} name="ruleTipNode" width={RESULT_WIDTH - 2} height={76}>
        <node name="lbDesc" width={TIP_WIDTH}>
          <RichText fontSize={34} />
        </node>
      </Slate>
      <Slate ref={failedTipNode} name="failedTipNode" width={RESULT_WIDTH - 2} height={104}>
        <Text name="tips1" active={false} width={TIP_WIDTH} wrap size={28} text="敌人太猛打不过？试试调整武器顺序" />
        <Advice
          name="tips2"
          text="<color=#ffffff>天下武功，唯快不破！【</color><color=#24ff3e>升级能量等级</color>】 ，化身基建狂魔！"
        />
        <Advice
          name="tips3"
          text="<color=#ffffff>别灰心！你只需要一点好运气，或者…… 【</color><color=#24ff3e>额外能量</color>】？"
        />
      </Slate>
      <DoubleButton ref={btnDouble} name="btnDouble" label={doubleLabel} onClick={call(popup, 'onBtnDouble')} />
    </ResultFrame>
  </node>
);

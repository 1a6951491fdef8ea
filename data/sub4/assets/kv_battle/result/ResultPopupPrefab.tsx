import { call, type Label, Layout, ref, refs, RichText, type Sprite } from '#engine';
import { Slate } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { type Savings, SavingsBar } from '../../kv_res/kit/SavingsBar';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import type { BattleSummary } from './BattleSummary';
import type { ResultBanner } from './ResultBanner';
import { DoubleButton, RESULT_WIDTH, ResultFrame, RewardRow, SummaryRows } from './resultPieces';
import { ResultPopup } from './ResultPopup';

const [popup, banner, summary] = [ref<ResultPopup>(), ref<ResultBanner>(), ref<BattleSummary>()];
const [coinLabel, doubleLabel, orderLabel] = refs<Label>(3);
const savings = ref<Savings>();
const weapons = refs<Sprite>(3);
const [failedTipNode, ruleTipNode, btnDouble] = refs(3);

const TIP_WIDTH = RESULT_WIDTH - 36;
/** The distance between two floors in the picture of the best order. */
const FLOOR = 62;

const Advice = ({ name, text }: { name: string; text: string }) => (
  <node name={name} width={TIP_WIDTH} height={82} active={false}>
    <RichText text={text} overflow="wrap" fontSize={28} outline={3} outlineColor={Colors.ink} />
  </node>
);

export const ResultPopupPrefab = (
  <node name="ResultPopup">
    <ResultPopup
      ref={popup}
      bgColor={Colors.shade}
      {...{ banner, coinLabel, summary, failedTipNode, ruleTipNode, btnDouble, doubleLabel }}
      {...{ orderLabel, weapons, savings }}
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
        <Layout type="column" paddingY={11} />
        <node name="tips1" width={TIP_WIDTH} height={3 * FLOOR} active={false}>
          <Text
            x={-TIP_WIDTH / 2}
            width={310}
            wrap
            align="left"
            size={32}
            text="敌人太猛打不过？试试调整武器顺序"
            label={orderLabel}
          />
          {weapons.map((weapon, floor) => (
            <Picture frame="ui/inset" x={158} y={FLOOR * (floor - 1)} width={150} height={FLOOR - 4}>
              <Picture sprite={weapon} scale={0.62} />
            </Picture>
          ))}
        </node>
        <Advice
          name="tips2"
          text="<color=#ffffff>天下武功，唯快不破！【</color><color=#24ff3e>升级能量等级</color>】 ，化身基建狂魔！"
        />
        <Advice
          name="tips3"
          text="<color=#ffffff>别灰心！你只需要一点好运气，或者…… 【</color><color=#24ff3e>额外能量</color>】？"
        />
        <node name="evolve" width={TIP_WIDTH} height={96} active={false}>
          <Icon icon="up" x={-204} size={96} />
          <Text x={34} y={24} size={28} text="敌人太强？进化换上新武器！" />
          <SavingsBar savings={savings} x={34} y={-24} width={380} />
        </node>
      </Slate>
      <DoubleButton ref={btnDouble} name="btnDouble" label={doubleLabel} onClick={call(popup, 'onBtnDouble')} />
    </ResultFrame>
  </node>
);

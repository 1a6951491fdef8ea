import { call, FILL, type Label, ref, refs, RichText, Widget } from '#engine';
import type { BattleSummary } from '../../kv_battle_js/result/BattleSummary';
import type { ResultBanner } from '../../kv_battle_js/result/ResultBanner';
import { ResultPopup } from '../../kv_battle_js/result/ResultPopup';
import { TextButton } from '../../kv_res/kit/buttons';
import { Colors } from '../../kv_res/kit/theme';
import { RESULT_WIDTH, ResultFrame, RewardRow, SummaryRows } from './resultPieces';

const [popup, banner, summary] = [ref<ResultPopup>(), ref<ResultBanner>(), ref<BattleSummary>()];
const [coinLabel, doubleLabel] = refs<Label>(2);
const [tipLabel, btnDouble] = [ref<RichText>(), ref()];

export const ResultPopupPrefab = (
  <node name="ResultPopup">
    <Widget {...FILL} />
    <ResultPopup ref={popup} {...{ banner, coinLabel, summary, tipLabel, btnDouble, doubleLabel }} />
    <ResultFrame banner={banner} onBack={call(popup, 'onBtnBack')} onShare={call(popup, 'onBtnShare')}>
      <RewardRow icon="coin" amount={coinLabel} />
      <SummaryRows summary={summary} />
      <node name="tip" width={RESULT_WIDTH}>
        <RichText ref={tipLabel} overflow="wrap" fontSize={28} lineHeight={38} outline={3} outlineColor={Colors.ink} />
      </node>
      <TextButton
        ref={btnDouble}
        name="btnDouble"
        width={RESULT_WIDTH}
        height={117}
        hue="gold"
        text=""
        size={46}
        video
        label={doubleLabel}
        onClick={call(popup, 'onBtnDouble')}
      />
    </ResultFrame>
  </node>
);

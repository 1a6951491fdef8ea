// What both dungeons show: the scene and the result popup.
import { call, type Label, ref, refs } from '#engine';
import { battleScenePrefab } from '../../../kv_battle/layer/battleScenePrefab';
import type { BattleSummary } from '../../../kv_battle/result/BattleSummary';
import type { ResultBanner } from '../../../kv_battle/result/ResultBanner';
import {
  DoubleButton,
  RESULT_WIDTH,
  ResultFrame,
  RewardRow,
  SideButton,
  SummaryRows,
} from '../../../kv_battle/result/resultPieces';
import { Slate } from '../../../kv_res/kit/panels';
import { Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { BossResultPopup } from './BossResultPopup';
import { DungeonBattleScene } from './DungeonBattleScene';

function resultPopup() {
  const [popup, banner, summary] = [ref<BossResultPopup>(), ref<ResultBanner>(), ref<BattleSummary>()];
  const [diamonds, silver, timeLabel, doubleLabel] = refs<Label>(4);
  const [rewardDia, rewardKy, lossRoot, timeRow, btnDoubleReward, btnGetReward, btnClose] = refs(7);
  const leave = call(popup, 'onBtnBack');
  return (
    <node name="BossResultPopup">
      <BossResultPopup
        ref={popup}
        bgColor={Colors.shade}
        coinLabels={[diamonds, silver]}
        {...{ banner, summary, timeRow, timeLabel, rewardDia, rewardKy, lossRoot }}
        {...{ doubleLabel, btnDoubleReward, btnGetReward, btnClose }}
      />
      <ResultFrame
        banner={banner}
        backButton={btnClose}
        onBack={leave}
        onShare={call(popup, 'onBtnShare')}
        otherWayOut={
          <SideButton
            ref={btnGetReward}
            name="btnGetReward"
            x={-133}
            hue="green"
            icon="tick"
            text="领 取"
            onClick={leave}
          />
        }
      >
        <RewardRow ref={rewardDia} name="rewardDia" icon="gem" amount={diamonds} />
        <RewardRow ref={rewardKy} name="rewardKy" icon="silver" amount={silver} />
        <Slate ref={lossRoot} name="lossRoot" width={RESULT_WIDTH - 2} height={116}>
          <Text width={RESULT_WIDTH - 60} wrap size={28} text="不要灰心，你只是需要更强大的卡牌和技能来武装自己。" />
        </Slate>
        <SummaryRows summary={summary} />
        <node ref={timeRow} name="timeRow" height={56}>
          <Text x={-241} text="用时：" size={30} align="left" />
          <Text x={241} size={34} align="right" label={timeLabel} />
        </node>
        <DoubleButton
          ref={btnDoubleReward}
          name="btnDoubleReward"
          label={doubleLabel}
          onClick={call(popup, 'onBtnDouble')}
        />
      </ResultFrame>
    </node>
  );
}

export default {
  DungeonBattle: battleScenePrefab('DungeonBattle', DungeonBattleScene),
  'popup/BossResultPopup': resultPopup,
};

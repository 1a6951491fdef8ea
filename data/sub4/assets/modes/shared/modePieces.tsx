// The building blocks of all small modes' prefabs.
import { type Call, call, type Label, type NodeProps, type PrefabChildren, ref, refs, type RefTo } from '#engine';
import type { BattleSummary } from '../../kv_battle/result/BattleSummary';
import type { ResultBanner } from '../../kv_battle/result/ResultBanner';
import { RESULT_WIDTH, ResultFrame, RewardRow, SummaryRows } from '../../kv_battle/result/resultPieces';
import { FACE_LIFT, TextButton } from '../../kv_res/kit/buttons';
import { VideoMark } from '../../kv_res/kit/marks';
import { Icon, type IconName } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import type { MiniMode } from '../../QoC/MiniMode';
import type { CustomButton } from '../../QoLibs/widgets/CustomButton';
import type { KillsResultPopup } from './KillsResultPopup';
import type { ModeOutcome, ModeResultPopup } from './ModeResultPopup';
import type { ModeScene } from './ModeScene';

const CONTINUE_HEIGHT = 117;

/** A mode's scene is empty: the level is a layer above it. */
export const modeScene = ({ row }: MiniMode, Scene: new () => ModeScene) => (
  <node name={row.scene}>
    <Scene />
  </node>
);

/** Pass the layer's `onQuitGame` as `onClick`. */
export const QuitButton = (button: NodeProps & { onClick: Call }) => (
  <TextButton name="btnBack" {...button} width={196} height={78} hue="blue">
    <Icon icon="left" x={-62} y={FACE_LIFT - 2} size={56} />
    <Text x={23} y={FACE_LIFT - 1} text="退出游戏" size={28} />
  </TextButton>
);

/** The references that a `ModeResultPopup` needs: spread them into its element and hand them to `ModeResultFrame`. */
export function resultParts() {
  const [rewardNode, spVideo, btnClose] = refs(3);
  const [lbRewardNum, lbBtnTitle, lbDirectTips] = refs<Label>(3);
  const [banner, btnContinue] = [ref<ResultBanner>(), ref<CustomButton>()];
  return {
    bgColor: Colors.shade,
    banner,
    rewardNode,
    lbRewardNum,
    btnContinue,
    lbBtnTitle,
    spVideo,
    btnClose,
    lbDirectTips,
  };
}

interface ModeResultFrameProps {
  popup: RefTo<ModeResultPopup<ModeOutcome>>;
  parts: ReturnType<typeof resultParts>;
  rewardIcon?: IconName;
  /** A line above the reward. */
  heading?: string;
  /** The mode's own rows, between the reward and the main button. */
  children: PrefabChildren;
}

export const ModeResultFrame = ({ popup, parts, rewardIcon = 'gem', heading, children }: ModeResultFrameProps) => (
  <ResultFrame banner={parts.banner} backButton={parts.btnClose} onBack={call(popup, 'onClose')}>
    {heading !== undefined && <Text text={heading} size={28} color={Colors.lilac} />}
    <RewardRow ref={parts.rewardNode} name="rewardNode" icon={rewardIcon} size={52} amount={parts.lbRewardNum} />
    {children}
    <TextButton
      name="btnContinue"
      width={RESULT_WIDTH}
      height={CONTINUE_HEIGHT}
      hue="gold"
      text=""
      size={46}
      label={parts.lbBtnTitle}
      button={parts.btnContinue}
      onClick={call(popup, 'onBtnContinue')}
    >
      <VideoMark ref={parts.spVideo} x={RESULT_WIDTH / 2 - 20} y={CONTINUE_HEIGHT / 2 - 8} />
    </TextButton>
    <Text name="lbDirectTips" size={28} color={Colors.amount} label={parts.lbDirectTips} />
  </ResultFrame>
);

/**
 * The whole result popup of a mode that counts kills. `moreRows` go under the kills and must fill in their own values.
 */
export function killsResultPopup({ row }: MiniMode, Popup: new () => KillsResultPopup, moreRows?: PrefabChildren) {
  const [popup, summary, parts] = [ref<KillsResultPopup>(), ref<BattleSummary>(), resultParts()];
  return (
    <node name={row.popup.split('/').at(-1)}>
      <Popup ref={popup} summary={summary} {...parts} />
      <ModeResultFrame popup={popup} parts={parts}>
        <SummaryRows summary={summary} />
        {moreRows}
      </ModeResultFrame>
    </node>
  );
}

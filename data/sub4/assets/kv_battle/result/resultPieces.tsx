// The building blocks of the result popups of all kinds of battle.
import {
  type Call,
  type Label,
  Layout,
  type Node,
  type NodeProps,
  type Particles,
  type PrefabChildren,
  type ProgressBar,
  ref,
  type RefFor,
  refs,
  Skeleton,
  type Sprite,
} from '#engine';
import { Bar } from '../../kv_res/kit/Bar';
import { Beams } from '../../kv_res/kit/Beams';
import { Confetti } from '../../kv_res/kit/bursts';
import { FACE_LIFT, TextButton, type TextButtonProps } from '../../kv_res/kit/buttons';
import { Ribbon, Sunk } from '../../kv_res/kit/panels';
import { Icon, type IconName, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { BattleSummary } from './BattleSummary';
import { ResultBanner } from './ResultBanner';

/** The width of a row on the panel. */
export const RESULT_WIDTH = 516;
const PANEL_TOP = 232;

export const SideButton = ({
  icon,
  text,
  ...button
}: Omit<TextButtonProps, 'width' | 'height'> & { icon: IconName }) => (
  <TextButton {...button} width={250} height={101}>
    <Icon icon={icon} x={-63} y={FACE_LIFT} size={70} />
    <Text x={26} y={FACE_LIFT} text={text} size={34} />
  </TextButton>
);

/**
 * The panel's main button, which multiplies the reward in return for a video. The popup sets the text of its `label`.
 */
export const DoubleButton = (button: Omit<TextButtonProps, 'width' | 'height' | 'hue'>) => (
  <TextButton {...button} width={RESULT_WIDTH} height={117} hue="gold" text="" size={46} video />
);

interface ResultFrameProps {
  banner: RefFor<ResultBanner>;
  onBack: Call;
  backButton?: RefFor<Node>;
  onShare?: Call;
  /** A `SideButton` that is shown instead of the back button while the back button is hidden. */
  otherWayOut?: PrefabChildren;
  /** The panel's rows. The panel grows downwards to fit the active ones. */
  children: PrefabChildren;
}

export function ResultFrame({ banner, onBack, backButton, onShare, otherWayOut, children }: ResultFrameProps) {
  const [ribbon, title, hero, beams, confetti] = [
    ref<Sprite>(),
    ref<Label>(),
    ref<Skeleton>(),
    ref(),
    ref<Particles>(),
  ];
  return (
    <node name="frame" y={PANEL_TOP}>
      <ResultBanner ref={banner} {...{ ribbon, title, hero, beams, confetti }} />
      <Beams ref={beams} y={105} radius={460} color="#ffd86a99" />
      <Confetti particles={confetti} y={40} />
      <node y={-17} scale={1.9}>
        <Skeleton ref={hero} />
      </node>
      <node anchorY={1}>
        <Layout type="column" spacingY={14} />
        <Picture name="panel" frame="ui/panel_popup" anchorY={1} width={608} height={500}>
          <Layout type="column" paddingY={40} spacingY={12} />
          <node height={14} />
          {children}
        </Picture>
        <node height={101}>
          <SideButton
            ref={backButton}
            name="btnBack"
            x={onShare ? -133 : 0}
            hue="blue"
            icon="left"
            text="返回"
            onClick={onBack}
          />
          {otherWayOut}
          {onShare && <SideButton name="btnShare" x={133} hue="violet" icon="share" text="分享" onClick={onShare} />}
        </node>
      </node>
      <Ribbon y={-6} width={544} title="" size={46} hue="red" label={title} sprite={ribbon} />
    </node>
  );
}

export const RewardRow = ({
  icon,
  amount,
  size = 64,
  ...node
}: NodeProps & { icon: IconName; amount: RefFor<Label>; size?: number }) => (
  <Sunk {...node} width={RESULT_WIDTH - 2} height={116}>
    <node>
      <Layout spacingX={12} />
      <Icon icon={icon} size={112} />
      <Text size={size} color={Colors.amount} label={amount} />
    </node>
  </Sunk>
);

/** `share` names the percentage in the bar. */
export function SummaryRows({ summary, share }: { summary: RefFor<BattleSummary>; share?: string }) {
  const [timeLabel, killTitleLabel, killLabel, killProgressLabel] = refs<Label>(4);
  const killProgressBar = ref<ProgressBar>();
  const figure = (y: number, caption: string, value: RefFor<Label>, title?: RefFor<Label>) => (
    <>
      <Text x={-241} y={y} text={caption} size={30} align="left" label={title} />
      <Text x={241} y={y} size={34} align="right" label={value} />
    </>
  );
  return (
    <node name="summary" height={156}>
      <BattleSummary ref={summary} {...{ timeLabel, killTitleLabel, killLabel, killProgressBar, killProgressLabel }} />
      {figure(52, '用时：', timeLabel)}
      {figure(-2, '击杀：', killLabel, killTitleLabel)}
      <Bar y={-50} width={490} height={36} hue="green" bar={killProgressBar}>
        {share !== undefined && <Text x={-226} text={share} size={22} align="left" />}
        <Text text="0%" size={24} label={killProgressLabel} />
      </Bar>
    </node>
  );
}

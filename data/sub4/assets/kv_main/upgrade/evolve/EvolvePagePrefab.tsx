import {
  call,
  DESIGN_WIDTH,
  type Label,
  type NodeProps,
  type Particles,
  ref,
  type RefFor,
  refs,
  ScrollView,
  type Sprite,
} from '#engine';
import { Beams } from '../../../kv_res/kit/Beams';
import { Confetti } from '../../../kv_res/kit/bursts';
import { CreamPlate, Panel } from '../../../kv_res/kit/panels';
import { Picture } from '../../../kv_res/kit/Picture';
import { type Savings, SavingsBar } from '../../../kv_res/kit/SavingsBar';
import { DarkText, Text } from '../../../kv_res/kit/Text';
import { Colors } from '../../../kv_res/kit/theme';
import { ERAS } from '../../../QoC/rows/ids';
import { BetweenBars } from '../../pageLayout/BetweenBars';
import { PriceButton } from '../PriceButton';
import type { PriceTag } from '../PriceTag';
import { EraCircle } from './EraCircle';
import { EraTrack } from './EraTrack';
import { EvolvePage } from './EvolvePage';
import type { SilverBadge } from './SilverBadge';
import { SilverTag } from './SilverTag';

/** The y of the portholes' middle and of the bar that joins them. */
const TRACK_Y = 145;

function Circle({ circle }: { circle: RefFor<EraCircle> }) {
  const [lblEraName, lblEraDes] = refs<Label>(2);
  const curNode = ref();
  const spEraIcon = ref<Sprite>();
  return (
    <node name="era" active={false}>
      <EraCircle ref={circle} {...{ spEraIcon, curNode, lblEraName, lblEraDes }} />
      <Picture frame="ui/porthole_unknown" y={TRACK_Y} scale={2} />
      <Picture sprite={spEraIcon} y={TRACK_Y} />
      <Picture ref={curNode} frame="ui/done" x={173} y={-29} />
      <Picture frame="ui/ribbon_red" y={-150} width={444} height={92}>
        <Text y={8} width={310} size={44} label={lblEraName} />
      </Picture>
      <Text y={-223} width={690} size={30} color="#ffe9b8" label={lblEraDes} />
    </node>
  );
}

function Track({ track }: { track: RefFor<EraTrack> }) {
  const [content, lockBar, unlockBar] = refs(3);
  const evolveScroll = ref<ScrollView>();
  const circles = refs<EraCircle>(ERAS);
  return (
    <node name="track" y={70} width={DESIGN_WIDTH} height={680}>
      <EraTrack ref={track} {...{ evolveScroll, circles, lockBar, unlockBar }} />
      <ScrollView ref={evolveScroll} content={content} horizontal vertical={false} inertia={false} />
      <node ref={content} y={-70} anchorX={0}>
        <Picture ref={lockBar} frame="ui/bar" y={TRACK_Y} anchorX={0} width={DESIGN_WIDTH} height={38} />
        <Picture ref={unlockBar} frame="ui/fill_gold" y={TRACK_Y} anchorX={0} width={DESIGN_WIDTH} height={30} />
        {circles.map((circle) => (
          <Circle circle={circle} />
        ))}
      </node>
    </node>
  );
}

export function EvolvePagePrefab(node: NodeProps) {
  const [page, track, timelineLabel, priceTag] = [ref<EvolvePage>(), ref<EraTrack>(), ref<Label>(), ref<PriceTag>()];
  const [savings, silverBadge, confetti] = [ref<Savings>(), ref<SilverBadge>(), ref<Particles>()];
  const [glow, nodeAwait, universeDone] = refs(3);
  return (
    <node name="evolvePage" {...node}>
      <BetweenBars />
      <EvolvePage
        ref={page}
        {...{ track, timelineLabel, priceTag, savings, glow, nodeAwait, universeDone, silverBadge, confetti }}
      />
      <Beams y={TRACK_Y} radius={440} color="#c9a0ff66" />
      <Track track={track} />
      <CreamPlate y={440} width={340} height={71}>
        <DarkText y={3} width={300} size={32} label={timelineLabel} />
      </CreamPlate>
      <Panel y={-318} width={640} height={138}>
        <Text y={43} text="进化可以让你解锁更厉害的全新武器" size={24} />
        <Text y={11} text="进化会重置当前进度，别担心，你正在逐步变强" size={22} color={Colors.lilac} />
        <SavingsBar savings={savings} y={-31} width={440} />
      </Panel>
      <Picture ref={glow} frame="ui/glow" y={-457} width={462} height={143} />
      <PriceButton
        name="btnEvolve"
        tag={priceTag}
        y={-457}
        width={438}
        height={119}
        hue="gold"
        text="进化"
        size={42}
        onClick={call(page, 'onBtnAddEvolve')}
      />
      <Text ref={universeDone} y={-349} text="已是本宇宙最后的时代，跃迁再出发" size={32} color={Colors.amount} />
      <Text ref={nodeAwait} y={-349} text="已是最终时代，跃迁继续征程" size={34} color={Colors.amount} />
      <SilverTag badge={silverBadge} x={254} y={-400} />
      <Confetti particles={confetti} y={TRACK_Y} />
    </node>
  );
}

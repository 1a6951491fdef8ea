import {
  type Call,
  call,
  FILL,
  type Label,
  Layout,
  type Node,
  ref,
  type RefFor,
  refs,
  Skeleton,
  type Sprite,
  Widget,
} from '#engine';
import { DailyTaskPlace } from '../../kv_res/dailyTask/DailyTaskPlace';
import { AboveHomeBar } from '../../kv_res/kit/AboveHomeBar';
import { IconButton, TextButton, TouchArea } from '../../kv_res/kit/buttons';
import { RedDot } from '../../kv_res/kit/marks';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import type { Chariot } from '../../kv_res/theme/Chariot';
import { Chassis } from '../../kv_res/theme/Chassis';
import { ShortcutButton } from '../../QoLibs/platform/ShortcutButton';
import { SliderButton } from '../../QoLibs/platform/SliderButton';
import { CustomWidget } from '../../QoLibs/widgets/CustomWidget';
import { FloatAnim } from '../../QoLibs/widgets/FloatAnim';
import { BreathAnim } from '../BreathAnim';
import { Scenery } from '../home/Scenery';
import type { MiniGameButtons } from '../miniGames/MiniGameButtons';
import { MiniGameButtonsPrefab } from '../miniGames/MiniGameButtonsPrefab';
import { BattleFragment } from './BattleFragment';
import { HomeConvoy } from './HomeConvoy';
import type { Landscape } from './Landscape';
import { LevelBoxUIPrefab } from './LevelBoxUIPrefab';
import { ShortcutReward } from './ShortcutReward';
import { SignInButton } from './SignInButton';

const page = ref<BattleFragment>();
const landscape = ref<Landscape>();
const convoy = ref<HomeConvoy>();
const miniGames = ref<MiniGameButtons>();
const storm = ref<Skeleton>();
const [left, right, leftRed, rightRed, startHint] = refs(5);

function Convoy() {
  const [cars, batteries] = [refs<Sprite>(3), refs<Sprite>(3)];
  const [chariot, heroGroup, hero, deck] = [ref<Chariot>(), ref(), ref<Skeleton>(), ref<Sprite>()];
  return (
    <node name="convoy" x={-125}>
      <HomeConvoy ref={convoy} chariot={chariot} cars={cars} batteries={batteries} heroGroup={heroGroup} role={hero} />
      <Chassis ref={chariot} che04={deck} />
      {cars.map((car, slot) => (
        <Picture name={`car${slot + 1}`} sprite={car}>
          <Picture name="battery" sprite={batteries[slot]} />
        </Picture>
      ))}
      <node ref={heroGroup} name="hero">
        <node x={-8} y={-50} scale={1.1}>
          <Skeleton ref={hero} />
        </node>
        <Picture name="che04" sprite={deck} />
      </node>
    </node>
  );
}

interface ArrowProps {
  side: 'left' | 'right';
  ref: RefFor<Node>;
  redDot: RefFor<Node>;
  onClick: Call;
}

const Arrow = ({ side, redDot, ...area }: ArrowProps) => (
  <TouchArea name={`${side}Btn`} y={76} width={104} height={120} {...area}>
    <Picture frame={`ui/arrow_${side}`} />
    <RedDot ref={redDot} x={side === 'left' ? 26 : -26} y={32} />
  </TouchArea>
);

/** Each side button shows only when it has something to offer; the layout closes the gaps. */
function SideButtons() {
  const signIn = ref<SignInButton>();
  const [signButton, signRed] = refs(2);
  const reward = ref<Label>();
  return (
    <node name="sideButtons" x={-319} width={94} height={330}>
      <Widget top={229} />
      <CustomWidget bar />
      <Layout type="column" spacingY={14} grow={false} />
      <SignInButton ref={signIn} btnSign={signButton} redDot={signRed} />
      <ShortcutReward lbReward={reward} />
      <IconButton
        ref={signButton}
        name="btnSign"
        hue="orange"
        icon="cal"
        size={94}
        caption="签到"
        onClick={call(signIn, 'onBtnSevenSign')}
      >
        <RedDot ref={signRed} name="hond" x={38} y={36} />
      </IconButton>
      <IconButton name="btnAddShortup" hue="green" icon="phone" size={94} behaviour={<ShortcutButton />}>
        <Text y={-40} width={100} text="添加到桌面" size={22} outline={3} />
        <Text name="lbReward" x={88} size={26} align="left" label={reward}>
          <Icon icon="gem" x={-18} size={40} />
        </Text>
      </IconButton>
      <IconButton
        name="btnSlider"
        hue="pink"
        icon="gift"
        size={94}
        caption="侧边栏"
        behaviour={<SliderButton popupPath="popup/CustomSliderPopup" popupBundle="kv_main" />}
      />
    </node>
  );
}

export const BattleFragmentPrefab = (
  <node name="BattleFragment">
    <Widget {...FILL} />
    <BattleFragment
      ref={page}
      landscape={landscape}
      convoy={convoy}
      miniGames={miniGames}
      exBossEffect={storm}
      leftBtn={left}
      rightBtn={right}
      leftRed={leftRed}
      rightRed={rightRed}
      startHint={startHint}
    />
    <Scenery ref={landscape} towers>
      <node name="exBossEffect" x={181} y={20} active={false}>
        <Skeleton ref={storm} />
      </node>
    </Scenery>
    <Convoy />
    <node x={-323}>
      <Arrow side="left" ref={left} redDot={leftRed} onClick={call(page, 'onBtnLeft')} />
    </node>
    <node x={323}>
      <Arrow side="right" ref={right} redDot={rightRed} onClick={call(page, 'onBtnRight')} />
    </node>
    <SideButtons />
    {/* Between the reward boxes and the hero on a full convoy: unfolded it reaches over him. */}
    <node name="dailyTask" y={400}>
      <Widget right={246} />
      <DailyTaskPlace />
    </node>
    {LevelBoxUIPrefab}
    <node name="start" width={374} height={150}>
      <Widget bottom={146} />
      <AboveHomeBar />
      <Picture frame="ui/glow" width={374} height={150}>
        <BreathAnim scale={1.07} time={0.7} />
      </Picture>
      <TextButton
        name="btnGame"
        width={350}
        height={127}
        hue="gold"
        text="开始游戏"
        size={50}
        onClick={call(page, 'onBtnGame')}
      />
      <Icon ref={startHint} name="startHint" icon="hand" x={160} y={-62} size={140} angle={30}>
        <FloatAnim timer={0.7} distance={22} />
      </Icon>
    </node>
    <MiniGameButtonsPrefab ref={miniGames} />
  </node>
);

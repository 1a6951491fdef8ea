import {
  BlockInput,
  call,
  DESIGN_WIDTH,
  type Label,
  type Node,
  type PrefabChildren,
  ProgressBar,
  ref,
  type Ref,
  type RefFor,
  refs,
  Skeleton,
  type Sprite,
  Widget,
} from '#engine';
import { DailyTaskPlace } from '../../kv_res/dailyTask/DailyTaskPlace';
import { Bar } from '../../kv_res/kit/Bar';
import { FACE_LIFT, TextButton, TouchArea } from '../../kv_res/kit/buttons';
import { Sunk } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { Text } from '../../kv_res/kit/Text';
import { SLOT_PLATES } from '../../kv_res/theme/themeNames';
import { CustomButton } from '../../QoLibs/widgets/CustomButton';
import type { BattleParts } from '../convoy/battleParts';
import { BattleSkillItem } from '../skills/BattleSkillItem';
import { FireButton } from './FireButton';
import { FireButtons } from './FireButtons';
import { FoodMeter } from './FoodMeter';
import { Tray, UPPER_ROW } from './Tray';
import { VideoButtons } from './VideoButtons';

// The y values below are measured from the bottom of the screen.
const TRAY_HEIGHT = 350;
export const UPPER_ROW_Y = 284;
const FOOD_Y = 203;
const FIRE_Y = 93;
const FIRE_SIZE = { width: 242, height: 165 };
const SLOTS_X = [-245, 0, 245];

/**
 * The controls at the bottom: skill and video buttons, the food meter, and the three buttons that buy weapon pieces.
 */
export function FoodTray({ parts }: { parts: BattleParts }) {
  const skills = refs(3);
  const videos = refs(3);
  const buttons = refs<FireButton>(SLOTS_X.length);
  return (
    <TrayFrame upperRow={[...skills, ...videos]}>
      <FireButtons ref={parts.fireButtons} fireBtnArr={buttons} />
      <node name="技能根节点" y={UPPER_ROW_Y}>
        {skills.map((skill, slot) => (
          <SkillButton ref={skill} slot={slot} />
        ))}
      </node>
      <node name="dailyTask" x={-126} y={UPPER_ROW_Y + 104}>
        <DailyTaskPlace />
      </node>
      <Videos nodes={videos} />
      <Food parts={parts} />
      {SLOTS_X.map((x) => (
        <Sunk x={x} y={FIRE_Y} width={FIRE_SIZE.width - 10} height={FIRE_SIZE.height - 10}>
          <Icon icon="lock" size={76} opacity={90} />
        </Sunk>
      ))}
      {buttons.map((button, slot) => (
        <BuyButton ref={button} parts={parts} slot={slot} />
      ))}
    </TrayFrame>
  );
}

/**
 * The tray's background, which rises when a node of `upperRow` is shown. The children's y is measured from the bottom
 * of the screen.
 */
export function TrayFrame({ upperRow, children }: { upperRow: Ref<Node>[]; children: PrefabChildren }) {
  const ground = ref();
  return (
    <node name="Tray" anchorY={0} height={TRAY_HEIGHT}>
      <Widget left={0} right={0} bottom={0} />
      <Tray ground={ground} upperRow={upperRow} />
      <Picture
        ref={ground}
        name="ground"
        frame="ui/tray"
        anchorY={1}
        y={TRAY_HEIGHT - UPPER_ROW}
        height={TRAY_HEIGHT + 120}
      >
        <Widget left={-6} right={-6} />
        <BlockInput />
        <Picture frame="ui/stripes" fit="tile">
          <Widget left={0} right={0} top={22} bottom={0} />
        </Picture>
      </Picture>
      <node name="layout" width={DESIGN_WIDTH}>
        {children}
      </node>
    </node>
  );
}

function SkillButton({ ref: node, slot }: { ref: RefFor<Node>; slot: number }) {
  const item = ref<BattleSkillItem>();
  const icon = ref<Sprite>();
  const [cooling, shade] = [ref<ProgressBar>(), ref<Sprite>()];
  const behaviour = [
    <CustomButton />,
    <BattleSkillItem ref={item} editSkillId={slot} skillIcon={icon} coolingBar={cooling} />,
  ];
  return (
    <TouchArea
      ref={node}
      name={`技能${slot + 1}`}
      x={-311 + 108 * slot}
      width={104}
      height={104}
      behaviour={behaviour}
      onClick={call(item, 'clickSkill')}
    >
      <Picture width={106} height={106} sprite={icon} />
      <Picture name="cooling" frame="disc" color="#2b183850" y={3} width={90} height={90} sprite={shade} active={false}>
        <ProgressBar ref={cooling} barSprite={shade} progress={1} />
      </Picture>
    </TouchArea>
  );
}

function Videos({ nodes: [food, speed, badge] }: { nodes: Ref<Node>[] }) {
  const videos = ref<VideoButtons>();
  const today = ref();
  const [amount, left, time] = refs<Label>(3);
  const button = { width: 190, height: 81, video: true, active: false };
  return (
    <node name="videos" y={UPPER_ROW_Y}>
      <VideoButtons
        ref={videos}
        foodAdNode={food}
        foodAdLabel={amount}
        foodTodayNode={today}
        foodTodayLabel={left}
        speedAdNode={speed}
        speedShowNode={badge}
        speedTimeLabel={time}
      />
      <TextButton ref={food} name="btnFoodAd" x={66} hue="green" {...button} onClick={call(videos, 'onBtnFoodAd')}>
        <Icon icon="bean" x={-55} y={FACE_LIFT} size={66} />
        <Text x={14} y={FACE_LIFT} width={96} size={32} label={amount} />
        <Picture ref={today} frame="ui/tag_red" x={-72} y={38} width={46} height={38}>
          <Text y={3} size={20} label={left} />
        </Picture>
      </TextButton>
      <TextButton ref={speed} name="btnSpeedAd" x={265} hue="violet" {...button} onClick={call(videos, 'onBtnSpeedAd')}>
        <Icon icon="speed" x={-48} y={FACE_LIFT} size={66} />
        <Text x={22} y={FACE_LIFT} size={32} text="X2" />
      </TextButton>
      <Sunk ref={badge} name="speedShow" x={265} width={190} height={72} active={false}>
        <node name="sp" x={-48}>
          <Skeleton figure="battle/speed" animation="animation" />
        </node>
        <Text name="倍率时间" x={36} width={92} size={32} color="#ffe27a" label={time} />
      </Sunk>
    </node>
  );
}

export function Food({ parts }: { parts: BattleParts }) {
  const bar = ref<ProgressBar>();
  const amount = ref<Label>();
  return (
    <node name="food" y={FOOD_Y}>
      <FoodMeter foodBar={bar} foodNumLabel={amount} icon={parts.foodIcon} />
      <Bar x={66} width={594} hue="mint" bar={bar} />
      <Icon ref={parts.foodIcon} icon="bean" x={-338} y={2} size={84} />
      <Text x={-270} width={68} size={38} label={amount} />
    </node>
  );
}

interface BuyButtonProps {
  ref: RefFor<FireButton>;
  parts: BattleParts;
  slot: number;
  /** Shown in the button's window besides the icon. */
  children?: PrefabChildren;
}

export function BuyButton({ ref: button, parts, slot, children }: BuyButtonProps) {
  const [plate, inset, icon] = refs<Sprite>(3);
  const price = ref<Label>();
  const glow = ref();
  const behaviour = [
    <CustomButton />,
    <FireButton
      ref={button}
      plate={plate}
      readyPlate={SLOT_PLATES[slot]}
      inset={inset}
      icon={icon}
      food={price}
      glow={glow}
    />,
  ];
  return (
    <TouchArea
      name={`Fire${slot}`}
      x={SLOTS_X[slot]}
      y={FIRE_Y}
      {...FIRE_SIZE}
      active={false}
      behaviour={behaviour}
      onClick={call(parts.fireButtons, 'onBtnAdd', String(slot))}
    >
      <Picture ref={glow} frame="ui/glow" width={FIRE_SIZE.width + 14} height={FIRE_SIZE.height + 14} />
      <Picture frame="ui/plate_off" {...FIRE_SIZE} sprite={plate} />
      <Picture frame="ui/inset_off" y={22} width={212} height={90} sprite={inset} />
      <Picture name="Icon" y={22} fit="picture" sprite={icon} />
      {children}
      <Icon icon="bean" x={-26} y={-43} size={50} />
      <Text name="Food" x={0} y={-44} size={34} align="left" label={price} />
    </TouchArea>
  );
}

import { call, type EditBox, type Label, ref, refs, type Sprite } from '#engine';
import { buttonPicture, FACE_LIFT, TextButton, TouchArea } from '../../kv_res/kit/buttons';
import { RedDot, VideoMark } from '../../kv_res/kit/marks';
import { NumberField } from '../../kv_res/kit/NumberField';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { SIGN_DAYS } from '../../QoC/gifts/signIn';
import { BreathAnim } from '../BreathAnim';
import { SevenSignPopup } from './SevenSignPopup';
import { SignDayCard } from './SignDayCard';
import { SignTestPanel } from './SignTestPanel';

const DAY_NAMES = ['第一天', '第二天', '第三天', '第四天', '第五天', '第六天', '第七天'];
const CARD = { width: 186, height: 204 };
const PITCH = { x: 198, y: 232 };
const FULL_WIDTH = 2 * PITCH.x + CARD.width;
const BUTTON = { width: FULL_WIDTH, height: 116 };
/** One from each folder that rewards are taken from, so that these load along with the popup. */
const REWARDS = ['store/1', 'icon/1', 'currency/1'] as const;

const popup = ref<SevenSignPopup>();
const cards = refs<SignDayCard>(SIGN_DAYS);
const [btnSign, stateNode1, stateNode2] = refs(3);
const lbState = ref<Label>();

/** One day's card. The days stand three to a row; the seventh has a row to itself. */
function Day({ index }: { index: number }) {
  const isLast = index === SIGN_DAYS - 1;
  const { height } = CARD;
  const width = isLast ? FULL_WIDTH : CARD.width;
  const corner = { x: width / 2 - 14, y: height / 2 - 14 };
  const [title, lbNum, itemName] = refs<Label>(3);
  const [spItem, kuan] = refs<Sprite>(2);
  const [spChoice, spFinish, redDot, spVideo, flag] = refs(5);
  return (
    <TouchArea
      name={`Day${index + 1}`}
      x={isLast ? 0 : PITCH.x * ((index % 3) - 1)}
      y={-PITCH.y * Math.floor(index / 3)}
      {...{ width, height }}
      onClick={call(popup, 'onTouchDay', String(index + 1))}
    >
      <SignDayCard
        ref={cards[index]}
        lbName={isLast ? itemName : null}
        spWaitFlag={isLast ? flag : null}
        {...{ title, lbNum, spItem, kuan, spChoice, spFinish, redDot, spVideo }}
      />

      <Picture ref={spChoice} name="spChoice" frame="ui/glow" width={width + 26} height={height + 26} />
      <Picture name="kuan" frame="sign/plain" {...{ width, height }} sprite={kuan} />
      <Picture
        name="spItem"
        frame={REWARDS[index % REWARDS.length]}
        y={10}
        width={136}
        height={112}
        fit="contain"
        sprite={spItem}
      />
      <Text name="lbNum" y={-68} size={30} label={lbNum} />
      {isLast && <Text x={-170} y={14} width={190} size={40} color={Colors.brown} outline={0} label={itemName} />}
      {isLast && (
        <Picture ref={flag} name="spWaitFlag" frame="ui/stamp" x={176} y={14} width={180} height={66} angle={8}>
          <BreathAnim scale={1.08} time={0.7} />
          <Text y={4} size={32} text="七日大奖" />
        </Picture>
      )}
      <Picture ref={spFinish} name="spFinish" frame="sign/plain" {...{ width, height }} color={`${Colors.ink}99`}>
        <Picture frame="ui/done" y={10} />
      </Picture>
      <Picture frame="ui/cream" y={height / 2 - 4} width={112} height={46}>
        <Text name="title" y={4} size={23} color={Colors.brown} outline={0} text={DAY_NAMES[index]} label={title} />
      </Picture>
      <RedDot ref={redDot} {...corner} />
      <VideoMark ref={spVideo} {...corner} size={58} />
    </TouchArea>
  );
}

const SignButton = () => (
  <TouchArea ref={btnSign} name="btnSign" y={-364} {...BUTTON} onClick={call(popup, 'onBtnSign')}>
    <Picture ref={stateNode1} name="stateNode1" frame={buttonPicture('green', BUTTON.height)} {...BUTTON}>
      <Icon icon="video" x={-100} y={FACE_LIFT + 2} size={88} />
      <Text x={40} y={FACE_LIFT + 2} size={44} text="再领一次" />
      <Picture frame="ui/tag_red" x={212} y={48} width={132} height={46}>
        <Text y={3} size={24} text="翻倍数量" />
      </Picture>
    </Picture>
    <Picture ref={stateNode2} name="stateNode2" frame={buttonPicture('gold', BUTTON.height)} {...BUTTON}>
      <Text name="lbState" y={FACE_LIFT + 2} size={46} label={lbState} />
    </Picture>
  </TouchArea>
);

function TestPanel() {
  const panel = ref<SignTestPanel>();
  const box = ref<EditBox>();
  const button = { y: -80, width: 284, height: 76, hue: 'violet' } as const;
  return (
    <node name="gmNode" y={-506}>
      <SignTestPanel ref={panel} eTimeBox={box} />
      <NumberField name="eTimeBox" width={FULL_WIDTH} box={box} hint="输入第一天签到时间戳（毫秒）" />
      <TextButton name="btnEditTime" x={-148} {...button} text="确定修改" onClick={call(panel, 'onGMEditTime')} />
      <TextButton name="btnResetSign" x={148} {...button} text="重置所有签到" onClick={call(panel, 'onGMResetSgin')} />
    </node>
  );
}

export const SevenSignPopupPrefab = (
  <node name="SevenSignPopup">
    <SevenSignPopup
      ref={popup}
      bgColor={Colors.shade}
      dayItems={cards}
      {...{ btnSign, stateNode1, stateNode2, lbState }}
    />
    <PopupFrame y={-10} width={654} height={920} title="七日签到" hue="orange" onClose={call(popup, 'onBtnClose')}>
      <node name="layout" y={280}>
        {cards.map((_, index) => (
          <Day index={index} />
        ))}
      </node>
      <SignButton />
      <TestPanel />
    </PopupFrame>
  </node>
);

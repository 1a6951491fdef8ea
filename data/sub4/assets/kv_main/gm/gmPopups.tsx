// The testers' panel, and the number pad that asks for its access code.
import { type Call, call, type EditBox, type Label, type NodeProps, ref, refs, Slider } from '#engine';
import { TextButton } from '../../kv_res/kit/buttons';
import { NumberField } from '../../kv_res/kit/NumberField';
import { Sunk } from '../../kv_res/kit/panels';
import { Icon, Picture } from '../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { GMCaptchaPopup } from './GMCaptchaPopup';
import { GM_FIELDS } from './gmFields';
import { GMPopup } from './GMPopup';
import { CLEAR_KEY } from './numberPad';

const KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '0', CLEAR_KEY];
const ROW = 82;

interface NumberPadProps extends NodeProps {
  width: number;
  columns: number;
  onKey: (key: string) => Call;
}

/** `y` is the middle of the pad's first row. The clear key is two keys wide. */
function NumberPad({ width, columns, onKey, y }: NumberPadProps) {
  const pitch = width / columns;
  return (
    <node name="keyBoard" y={y}>
      {KEYS.map((key, index) => {
        const clears = key === CLEAR_KEY;
        const keyWidth = clears ? 2 * pitch : pitch;
        return (
          <TextButton
            name={clears ? 'btnClear' : `btn${key}`}
            x={pitch * (index % columns) + (keyWidth - width) / 2}
            y={-ROW * Math.floor(index / columns)}
            width={keyWidth - 6}
            height={ROW - 4}
            hue={clears ? 'orange' : 'blue'}
            text={clears ? '清除' : key}
            onClick={onKey(key)}
          />
        );
      })}
    </node>
  );
}

const gm = ref<GMPopup>();
const fields = refs<EditBox>(GM_FIELDS.length);
const padNumber = ref<Label>();
const volume = ref<Slider>();
const handle = ref();

const ACTIONS = [
  ['onBtnAddCoin', 'green', '金币+100万'],
  ['onBtnAddDiamond', 'green', '钻石+100万'],
  ['onBtnResetDailyData', 'violet', '重置今日'],
] as const;

export const GMPopupPrefab = (
  <node name="GMPopup">
    <GMPopup ref={gm} bgColor={Colors.shade} fields={fields} curKeyStr={padNumber} volume={volume} />
    <PopupFrame y={-30} width={700} height={1130} title="GM" hue="violet" onClose={call(gm, 'removeUI')}>
      {GM_FIELDS.map(({ name, caption }, index) => (
        <node name={name} x={index % 2 ? 166 : -166} y={460 - ROW * Math.floor(index / 2)}>
          <Text x={-158} width={84} size={21} align="left" text={caption} />
          <NumberField name="field" x={6} width={152} box={fields[index]} />
          <TextButton
            name="btnUse"
            x={122}
            width={74}
            height={66}
            hue="blue"
            text="填入"
            size={20}
            onClick={call(gm, 'onBtnUseNum', name)}
          />
        </node>
      ))}
      <Sunk y={-40} width={650} height={70}>
        <Text name="curKeyStr" width={600} size={36} color={Colors.amount} text="0" label={padNumber} />
      </Sunk>
      <NumberPad y={-122} width={660} columns={6} onKey={(key) => call(gm, 'onKeyInputNum', key)} />
      <Icon icon="sound" x={-286} y={-288} size={72} />
      <node name="volume" x={36} y={-288} width={520} height={80}>
        <Slider ref={volume} handle={handle} slides={[call(gm, 'onSliderVolume')]} />
        <Picture frame="ui/bar" width={540} height={34} />
        <Picture ref={handle} frame="ui/square_gold" width={56} height={56} />
      </node>
      {ACTIONS.map(([method, hue, text], index) => (
        <TextButton
          name={method}
          x={220 * (index - 1)}
          y={-374}
          width={212}
          height={80}
          size={28}
          {...{ hue, text }}
          onClick={call(gm, method)}
        />
      ))}
      <TextButton
        name="btnRest"
        x={-220}
        y={-478}
        width={212}
        height={104}
        hue="red"
        text="重置账号"
        size={32}
        onClick={call(gm, 'onBtnRest')}
      />
      <TextButton
        name="btnSubmit"
        x={110}
        y={-478}
        width={432}
        height={104}
        hue="gold"
        text="保存修改"
        onClick={call(gm, 'onBtnSubmit')}
      />
    </PopupFrame>
  </node>
);

const captcha = ref<GMCaptchaPopup>();
const typed = ref<Label>();

export const GMCaptchaPopupPrefab = (
  <node name="GMCaptchaPopup">
    <GMCaptchaPopup ref={captcha} bgColor={Colors.shade} inputResultLb={typed} />
    <PopupFrame height={660} title="验证">
      <Sunk y={220} width={POPUP_INNER_WIDTH} height={90}>
        <Text width={POPUP_INNER_WIDTH - 40} size={40} color={Colors.amount} label={typed} />
      </Sunk>
      <NumberPad
        y={118}
        width={POPUP_INNER_WIDTH + 6}
        columns={3}
        onKey={(key) => call(captcha, 'onKeyInputNum', key)}
      />
      <TextButton
        name="btnSure"
        y={-240}
        width={POPUP_INNER_WIDTH}
        height={112}
        hue="gold"
        text="确定"
        onClick={call(captcha, 'onBtnSure')}
      />
    </PopupFrame>
  </node>
);
